using ZP.Game.Common;

/// The battle stands still until the player goes on or leaves.
public sealed class PopupBattlePause : PopupItem
{
    public Text txtStage, txtRemain;

    Battle? battle;
    PopupBattleResultParam.ResultType exitResultType;

    public override bool isCloseableFromOutSideClick => false;

    public void Show(Battle battle, PopupBattleResultParam.ResultType exitResultType)
    {
        (this.battle, this.exitResultType) = (battle, exitResultType);
        battle.PauseGame();
        txtStage.Value = battle.campaignTemplateData is { } night ? "PAUSE_NIGHT".GetML($"{night.stageNo}", $"NIGHT_{night.id}_NAME".GetML()) : "MODE_CHALLENGE".GetML();
        int remain = Math.Min(battle.GetReaminTime(), battle.GetMaxTime()); // the preparation does not count
        txtRemain.Object.Parent!.Active = battle.campaignTemplateData != null && battle.GetMaxTime() >= 0;
        txtRemain.Value = "PAUSE_REMAIN".GetML($"{remain / 60:00}:{remain % 60:00}");
    }

    public void OnResume() => OnClose();

    public void OnExit()
    {
        PopupManager.Instance.OpenWarning("COM99".GetML(), "COM101".GetML(), () =>
        {
            battle?.Leave(exitResultType);
            OnClose();
        });
    }

    public override void OnClose()
    {
        var paused = battle;
        battle = null;
        if (paused.Exists) paused!.ResumeGame();
        base.OnClose();
    }
}
