/*
 * Tests SoundRecipe from text to finished files: where faults are reported, what a second build
 * makes again, and how looped music sounds through the engine. Write puts patches and scores below
 * the temporary folder, Build renders them into built/sounds inside it, and the music test opens
 * an App on built. The report is shared by all builds of one test, so faults add up. Recorder
 * takes the place of a sound device and keeps what the mixer streams.
 */
using System.Runtime.InteropServices;
using Content.Sounds;
using Patch = Content.Sounds.Patch;

namespace Content.Tests.Sounds;

public sealed class SynthesiserTests : IDisposable
{
    /// <summary>
    /// The only instrument of the scores here, so 'oboe' is unknown to them. Its notes reach from
    /// 48 to 84.
    /// </summary>
    const string Band = """
        reed low=48 high=84
          0 +.1 saw f | lp 2000 | amp 0>1@.02>1@-.1>0
        """;

    readonly string folder = Directory.CreateTempSubdirectory("morvale-").FullName;
    readonly Report report = new();

    string Results => Path.Combine(folder, "built", "sounds");

    /// <summary>
    /// Each case gives the patch, the line of the fault and how its wording starts. A mistake in
    /// the text is named at its own line, but a layer with length -1 parses and fails only in
    /// rendering, so it is named at the patch's first line.
    /// </summary>
    [Theory]
    [InlineData("knock f=100\n  0 .1 modes wood f", 2, "expected one of bar,")]
    [InlineData("knock\n  0 .1 noise white | lp 900 | blur 3", 2, "there is no stage 'blur'")]
    [InlineData("knock\n  0 .1 noise white | lp 9oo", 2, "expected a value such as")]
    [InlineData("knock\n  0 .1 modes bar 200 los=.1", 2, "'los=' has no meaning here")]
    [InlineData("# silent\n\nknock", 3, "'knock' has no layers")]
    [InlineData("knock room=attic:.2\n  0 .1 sine 300", 1, "expected a room such as")]
    [InlineData("knock like=thump\n  0 .1 sine 300", 1, "there is no 'thump' before this")]
    [InlineData("knock\n  0 -1 sine 300", 1, "'knock' cannot be rendered")]
    [InlineData("knock takes=two\n  0 .1 sine 300", 1, "expected a number instead of 'two'")]
    public void ABrokenPatchSaysWhereAndWhatWasExpected(string patch, int line, string what)
    {
        Write("sounds/doors.txt", patch);
        Build();
        // Exactly one fault is allowed, so a broken patch must not cause others that follow from
        // it.
        var fault = Assert.Single(report.Faults);
        Assert.Equal((Path.Combine(folder, "sounds/doors.txt"), line), (fault.File, fault.Line));
        Assert.StartsWith(what, fault.What);
    }

    [Theory]
    [InlineData("song Tune\npart A bars=1\n  chords Dm\n  oboe a4\norder A", 4, "there is no instrument 'oboe'")]
    [InlineData("song Tune\npart A bars=1\n  chords Dx\n  reed a4\norder A", 3, "expected a chord such as")]
    [InlineData("song Tune\npart A bars=1\n  chords Dm\n  reed a4 h4\norder A", 4, "expected a note such as c#5 instead of 'h4'")]
    [InlineData("song Tune\npart A bars=2\n  chords Dm |\n  reed a4\norder A", 3, "expected a chord in every bar")]
    [InlineData("song Tune\npart A bars=1\n  chords Dm\n  reed a4\norder A B", 5, "there is no part 'B'")]
    public void ABrokenScoreSaysWhereAndWhatWasExpected(string song, int line, string what)
    {
        Write("sounds/music/band.txt", Band);
        Write("sounds/music/tune.song", song);
        Build();
        var fault = Assert.Single(report.Faults);
        Assert.Equal((Path.Combine(folder, "sounds/music/tune.song"), line), (fault.File, fault.Line));
        Assert.StartsWith(what, fault.What);
    }

