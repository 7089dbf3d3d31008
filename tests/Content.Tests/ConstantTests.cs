using Shared;

namespace Content.Tests;

public class ConstantTests
{
    [Fact]
    public void EachFaultIsNamedWithItsLine()
    {
        string folder = Directory.CreateTempSubdirectory("constants-").FullName;
        var lines = ConstantKeys.All.Select(one => $"{one.Key}\t{Sample(one.Value)}").ToList();
        lines.RemoveAll(line => line.StartsWith("REFUND_COST_RATE"));
        lines[0] = "NOBODY_READS\t1";
        Replace(lines, "BATTLE_FRAMERATE", "thirty");
        Replace(lines, "BATTLE_MAX_ATK_SPEED", "0");
        File.WriteAllLines(Path.Combine(folder, "constants.tsv"), lines.Prepend("key\tvalue"));
        var report = new Report();
        new ConstantRecipe().Build(folder, folder, report);
        var faults = report.Faults.Select(fault => fault.What).ToList();
        Assert.Contains("the game reads no 'NOBODY_READS'", faults);
        Assert.Contains("BATTLE_FRAMERATE: 'thirty' is no Int", faults);
        Assert.Contains("BATTLE_MAX_ATK_SPEED must be more than 0", faults);
        Assert.Contains("'REFUND_COST_RATE' is missing", faults);
        Assert.Equal(5, faults.Count);
        Directory.Delete(folder, recursive: true);
    }

    static string Sample(ConstantKeys.Kind kind) => kind == ConstantKeys.Kind.Bool ? "true" : "1";

    static void Replace(List<string> lines, string key, string value) => lines[lines.FindIndex(line => line.StartsWith(key + "\t"))] = $"{key}\t{value}";
}
