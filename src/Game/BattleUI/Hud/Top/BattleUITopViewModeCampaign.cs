/// Of nights: which one it is, and a way to pause.
public sealed class BattleUITopViewModeCampaign : BattleUITopViewMode
{
    /// Nights of the diary have a number; those that teach or tell something have the game's sign.
    public SceneObject logo, title;
    public Text txtStage;

    public override void Init()
    {
        base.Init();
        bool isNight = Battle?.CampaignData.GetMode() == CampaignBasicData.Mode.CAMPAIGN;
        logo.Active = !isNight;
        title.Active = txtStage.Object.Active = isNight;
        if (isNight) txtStage.Value = $"#{Battle!.CampaignData.GetStageNo()}";
    }

    public override bool OnBackKey()
    {
        OnPauseBattle();
        return true;
    }

    /// Who leaves loses the night.
    public override void OnPauseBattle() => Pause(PopupBattleResultParam.ResultType.FAIL);
}