    [Fact]
    public void TheSameTextGivesTheSameBytesAndOnlyWhatChangedIsMadeAgain()
    {
        Write("sounds/doors.txt", "knock takes=2\n  0 .2 modes panel 150?.1 loss=.06\nbell\n  0 .2 modes bell 700");
        Build();
        string knock = Path.Combine(Results, "knock.1.wav"), bell = Path.Combine(Results, "bell.1.wav");
        byte[] first = File.ReadAllBytes(knock);
        Assert.NotEqual(first, File.ReadAllBytes(Path.Combine(Results, "knock.2.wav")));
        // Both files get false content, which shows afterwards which of them the second build
        // wrote again.
        File.WriteAllText(bell, "kept");
        File.WriteAllText(knock, "old");
        // Only takes goes from 2 to 1. So knock is rendered again and must equal its first bytes,
        // bell keeps the false text, and the second take of knock disappears.
        Write("sounds/doors.txt", "knock takes=1\n  0 .2 modes panel 150?.1 loss=.06\nbell\n  0 .2 modes bell 700");
        Build();
        Assert.Equal(first, File.ReadAllBytes(knock));
        Assert.Equal("kept", File.ReadAllText(bell));
        Assert.False(File.Exists(Path.Combine(Results, "knock.2.wav")));
        Assert.Empty(report.Faults);
    }

    /// From the score through Vorbis and the engine's mixer: each round is the same, and the seam cannot be found.
    [Fact]
    public void MusicGoesRoundExactToTheSample()
    {
        Write("sounds/music/band.txt", Band);
        Write("sounds/music/tune.song", "song Tune tempo=120\nlayer low volume=0 reed\npart A bars=1\n  chords Dm\n  reed d4 f4 a4 [g#4 a4]\norder A");
        Build();
        Assert.Empty(report.Faults);
        var speaker = new Recorder();
        using var app = new App(new() { Content = Path.Combine(folder, "built"), Speaker = speaker });
        var voice = app.Sounds.Play(app.Sounds.Find("Tune")!, loop: true);
        // The layer low holds the reed, the only instrument, and starts at volume 0, so nothing
        // would be heard without this.
        voice.FadeLayer("low", 1, 0);
        // One bar of four beats at tempo 120 lasts 2 seconds, so this is the length of a round in
        // samples for one channel.
        const int round = 2 * Engine.Sounds.Rate;
        // Waits for four rounds of both channels. The limit of frames ends the loop if the music
        // never comes.
        for (int i = 0; i < 100_000 && speaker.Heard.Count < 4 * round * 2; i++)
        {
            app.Frame(1 / 60.0);
            if (speaker.IsSilent) Thread.Sleep(1); // the decoder works on its own thread
        }
        // Takes every second sample, which is the left channel, drops the silence before the first
        // sound and scales to -1 to 1.
        double[] heard = [.. speaker.Heard.Where((_, i) => i % 2 == 0).SkipWhile(sample => sample == 0).Select(sample => sample / 32768.0)];
        Assert.True(heard.Length > 3 * round);
        // Compares each sample of a whole round with the one exactly a round later, to four
        // decimals. A loop too long or too short by one sample would shift the second round.
        for (int i = 5000; i < round + 5000; i++) Assert.Equal(heard[i], heard[i + round], 4);
        // The range is as long as a round, so the seam lies within it wherever the round began.
        double steepest = Enumerable.Range(5000, round).Max(i => Math.Abs(heard[i] - heard[i - 1]));
        var band = Patch.ReadAll(Band.Split('\n'), (_, _) => { }).ToDictionary(patch => patch.Name);
        // Renders the same score directly, without Vorbis and mixer, as the measure for how steep
        // the music itself is. The heard sound may be a fifth steeper, and a click at the seam
        // would exceed that.
        var made = new Performance(new(File.ReadLines(Path.Combine(folder, "sounds/music/tune.song")), band)).Play()[1].Signal.Left;
        Assert.InRange(steepest, 0, 1.2 * Enumerable.Range(1, round - 1).Max(i => Math.Abs(made[i] - made[i - 1])));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, path))!);
        File.WriteAllText(Path.Combine(folder, path), text);
    }

    void Build() => new SoundRecipe().Build(folder, Results, report);

    sealed class Recorder : ISpeaker
    {
        public List<short> Heard { get; } = [];
        public bool IsSilent { get; private set; }
        public int Waiting => 4;
        /// <summary>
        /// Only streamed music is expected here, so a sound that is loaded as a sample fails the
        /// test.
        /// </summary>
        public ISample Load(ReadOnlySpan<byte> samples, bool stereo) => throw new NotSupportedException();

        public void Stream(ReadOnlySpan<byte> block)
        {
            // Blocks of nothing but zeros are not kept, so waiting for the decoder leaves no gaps
            // in Heard that would shift one round against the next.
            IsSilent = !block.ContainsAnyExcept((byte)0);
            if (!IsSilent) Heard.AddRange(MemoryMarshal.Cast<byte, short>(block));
        }
    }
}
