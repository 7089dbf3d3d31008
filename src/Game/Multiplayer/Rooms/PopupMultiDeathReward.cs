/// What a fallen ally leaves the player.
public sealed class PopupMultiDeathReward : PopupItem
{
    const int LongestNumber = 99999;

    public BattlePreviewPlayerIcon playerIcon;
    public Text txtGold, txtContent;

    Action? onClose;

    public override void Dispose() => onClose = null;

    public void Show(MultiBattlePlayer ally, long insurance, Action? onClose)
    {
        playerIcon.Setup(ally.nickname, ally.characterId, ally.charcterSkillLv, ally.emblemId);
        string gold = insurance.GetKMBTString(LongestNumber);
        (txtGold.Value, txtContent.Value) = (gold, "MULTI_DEATH_REWARD_EXP".GetML(ally.nickname, gold));
        this.onClose = onClose;
    }

    public void OnConfirm() => OnClose();

    public override void OnClose()
    {
        var then = onClose;
        onClose = null;
        then?.Invoke();
        base.OnClose();
    }
}
