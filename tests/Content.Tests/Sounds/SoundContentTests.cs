/*
 * Measures the game's finished sounds for faults, loudness, peaks, loop seams and wrong notes. The
 * fixture BuiltSounds builds them once for the class, and the tests read the entries of its index
 * and decode the files behind them. In an entry, column 0 is the name, 1 the kind, 3 says whether
 * it loops, and 5 lists the layers, which is empty for plain effects. The check of the scores
 * reads the sources instead.
 */
using Content.Sounds;
using Patch = Content.Sounds.Patch;

namespace Content.Tests.Sounds;

/// What can be said of the game's sounds without ears.
public sealed class SoundContentTests(BuiltSounds built) : IClassFixture<BuiltSounds>
{
    /// A wave goes a little higher between its samples, and Vorbis adds some.
    const double HighestPeak = -1.5;

    /// <summary>
    /// The build already ran in the fixture's constructor, which only collects faults; this is
    /// where they make a test fail.
    /// </summary>
    [Fact]
    public void EverythingCanBeRendered() => Assert.Empty(built.Report.Faults);

    /// Loudest 400 ms in LUFS: the interface stays below the fight, and a breaking door above all.
    [Theory]
    [InlineData("OnClick1 OnClick2 OnClick3 OnExit APPEAR_POPUP PRODUCE_COIN", -32, -24)]
    [InlineData("BUILD_TOWER UPGRADE_TOWER REMOVE_TOWER PICKUP_ORB GET_REWARDS", -27, -20)]
    [InlineData("WOODEN_HIT METALIC_HIT FENCE_HIT PLASTIC_HIT", -25, -18)]
    [InlineData("WOODEN_BROKE METALIC_BROKE", -17, -14)]
    [InlineData("BULLET_NORMAL_HIT BULLET_LIGHT_HIT BULLET_SHARP_HIT BULLET_HEAVY_HIT BULLET_ELECTRICITY_HIT", -29, -21)]
    [InlineData("CHAR_FOOTSTEP", -32, -30)]
    [InlineData("ENEMY_FOOTSTEP HEART_BEAT_LOOP", -22, -20)]
    [InlineData("Battle_Result_Win Battle_Result_Lose", -22, -14)]
    public void EachFamilyHasItsLoudness(string names, double lowest, double highest)
    {
        // Each take is measured by itself, so one take that is too loud is not hidden by quieter
        // ones.
        foreach (string name in names.Split(' '))
            foreach (var take in built.Read(name)) Assert.InRange(Loudness.Loudest(take), lowest, highest);
    }

    [Fact]
    public void NothingClipsAndALaptopLosesNoBlow()
    {
        foreach (string[] entry in built.Index.Where(entry => entry[1] != "Music"))
            foreach (var take in built.Read(entry[0]))
            {
                Assert.True(Signal.Decibels(take.Peak) < HighestPeak, $"{entry[0]} peaks at {Signal.Decibels(take.Peak):0.0} dB");
                Assert.True(Loudness.Body(take).Laptop > -9, $"{entry[0]} is lost on small speakers");
            }
    }

    [Fact]
    public void MusicIsAsLoudAsItShouldBeAndItsLayersNeverClipTogether()
    {
        foreach (string[] entry in built.Index.Where(entry => entry[1] == "Music"))
        {
            var layers = built.Read(entry[0]);
            // Adds all other layers into the first, so the loudness and peak below are those of
            // the full mix, where layers that are harmless alone may clip.
            foreach (var layer in layers.Skip(1)) layers[0].Add(layer);
            Assert.InRange(Loudness.Whole(layers[0]), -26.5, -23.5);
            Assert.True(Signal.Decibels(layers[0].Peak) < HighestPeak, $"{entry[0]} peaks at {Signal.Decibels(layers[0].Peak):0.0} dB");
        }
    }

    /// The step over the seam is like those around it.
    [Fact]
    public void LoopsHaveNoJumpAtTheirSeam()
    {
        // Entries with layers are left out here, so this covers looping effects and not layered
        // music.
        foreach (string[] entry in built.Index.Where(entry => entry[3] == "loop" && entry[5] == ""))
            foreach (var take in built.Read(entry[0]))
            {
                double[] side = take.Left;
                double usual = 0;
                // Finds the largest step among the first 199 and the last 199 of the left channel.
                // The take needs at least 200 samples, or the indexes leave the array.
                for (int i = 1; i < 200; i++) usual = Math.Max(usual, Math.Max(Math.Abs(side[i] - side[i - 1]), Math.Abs(side[^i] - side[^(i + 1)])));
                // The small constant leaves room where the ends are almost silent. With a usual
                // step of 0.01, the seam may jump by 0.0152.
                Assert.True(Math.Abs(side[0] - side[^1]) <= usual * 1.5 + 2e-4, $"{entry[0]} clicks");
            }
    }

    [Fact]
    public void ScoresHaveNoWrongNotes()
    {
        string folder = Path.Combine(BuiltSounds.Root, "content", "sounds", "music");
        // Faults in the band are ignored here, since the build reports them. Two patches of one
        // name would make ToDictionary throw.
        var band = Patch.ReadAll(File.ReadLines(Path.Combine(folder, "band.txt")), (_, _) => { }).ToDictionary(patch => patch.Name);
        Assert.Empty(Directory.EnumerateFiles(folder, "*.song").SelectMany(file => Harmony.Check(new(File.ReadLines(file), band))));
    }
}
