using ZP.Game.Common;
using Morvale.TQ;
using static TQCameraManager;

namespace Game.Tests;

public sealed class HubTests : IDisposable
{
    readonly HubStage stage = new();

    App App => stage.App;
    static TQCameraManager Cameras => TQCameraManager.Instance;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(Mode.NONE, false, false, 60)]
    [InlineData(Mode.SCENE, true, false, 60)]
    [InlineData(Mode.BATTLE, false, true, 30)]
    public void EachModeHasItsCameraItsPaceAndItsSleep(Mode mode, bool scene, bool battle, int rate)
    {
        Cameras.SetMode(mode);
        Assert.Equal((scene, battle), (Cameras.SceneCamera!.Enabled, Cameras.BattleCamera!.Enabled));
        Assert.Equal((rate, battle), (App.Clock.Rate, App.KeepAwake));
        Assert.Single(App.All<Ears>().Where(ears => ears.Enabled).Select(ears => ears.Object).DefaultIfEmpty());
    }

    [Theory]
    [InlineData("45", 45)]
    [InlineData("0", 30)]
    public void TheServerSetsTheBattlesPaceUnlessNothingWouldMove(string sent, int rate)
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "BATTLE_FRAMERATE", Value = sent }]);
        Cameras.SetMode(Mode.BATTLE);
        Assert.Equal(rate, App.Clock.Rate);
    }

    [Fact]
    public void TheGameRestsUntilBothTheAdvertisementIsGoneAndThePlayerIsBack()
    {
        var (root, sound) = (TQRootV2.Instance, SoundManager.Instance!);
        root.OnShowedAd();
        App.Pause();
        App.Resume(1);
        Assert.True(sound.IsPause);
        root.OnClosedAd();
        Assert.False(sound.IsPause);
        root.OnShowedAd();
        App.Pause();
        root.OnClosedAd();
        Assert.True(sound.IsPause);
        App.Resume(1);
        Assert.False(sound.IsPause);
    }

    [Fact]
    public void AWarningGrowsOverTheUsualColoursAndLeavesNothingBehind()
    {
        Cameras.SetMode(Mode.BATTLE);
        var (usual, warning) = (Cameras.battleCameraDefault!, Cameras.battleCameraWarning!);
        for (int i = 0; i < 30; i++) Cameras.SetBattleVolumeWarning(1, 0.5f);
        Assert.Equal((1f, true, false), (warning.Weight, warning.Enabled, usual.Enabled));
        Cameras.SetBattleVolumeWarning(0, 0.5f);
        Assert.Equal((0.5f, 0.5f, true), (warning.Weight, usual.Weight, usual.Enabled));
        for (int i = 0; i < 6; i++) Cameras.SetBattleVolumeWarning(0, 0.5f);
        Assert.Equal((0f, 1f, false), (warning.Weight, usual.Weight, warning.Enabled));
    }

    [Fact]
    public void AFlashFadesInRealTime()
    {
        var flash = TQManager.Instance.PostProccessManager;
        var effect = flash.Object.Get<ScreenEffect>();
        Assert.False(effect.Enabled);
        App.Clock.Scale = 0;
        flash.Flash(0.5f, 0.8f);
        App.Frame(0.125);
        Assert.Equal((0.6f, 0.375f), (effect.Weight, flash.EffectRemainTime), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 1e-5f);
        App.Frame(0.375);
        Assert.Equal((0f, 0f, false), (effect.Weight, flash.EffectRemainTime, effect.Enabled));
        flash.Flash(0, 1);
        App.Frame(0.01);
        Assert.False(effect.Enabled);
    }

    [Fact]
    public void TheHubOutlivesScenesAndFitsTheirInterfaces()
    {
        var hub = TQManager.Instance;
        hub.screenMatchMode = Match.Height;
        var fixedOne = stage.Open<Canvas>(canvas => canvas.Match = Match.Pixels);
        Assert.Equal(Match.Pixels, fixedOne.Match);
        Assert.Equal(Match.Height, stage.Open<Canvas>().Match);
        Assert.False(fixedOne.Exists);

        App.LoadScene("Start"); // a second copy goes by itself
        App.Frame(1 / 60.0);
        Assert.Same(hub, Assert.Single(App.All<TQManager>(inactiveToo: true)));
        Assert.Same(Cameras, Assert.Single(App.All<TQCameraManager>(inactiveToo: true)));
    }
}
