using Morvale.Enc;
using ZP.Game.Common;

namespace Game.Tests;

public sealed class SoundManagerTests : IDisposable
{
    readonly SoundStage stage = new();

    SoundManager Sound => stage.Sound;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void EveryValueHasTheClipOfItsName()
    {
        Assert.Equal(SoundStage.Names<BGMType>(), Sound.bgmDictionary.Select(Name));
        Assert.Equal(SoundStage.Names<AmbientType>(), Sound.ambientDictionary.Select(Name));
        Assert.Equal(SoundStage.Names<UIEffectType>(), Sound.uiEffectDictionary.Select(Name));
        Assert.Equal(SoundStage.Names<InGameSFX>(), Sound.inGameSfxDictionary.Select(Name));

        static string Name<T>(KeyValuePair<T, SoundClip> entry) where T : struct, Enum => entry.Key.ToString() == entry.Value.Name ? entry.Value.Name : "";
    }

    [Fact]
    public void MusicGoesOnUntilItIsStoppedOrAnotherBegins()
    {
        Sound.PlayBGM(BGMType.Lobby);
        stage.Screen.Wait(1.5);
        Sound.PlayBGM(BGMType.Lobby);
        Assert.InRange(Sound.BgmPlayer.AudioSource.Time, 0.49f, 0.53f);
        Sound.StopBGM();
        Assert.Equal("", stage.Heard);
        Sound.PlayBGM(BGMType.Lobby);
        Sound.PlayBGM(BGMType.Preload);
        Sound.PlayAmbient(AmbientType.I_See_You);
        Assert.Equal("Preload I_See_You", stage.Heard);
        stage.Screen.Wait(1.1);
        Assert.Equal("Preload", stage.Heard);
        Sound.PlayAmbient(AmbientType.I_See_You);
        Assert.Equal("Preload I_See_You", stage.Heard);
    }

    [Theory]
    [InlineData(-1, 3)]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void OneEffectSoundsOnlySoManyTimesAtOnce(int limit, int heard)
    {
        for (int i = 0; i < 3; i++) Sound.PlayUIEffect(UIEffectType.PRODUCE_COIN, limit);
        Assert.Equal(heard, stage.Screen.App.Sounds.Playing.Count);
    }

    [Fact]
    public void WhatFindsNoFreeChannelIsDropped()
    {
        for (int i = 0; i < 4; i++) Sound.PlayUIEffectSolid(UIEffectType.ROULETTE_PONG);
        Sound.PlayUIEffectSolid(UIEffectType.GET_REWARDS);
        Assert.Equal("ROULETTE_PONG ROULETTE_PONG ROULETTE_PONG ROULETTE_PONG", stage.Heard);
        Sound.UIEffectPlayerSolid.Initialization(Sound.uiEffectDictionary[UIEffectType.GET_REWARDS], isLoop: false, force: true);
        Assert.Equal("ROULETTE_PONG ROULETTE_PONG ROULETTE_PONG GET_REWARDS", stage.Heard);
        stage.Screen.Wait(1.1);
        Sound.PlayUIEffectSolid(UIEffectType.GET_REWARDS);
        Assert.Equal("GET_REWARDS", stage.Heard);
    }

    [Fact]
    public void BattleSoundsComeFromTheirPlaceAndTheirPlayersServeAgain()
    {
        var first = Sound.PlayBattleSFX(InGameSFX.WOODEN_HIT, new(3, 4, 5), simultaneousCount: 2)!;
        Assert.Equal(new Vector2(3, 4), first.AudioSource.Voice!.Place);
        Assert.NotNull(Sound.PlayBattleSFX(InGameSFX.WOODEN_HIT, default, simultaneousCount: 2));
        Assert.Null(Sound.PlayBattleSFX(InGameSFX.WOODEN_HIT, default, simultaneousCount: 2));
        Assert.Null(Sound.PlayBattleSFX(InGameSFX.NONE2, default));
        stage.Screen.Wait(1.1);
        Assert.False(first.Object.Active);
        var again = Enumerable.Range(0, 5).Select(_ => Sound.PlayBattleSFX(InGameSFX.WOODEN_HIT, default)).ToList();
        Assert.Contains(first, again);
    }

    [Fact]
    public void ABoundedLoopEndsAfterItsSecondsOfPlay()
    {
        var repair = Sound.PlayBattleSFX(InGameSFX.REPAIR_LOOP, default, isLoop: true)!;
        repair.SetPlaySec(2);
        stage.Screen.Wait(1.5);
        Sound.Pause();
        Sound.Pause();
        stage.Screen.Wait(5);
        Sound.Resume();
        stage.Screen.Wait(0.4);
        Assert.Equal("REPAIR_LOOP", stage.Heard);
        stage.Screen.Wait(0.2);
        Assert.Equal(("", false), (stage.Heard, repair.Object.Active));
    }

