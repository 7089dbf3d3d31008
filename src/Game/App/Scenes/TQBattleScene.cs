using Morvale.TQ;
using ZP.Game.Common;

/// A scene for a battle: its lamps are lit while everybody prepares, and go out slowly when the monsters come.
public class TQBattleScene : TQScene
{
    public Light? prepareLight;
    public float startLightIntensity = 0.7f, endLightIntensity;

    /// Seconds of real time.
    public float lightOffTime = 30;

    protected override void Started()
    {
        base.Started();
        if (RelayClient.Instance is { IsInRoom: false } relay) relay.Disconnect(); // no late answer takes him out of his own night, and it rests while minimised
        SoundManager.Instance?.StopBGM();
        prepareLight?.Intensity = startLightIntensity;
    }

    public void SetEndLightIntensity(float value) => endLightIntensity = value;

    public virtual void FogOn()
    {
        if (prepareLight != null) Run(FogFadeIn());
    }

    protected virtual Steps FogFadeIn()
    {
        double start = App.Clock.Real;
        for (float part = 0; part < 1;)
        {
            yield return Wait.FrameEnd;
            part = lightOffTime > 0 ? MathF.Min(1, (float)(App.Clock.Real - start) / lightOffTime) : 1;
            prepareLight!.Intensity = startLightIntensity + part * (endLightIntensity - startLightIntensity);
        }
    }

    /// Waits for the stage that the lobby prepared, however long that takes, and makes it part of this scene.
    private protected Steps Adopt()
    {
        // Else the first picture of the board would wait for them.
        yield return Wait.For(App.Atlases.Pages.Prepare("common", "ground", "battle", "cast"));
        // At least one frame: the battle then begins with a whole one of its own length.
        do yield return Wait.Frame;
        while (CampaignLoadManager.Instance?.GetPreLoadObject() == null);
        CampaignLoadManager.Instance.GetPreLoadObject()!.MoveUnder(Object);
    }

    private protected static void Show(Battle battle, BattleMode mode)
    {
        IBattleUI.Instance?.Initialization(battle, mode);
        BattleEffectManager.Instance?.Initialization();
        IBattleUI.Instance?.ShowPreview();
        TQRootV2.Instance.adManager?.ResetRewardedAdViewCount();
    }
}
