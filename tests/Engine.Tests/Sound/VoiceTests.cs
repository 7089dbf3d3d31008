namespace Engine.Tests;

public sealed class VoiceTests : IDisposable
{
    const double Tick = 1 / 60.0;
    const int Second = Sounds.Rate;

    readonly Scratch folder = new();
    readonly FakeSpeaker speaker = new();
    readonly List<string> log = [];
    readonly App app;

    public VoiceTests()
    {
        Directory.CreateDirectory(folder["sounds"]);
        for (int take = 1; take <= 4; take++) File.WriteAllBytes(folder[$"sounds/knock.{take}.wav"], new byte[60]);
        app = new(new() { Content = folder.Path, Speaker = speaker }) { Logged = (_, text) => log.Add(text) };
    }

    static SoundClip Knock(int takes = 1) => new("knock", BusKind.Ambient, [.. Enumerable.Repeat(Second / 2, takes)]);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EndsOnTimeWithAndWithoutACard(bool hasCard)
    {
        using var other = hasCard ? app : new App();
        var voice = other.Sounds.Play(Knock());
        Run(29, other);
        Assert.True(voice.IsPlaying);
        Assert.Equal(29 / 60f, voice.Time, 4);
        Run(1, other);
        Assert.False(voice.IsPlaying);
        Assert.Empty(other.Sounds.Playing);
    }