    [Fact]
    public void ALoopThatIsStoppedGoesBackOnce()
    {
        var loop = Sound.PlayBattleSFX(InGameSFX.HEART_BEAT_LOOP, default, isLoop: true)!;
        loop.Stop();
        loop.Stop();
        stage.Screen.Wait(0.1);
        var players = Enumerable.Range(0, 6).Select(_ => Sound.PlayBattleSFX(InGameSFX.WOODEN_HIT, default)).ToList();
        Assert.Equal(6, players.Distinct().Count());
    }

    [Fact]
    public void MutesAreKeptAndDamagedOnesCountAsMuted()
    {
        Assert.Equal((false, false), (Sound.MuteBGM, Sound.MuteSFX));
        Sound.PlayBGM(BGMType.Lobby);
        Sound.SetMuteBGM(true);
        Sound.PlayUIEffect(UIEffectType.OnClick1);
        stage.Screen.Wait(0.02);
        Assert.Equal("OnClick1", stage.Heard);
        Sound.SetMuteSFX(true);
        Assert.Null(Sound.PlayBattleSFX(InGameSFX.WOODEN_HIT, default));
        Sound.SetMuteBGM(false);
        Assert.Equal((false, true), Restart());
        EncryptPrefs.SetString("MUTE_BGM", "0");
        Assert.Equal((true, true), Restart());

        (bool, bool) Restart()
        {
            var next = stage.Start();
            return (next.MuteBGM, next.MuteSFX);
        }
    }

    [Theory]
    [InlineData("amber", "OnClick2")]
    [InlineData("steel", "OnClick1")]
    [InlineData("back", "OnExit")]
    public void EveryButtonOfTheKitIsHeardByWhatItIsFor(string tone, string heard)
    {
        var button = stage.Screen.Show("kit-sheet").All<Button>().Find(one => one.On && one.tone == tone)!;
        stage.Screen.Click(button.Object);
        Assert.Equal(heard, stage.Heard);
    }

    [Fact]
    public void AButtonWhoseCodePlaysAClickIsHeardOnce()
    {
        var button = stage.Screen.Show("kit-sheet").Find<Button>()!;
        button.onClick += Sound.PlayClickSound_Close;
        stage.Screen.Click(button.Object);
        Assert.Equal("OnExit", stage.Heard);
        button.On = false;
        stage.Screen.Wait(1.1);
        stage.Screen.Click(button.Object);
        Assert.Equal("", stage.Heard);
    }

    [Fact]
    public void OnePressIsHeardOnceAndGivesWayToWhatItBringsAbout()
    {
        Sound.PlayClickSound_Normal();
        Sound.PlayClickSound_Normal();
        stage.Screen.Wait(0.01);
        Assert.Equal("OnClick1", stage.Heard);
        stage.Screen.Wait(1.1);
        Sound.PlayClickSound_Confirm();
        Sound.PlayUIEffect(UIEffectType.APPEAR_POPUP);
        Sound.PlayUIEffect(UIEffectType.UPGRADE_TOWER);
        stage.Screen.Wait(0.01);
        Assert.Equal("UPGRADE_TOWER", stage.Heard);
    }

    [Fact]
    public void AResultHasItsStingAndThenItsOwnMusic()
    {
        Sound.PlayBGM(BGMType.Battle_BGM1);
        Sound.PlayResult(hasWon: true);
        stage.Screen.Wait(0.1);
        Assert.Equal("Battle_Result_Win", stage.Heard);
        stage.Screen.Wait(1);
        Assert.Equal("Ashmoor_Win_Bgm", stage.Heard);
    }

    [Theory]
    [InlineData(BGMType.Battle_BGM1, "Ashmoor_Critical_Bgm")]
    [InlineData(BGMType.Battle_BGM2, "Battle_BGM2_Critical")]
    public void TheLastMinuteGoesOnWithThePieceOfTheNight(BGMType night, string expected)
    {
        Sound.PlayBGM(night);
        for (int i = 0; i < 3; i++) Sound.PlayLastMinute();
        stage.Screen.Wait(0.1);
        Assert.Equal(expected, stage.Heard);
    }

    [Fact]
    public void SwitchesAreHeardWhenTheyChange()
    {
        var switches = stage.Screen.Show("gallery-kit").All<Toggle>();
        stage.Screen.Click(switches.Find(one => one.Group != null && one.On)!.Object);
        Assert.Equal("", stage.Heard);
        stage.Screen.Click(switches.Find(one => one.Group != null && !one.On)!.Object);
        Assert.Equal("OnClick1", stage.Heard);
    }
}
