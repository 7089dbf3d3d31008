/// Of rooms: what all of them beat together. Nobody can pause the others.
public sealed class BattleUITopViewModeMultiplay : BattleUITopViewMode
{
    public Text txtStage;
    public NumberText txtTotalKill;

    public override void Init()
    {
        base.Init();
        txtStage.Value = $"#{IBattleRoom.Instance.selectedCampaignData?.stageNo}";
        txtTotalKill.Set(0);
    }

    public override void DrawTotalKillCount() => txtTotalKill.Set(IBattleRoom.Instance.bossKillCount);

    public override bool OnBackKey()
    {
        IBattleUI.Instance?.ShowToastMessage(ToastMessageType.WARNING, "COM157".GetML());
        return true;
    }
}
