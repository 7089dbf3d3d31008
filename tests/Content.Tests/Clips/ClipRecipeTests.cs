namespace Content.Tests.Clips;

public class ClipRecipeTests
{
    [Fact]
    public void FaultsNameTheirOwnFileAndLineOnce()
    {
        string root = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Path.Combine(root, "clips"));
        File.WriteAllText(Path.Combine(root, "clips", "body.txt"), "walk 1 loop\n legL q 0:1\n");
        File.WriteAllText(Path.Combine(root, "clips", "nurse.txt"), "use body\nGo = walk\nRun = gallop\nuse nobody\n");
        var report = new Report();
        new ClipRecipe().Build(root, Path.Combine(root, "results"), report);
        Assert.Equal(["clips/body.txt:2", "clips/nurse.txt:3", "clips/nurse.txt:4"], report.Faults.Select(fault => $"{fault.File}:{fault.Line}").Order());
        Assert.True(File.Exists(Path.Combine(root, "results", "nurse.txt")));
        Directory.Delete(root, recursive: true);
    }
}