    [Fact]
    public void TimeFollowsPitchAndStandsStillInPauses()
    {
        var voice = app.Sounds.Play(Knock(), pitch: 2);
        Run(10);
        voice.Pause();
        Run(30);
        Assert.True(voice.IsPlaying);
        Assert.True(speaker.Sources[0].IsPaused);
        voice.Resume();
        app.Sounds.Paused = true;
        Run(30);
        Assert.True(speaker.Sources[0].IsPaused);
        app.Sounds.Paused = false;
        Run(4);
        Assert.True(voice.IsPlaying);
        Assert.False(speaker.Sources[0].IsPaused);
        Run(1);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void ALoopGoesOnUntilItIsStoppedAndFallsSilentBeforeItsSourceStops()
    {
        var voice = app.Sounds.Play(Knock(), loop: true);
        Run(100);
        Assert.True(voice.IsPlaying);
        Assert.Equal(10 / 60f, voice.Time, 4);
        voice.Stop();
        Assert.False(voice.IsPlaying);
        var source = speaker.Sources[0];
        Assert.Equal((0, true), (source.Volume, source.IsBusy));
        Run(1);
        Assert.False(source.IsBusy);
    }

    [Fact]
    public void OfManyEqualSoundsOnlyTheNearestAreHeard()
    {
        var clip = Knock();
        for (int i = 0; i < 10; i++) app.Sounds.Play(clip, place: new(12, 0));
        Assert.Equal(3, speaker.Sources.Count);
        app.Sounds.Play(clip, place: new(1, 0));
        Assert.Equal(4, speaker.Sources.Count);
        Assert.Equal(11, app.Sounds.Playing.Count);
        Run(1);
        app.Sounds.Play(clip, place: new(12, 0));
        Assert.Equal(5, speaker.Sources.Count);
    }

    [Fact]
    public void WithinItsGapOnlyALouderOneIsHeard()
    {
        var clip = new SoundClip("knock", BusKind.Effects, Second / 2) { Gap = 2 };
        app.Sounds.Play(clip, place: new(10, 0));
        Run(60);
        app.Sounds.Play(clip, place: new(10, 0));
        Assert.Equal(1, speaker.Sources.Sum(source => source.Starts));
        app.Sounds.Play(clip, place: new(1, 0));
        Assert.Equal(2, speaker.Sources.Sum(source => source.Starts));
        Run(180);
        app.Sounds.Play(clip, place: new(10, 0));
        Assert.Equal(3, speaker.Sources.Sum(source => source.Starts));
    }

    [Fact]
    public void ALoopThatIsAskedForAfterTheStartBeginsAgain()
    {
        var voice = app.Sounds.Play(Knock());
        voice.Loop = true;
        Run(31);
        speaker.Sources[0].IsBusy = false;
        Run(1);
        Assert.Equal((true, 2), (speaker.Sources[0].IsBusy, speaker.Sources[0].Starts));
        voice.Loop = false;
        Run(30);
        Assert.False(voice.IsPlaying);
        Assert.False(speaker.Sources[0].IsBusy); // it would go round for ever
    }

    [Fact]
    public void SourcesServeAgainOnceTheyAreDone()
    {
        var clip = Knock();
        app.Sounds.Play(clip);
        Run(31);
        app.Sounds.Play(clip); // the first one has a last moment to play
        Assert.Equal(2, speaker.Sources.Count);
        foreach (var source in speaker.Sources) source.IsBusy = false;
        Run(31);
        foreach (var source in speaker.Sources) source.IsBusy = false;
        app.Sounds.Play(clip);
        app.Sounds.Play(clip);
        Assert.Equal(2, speaker.Sources.Count);
    }

    [Fact]
    public void NeverPlaysTheSameTakeTwiceRunning()
    {
        var clip = Knock(takes: 4);
        var random = new Random(5);
        Take? last = null;
        var seen = new HashSet<Take>();
        for (int i = 0; i < 50; i++)
        {
            var take = clip.Choose(random);
            Assert.NotSame(last, take);
            seen.Add(last = take);
        }
        Assert.Equal(4, seen.Count);
    }

    [Fact]
    public void VolumesMultiplyAndFadesTakeTheirTime()
    {
        var voice = app.Sounds.Play(new("knock", BusKind.Ambient, Second * 9) { Volume = 0.5f }, volume: 0.8f);
        var source = speaker.Sources[0];
        app.Sounds[BusKind.Ambient].Volume = 0.5f;
        Run(1);
        Assert.Equal(0.2f, source.Volume, 4);
        voice.FadeTo(0.5f, 1);
        Run(30);
        Assert.Equal(0.15f, source.Volume, 4);
        app.Sounds[BusKind.Ambient].Mute = true;
        Run(1);
        Assert.Equal(0, source.Volume);
        app.Sounds[BusKind.Ambient].Mute = false;
        voice.FadeTo(0, 0.5f, thenStop: true);
        Run(29);
        Assert.True(voice.IsPlaying);
        Run(1);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void SoundsOfTheWorldComeFromTheirSideAndGetSofter()
    {
        app.Sounds.Listener = new(10, 0);
        app.Sounds.Play(Knock(), place: new(11, 0));
        app.Sounds.Play(Knock(), place: new(0, 0));
        app.Sounds.Play(Knock(), place: new(10, 50));
        var (near, left, far) = (speaker.Sources[0], speaker.Sources[1], speaker.Sources[2]);
        Assert.Equal(1, near.Volume);
        Assert.InRange(near.Pan, 0.01f, 0.2f);
        Assert.InRange(left.Volume, 0.1f, 0.5f);
        Assert.InRange(left.Pan, -0.8f, -0.4f);
        Assert.Equal((0, 0), (far.Volume, far.Pan));
    }

    [Fact]
    public void ACardThatFailsIsOneLineInTheLogAndThenSilence()
    {
        speaker.Fails = true;
        var voice = app.Sounds.Play(Knock());
        app.Sounds.Play(Knock());
        Run(29);
        Assert.True(voice.IsPlaying);
        Run(1);
        Assert.False(voice.IsPlaying);
        Assert.Equal(["There is no sound: No card."], log);
    }

    [Fact]
    public void AMissingFileSilencesOnlyItsOwnClip()
    {
        app.Sounds.Play(new SoundClip("lost", BusKind.Effects, Second));
        app.Sounds.Play(Knock());
        Assert.Single(log);
        Assert.Single(speaker.Sources);
        Assert.Null(app.Sounds.Play("unheard of"));
    }

    [Fact]
    public void ATuneRestsEverySecondTimeAndMusicGoesOnUnderAnotherName()
    {
        using var silent = new App();
        SoundClip calm = Piece("calm", danger: 0), critical = Piece("critical", danger: 1);
        var music = silent.Sounds.Play(calm, loop: true);
        Run(90, silent);
        Assert.Equal((0, 0), (music.VolumeOf("tune"), music.VolumeOf("danger")));
        music.Stop();
        music = silent.Sounds.Play(critical, loop: true);
        Run(15, silent);
        Assert.Equal(0.75f, music.Time, 3);
        Assert.InRange(music.VolumeOf("danger"), 0.1f, 0.3f);
        Run(45, silent);
        Assert.Equal(1, music.VolumeOf("tune"));
        music.Stop();
        Run(1, silent);
        Assert.Equal(0, silent.Sounds.Play(calm).Time);

        static SoundClip Piece(string name, float danger) => new(name, BusKind.Music, Second)
        {
            Layers = [new("calm.base", 1), new("calm.tune", 1, Rests: true), new("calm.danger", danger)]
        };
    }

    [Fact]
    public void ASourceOfAnObjectFollowsItAndEndsWithIt()
    {
        using var turn = app.Use();
        var owner = new SceneObject("door") { Position = new(11, 0, 0) };
        var sound = owner.Add<SoundSource>(sound => (sound.clip, sound.loop, sound.inWorld) = (Knock(), true, true));
        sound.Play();
        Assert.True(sound.IsPlaying);
        float near = speaker.Sources[0].Volume;
        owner.Position = new(14, 0, 0);
        Run(2);
        Assert.InRange(speaker.Sources[0].Volume, 0.001f, near * 0.9f);
        sound.mute = true;
        Run(2);
        Assert.Equal(0, speaker.Sources[0].Volume);
        owner.Active = false;
        Assert.False(sound.IsPlaying);
        sound.Play();
        Assert.False(sound.IsPlaying);
    }

    public void Dispose()
    {
        app.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ASourceUsesItsVoiceAgainOnceThatIsFree()
    {
        var sound = new SceneObject("door").Add<SoundSource>(sound => (sound.clip, sound.loop, sound.pitch) = (Knock(), true, 2));
        sound.Play();
        var first = sound.Voice!;
        first.FadeTo(0, 0);
        first.Pause();
        Run(1);
        sound.Play();
        Assert.NotSame(first, sound.Voice); // it still has its last moment to play
        Run(2);
        var second = sound.Voice!;
        sound.Stop();
        Run(1);
        (sound.loop, sound.pitch) = (false, 1);
        sound.Play();
        Assert.Same(second, sound.Voice);
        Assert.True(second is { IsPlaying: true, IsPaused: false, Time: 0, Loop: false });
        Assert.Equal([second], app.Sounds.Playing);
        Run(31);
        Assert.False(second.IsPlaying);
        Assert.Empty(app.Sounds.Playing);
    }

    void Run(int frames, App? other = null)
    {
        for (int i = 0; i < frames; i++) (other ?? app).Frame(Tick);
    }
}
