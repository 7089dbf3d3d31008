/// What menus say about the towers of a side.
static class TowerTexts
{
    /// The object is -1 for a tower that is not built yet. What a steroid has given so far is known only through its card:
    /// without that, an explanation that stands there already stays.
    public static void Explain(Text text, TowerData tower, BattlePlayer side, int objectId, TOWER_CATEGORY category)
    {
        if (category != TOWER_CATEGORY.STEROID) text.Value = tower.GetExplain(side, objectId);
        else if (GetSteroidBuff(tower, side) is { } buffId)
        {
            float given = side.towerManager.towerBuffHolder.GetInGameMultiplyBuff(-1, buffId, BuffType.ATK);
            text.Value = tower.GetExplain($"{MathF.Round(given * 100)}");
        }
        else if (text.Value == "") text.Value = tower.GetExplain("0");
    }

    public static void ShowIfAny(Text text, string? value)
    {
        text.Object.Active = !string.IsNullOrEmpty(value);
        text.Value = value ?? "";
    }

    static int? GetSteroidBuff(TowerData tower, BattlePlayer side) => (int?)side.cardSystem?.GetSkillCardData(tower.linkedSkillCardId)
        ?.GetSpecialSkillDatas().Find(skill => skill.trigger == SpecialSkillTrigger.TOWER_ACTION)?.triggerValue;
}
