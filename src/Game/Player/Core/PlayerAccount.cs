/*
 * Answers what battles ask by reading the signed-in player anew at each call, so nothing here can
 * go stale.
 */
namespace TQ.Player;

/// Who plays, as battles see it. Nothing of a battle is kept before somebody has signed in.
sealed class PlayerAccount : IBattleAccount
{
    static TQPlayer Player => TQRootV2.Instance.player;

    public string nickname => Player.nickname;
    /// <summary>
    /// The id of the emblem's kind, not of the owned piece; -1 when none is worn.
    /// </summary>
    public int EmblemId => Player.emblems.Current?.info.id ?? -1;

    /// <summary>
    /// Locked cards, at level 0, must be filtered out because their levelInfo is that of level 1.
    /// The query runs only when enumerated, over the deck's live list.
    /// </summary>
    public IEnumerable<SkillCardLevelData> DeckCards =>
        Player.skillCardDeckPresets.Get(Player.skillCardDeckPresets.currentPresetId)?.GetSkillCards().Where(static card => card.level > 0).Select(static card => card.levelInfo) ?? [];

    public PopupBattleResultParam? battleResultParam
    {
        get => Player.mainSceneEvent.battleResultParam;
        set => Player.mainSceneEvent.battleResultParam = value;
    }

    public float GetPassiveStat(BuffType type) => Player.passiveStats.GetStatValue(type switch
    {
        BuffType.HP => PlayerPassiveStatData.StatType.HP,
        BuffType.ATK => PlayerPassiveStatData.StatType.ATK,
        BuffType.ATKSPD => PlayerPassiveStatData.StatType.ATK_SPD,
        _ => PlayerPassiveStatData.StatType.UNDEFINED
    });
}
