namespace Morvale.Debugging;

/// Who plays while there is no lobby to choose cards in: each slot that a beaten night opens holds one more.
sealed class NightPatient : IBattleAccount
{
    /// One to mend, one to shoot, one to stun, one more to shoot, and one for the worst moment.
    static readonly int[] cards = [1, 9, 13, 10, 21];

    /// Nights after which the next slot opens.
    static readonly int[] opens = [1, 2, 4, 7];

    /// What somebody who grew as he played brings to the second part, as `./dev career` shows: cards and their levels, and what the lab added.
    static readonly (int Id, int Level)[] grown = [(18, 2), (10, 3), (9, 3), (1, 3)];

    const int SecondPart = 12, GrownLevel = 4;

    readonly int slots;
    readonly bool isGrown;

    public NightPatient(int night) => (slots, isGrown) = (1 + opens.Count(beaten => beaten < night), night >= SecondPart);

    /// Of the patient himself.
    public int Level => isGrown ? GrownLevel : 1;

    public string nickname => "";
    public int EmblemId => -1;
    public IEnumerable<SkillCardLevelData> DeckCards => isGrown
        ? grown.Select(static card => SkillCardLevelDataManager.Instance.FindObject(card.Id, card.Level))
        : cards.Take(slots).Select(static card => SkillCardLevelDataManager.Instance.FindObject(card, 1));
    public float GetPassiveStat(BuffType type) => !isGrown ? 0 : type switch { BuffType.HP => 0.08f, BuffType.ATK => 0.07f, BuffType.ATKSPD => 0.035f, _ => 0 };
    public PopupBattleResultParam? battleResultParam { get; set; }
}
