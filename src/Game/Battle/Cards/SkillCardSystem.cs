/// The cards of a side: those it brought along, and those it won in the battle.
public sealed partial class SkillCardSystem : ISideCards
{
    /// The character's own card is the last one.
    readonly List<SkillCardLevelData> equipedSkillCards = [];
    readonly List<SkillCardLevelData> inGameEquipedSkillCards = [];
    readonly List<ActiveSkillData> activeSkillDatas = [];

    /// How many more of a tower may be built.
    readonly Dictionary<TOWER_CATEGORY, Dictionary<int, int>> buildCount = [];

    readonly Dictionary<SpecialSkillTrigger, List<SpecialSkillData>> triggeredSkills = [];

    /// Each entry stands for one build or upgrade for nothing.
    public List<int> freeTowerList { get; } = [];
    public List<TOWER_CATEGORY> freeUpgradeCategoryList { get; } = [];

    /// Towers that hide in the walls.
    public List<int> invisibleTowerList { get; } = [];

    /// For monsters.
    public SkillCardSystem() { }

    /// For the player, with the cards of his deck.
    public SkillCardSystem(IEnumerable<SkillCardLevelData> playerCards, int characterId, int characterLevel)
    {
        equipedSkillCards.AddRange(playerCards);
        AddCharacterCard(characterId, characterLevel);
        SetCardSkills();
    }

    /// For an ally.
    public SkillCardSystem(int characterId, int characterLevel) : this([], characterId, characterLevel) { }

    public void AdjustBuff(BattlePlayer player)
    {
        foreach (var card in equipedSkillCards) card.AdjustBuff(player);
    }

    public (int gold, int energy) GetStartResources()
    {
        int gold = 0, energy = 0;
        foreach (var card in equipedSkillCards) (gold, energy) = (gold + card.startGoldAmount, energy + card.startEnergyAmount);
        return (gold, energy);
    }

    public List<ActiveSkillData> GetActiveSkillDatas() => activeSkillDatas;

    public List<SkillCardLevelData> GetEquipedSkillCards() => equipedSkillCards;

    public bool CanBuildFreeTower(int towerId) => freeTowerList.Contains(towerId);

    /// Uses one up.
    public bool BuildFreeTower(int towerId) => freeTowerList.Remove(towerId);

    public bool CansUpgradeFreeTower(TOWER_CATEGORY category) => freeUpgradeCategoryList.Contains(category);

    public bool UpgradeTowerFree(TOWER_CATEGORY category) => freeUpgradeCategoryList.Remove(category);

    public int GetMaxBuildCount(TOWER_CATEGORY category, int templateId, int originCount) =>
        originCount + (buildCount.GetValueOrDefault(category)?.GetValueOrDefault(templateId) ?? 0);

    public (float probability, float value) GetHardCodingBuffSkill(int towerId)
    {
        float probability = 0, value = 0;
        foreach (var card in equipedSkillCards)
            foreach (var skill in card.GetSpecialSkillDatas())
                if (skill.expandBuildCount == -1 && skill.targetTowerId == towerId)
                    (probability, value) = (probability + Math.Max(0, skill.castProbability), value + Math.Max(0, skill.effectValue));
        return (probability, value);
    }

    public bool HasSkill(int cardId) => SkillCardLevelDataManager.Instance.ContainsObjects(cardId)
        && (equipedSkillCards.Exists(card => card.id == cardId) || inGameEquipedSkillCards.Exists(card => card.id == cardId));

    public SkillCardLevelData? GetSkillCardData(int cardId) => equipedSkillCards.Find(card => card.id == cardId);

    public bool HasSpecialSkill(int specialSkillId)
    {
        foreach (var skills in triggeredSkills.Values)
            if (skills.Exists(skill => skill.id == specialSkillId)) return true;
        return false;
    }

    /// For add-ons. Once for each skill.
    public void AddSpeicalSkill(int specialSkillId)
    {
        var skill = SpecialSkillDataManager.Instance.FindObject(specialSkillId);
        var skills = SkillsOf(skill.trigger);
        if (!skills.Contains(skill)) skills.Add(skill);
    }

    /// A character without a card has none.
    void AddCharacterCard(int characterId, int level)
    {
        if (CharacterSkillDataManager.Instance.FindObject(characterId, level) is not { } own) return;
        if (SkillCardLevelDataManager.Instance.ContainsObject(own.skillCardId, level)) equipedSkillCards.Add(SkillCardLevelDataManager.Instance.FindObject(own.skillCardId, level));
    }
}
