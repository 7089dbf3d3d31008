/*
 * Plays a short clip through the audio manager and steps the app by hand, so that times can be
 * checked to the frame. Play returns a number that Stop takes, or 0 if nothing was started; layers
 * limit how many plays run at once, and the info pool counts who holds a clip. The tests follow
 * these numbers and counts through stops, callbacks, fades, unloading and missing names.
 */
using Morvale.Audio;
using static Morvale.Audio.MVAudioLayerChannel;

namespace Game.Tests;

public sealed class AudioManagerTests : IDisposable
{
    /// <summary>
    /// Matches the clock rate of 20 set in the constructor: 1 / 20 = 0.05 seconds a frame.
    /// </summary>
    const double Tick = 0.05;

    readonly List<string> log = [];
    readonly App app;
    readonly MVAudioManager audio;

    /// A clip of one second. Layers of two and four channels, then of ten.
    public AudioManagerTests()
    {
        app = new() { Logged = (_, text) => log.Add(text) };
        app.Clock.Rate = 20;
        app.Sounds.Add(new("bell", BusKind.Effects, Sounds.Rate));
        audio = MVAudioManager.Instance;
        audio.Initialization(["lost/", "sounds/"], [2, 4]);
    }

    /// <summary>
    /// The first source of the pool, meant for tests in which a single play runs.
    /// </summary>
    SoundSource Source => audio.GetAudioSourcePool()[0];

    public void Dispose() => app.Dispose();

    [Fact]
    public void APlayIsStoppedByItsNumber()
    {
        var stopped = new List<int>();
        for (int i = 0; i < 4; i++) Play(layer: 1, onStop: stopped.Add);
        Assert.Equal(15, audio.GetLayers()[1].channels[3]!.playSeq);
        audio.Stop(0);
        // Stopping 0 does nothing, and a second stop of the same number must not call onStop
        // again.
        audio.Stop(15);
        audio.Stop(15);
        Assert.Equal([15], stopped);
        // The freed place gives out its old number again, so a number identifies a play only while
        // it runs.
        Assert.Equal(15, Play(layer: 1));
        // Four plays fill this layer, so a fifth is refused with 0 and does not hold the clip
        // either. With force the next one takes a place from a running play.
        Assert.Equal((0, 4), (Play(layer: 1), audio.GetInfoPool().Values.Single().retainCount));
        Assert.NotEqual(0, Play(layer: 1, force: true, onStop: stopped.Add));
        audio.StopAll();
        // One from the stop above, three from the other early plays and one from the forced play.
        // The play that took 15 again has no callback.
        Assert.Equal(5, stopped.Count);
        Assert.Equal(0, audio.GetInfoPool().Values.Single().retainCount);
    }

    [Fact]
    public void WhoeverIsToldOfAStopMayFailOrPlayTheNextOne()
    {
        // The exception is logged and the remaining plays are stopped all the same. The play begun
        // inside the second callback outlives StopAll.
        Play(onStop: _ => throw new InvalidOperationException("boom"));
        Play(layer: 1, onStop: _ => Play(layer: 2));
        audio.StopAll();
        Assert.Single(log);
        Assert.Equal([0, 0, 1], audio.GetLayers().Values.Select(layer => layer.channels.Count(channel => channel != null)));
    }

    /// <summary>
    /// The source keeps its clip for half a second after the sound: 3 repeats of 1 second last 3.5,
    /// and a delay of 1 turns 1.5 into 2.5. Zero repeats means endless. The test looks 0.1 seconds
    /// before and after.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1.5)]
    [InlineData(3, 0, 3.5)]
    [InlineData(1, 1, 2.5)]
    [InlineData(0, 0, double.PositiveInfinity)]
    public void APlayLastsAsLongAsItsRepeats(int repeats, float delay, double seconds)
    {
        Play(repeats: repeats, delay: delay);
        Wait(Math.Min(seconds, 20) - 0.1);
        Assert.NotNull(Source.clip);
        Wait(0.2);
        Assert.Equal(seconds < 20, Source.clip == null);
    }

    [Fact]
    public void FadesCountFramesAndReplaceEachOther()
    {
        Play(effect: Effect.FadeIn, fade: 0.5f, volume: 0.8f);
        // Half a second is ten frames, so a step is 0.8 / 10 = 0.08, and the first is taken by
        // Play itself; nine more reach 0.8.
        Assert.Equal(0.08f, Source.volume, 3);
        Wait(9 * Tick);
        Assert.Equal(0.8f, Source.volume, 3);
        audio.SetFade(0, 0.5f, 0.5f);
        Wait(10 * Tick);
        // The fade aims at half of the play's own volume: 0.8 * 0.5 = 0.4.
        Assert.Equal(0.4f, Source.volume, 3);
        audio.SetMasterVolume(0, 0.5f);
        Assert.Equal(0.5f, Source.volume, 3);
    }

    [Fact]
    public void ClipsThatNobodyHoldsAreUnloaded()
    {
        int playing = Play(repeats: 0);
        Wait(200);
        Assert.Single(audio.GetInfoPool());
        audio.Stop(playing);
        // A clip used just now is kept although nobody holds it; 31 seconds later it is let go,
        // and Play can load it again.
        audio.FlushMemory(ignoreAccessTime: false);
        Assert.Single(audio.GetInfoPool());
        Wait(31);
        audio.FlushMemory(ignoreAccessTime: false);
        Assert.Empty(audio.GetInfoPool());
        Assert.NotEqual(0, Play());
    }

    [Fact]
    public void AMissingNameIsToldOnceAndDisturbsNobody()
    {
        var debugger = new SceneObject("debugger").Add<MVAudioManagerDebugger>();
        debugger.Bind(audio);
        Play(repeats: 0);
        Play(repeats: 0);
        // Both places of layer 0 are taken; a forced play of a missing clip must not push one out.
        Assert.Equal((0, 0), (audio.Play(0, "gone", 1, Effect.None, 0, forcePlay: true), audio.Play(1, "gone", 1, Effect.None, 0)));
        Wait(1.1);
        Assert.Equal(["gone"], debugger.unhandledClips);
        Assert.Equal((2, 2), (debugger.audioSourcePool.Count(source => source.IsPlaying), debugger.layers.Count));
        audio.DeleteAllAudioSource();
        Assert.DoesNotContain(app.Sounds.Playing, voice => voice.IsPlaying);
        // A second call is only logged; its empty arguments must not replace the layers and paths
        // in use.
        audio.Initialization([], null);
        Assert.Equal(["already Initialized"], log);
        Assert.NotEqual(0, Play());
    }

    int Play(int layer = 0, int repeats = 1, Effect effect = Effect.None, float fade = 0, float delay = 0, bool force = false, float volume = 1, Action<int>? onStop = null) =>
        audio.Play(layer, "bell", repeats, effect, fade, delay, force, volume, onStop);

    void Wait(double seconds)
    {
        // Half a tick of margin keeps rounding errors in the sum from adding a frame.
        for (double at = 0; at < seconds - Tick / 2; at += Tick) app.Frame(Tick);
    }
}
