namespace Game.Tests;

public sealed class ForbiddenWordTests
{
    [Fact]
    public void NamesAreCheckedAgainstTheListInItsOrder()
    {
        using var scratch = new Scratch();
        scratch.Write("content/words/forbidden.txt", "\uFEFF\n\u200B\trat\t\t\tpirate\r\n\n tea \t나쁜");
        using var app = scratch.Start();
        var words = new SceneObject("words").Add<TQForbiddenWordsManager_Local>();
        var heard = new List<string>();
        words.Load(() => heard.Add("first"));
        words.Load(() => heard.Add("second"));
        Assert.Null(words.FindForbbidenWords("Pirate"));
        for (int i = 0; i < 3; i++) app.Frame(0.02);
        Assert.Equal(["second"], heard);
        Assert.Equal(("rat", " tea ", "나쁜"), (words.FindForbbidenWords("PiRATe"), words.FindForbbidenWords("my tea mug"), words.FindForbbidenWords("참나쁜이름")));
        Assert.Equal((null, null), (words.FindForbbidenWords("tea"), words.FindForbbidenWords("")));
    }

    [Fact]
    public void WithoutAListEveryNamePassesAndTheGameStarts()
    {
        using var scratch = new Scratch();
        using var app = scratch.Start();
        var words = new SceneObject("words").Add<TQForbiddenWordsManager_Local>();
        bool done = false;
        words.Load(() => done = true);
        app.Frame(0.02);
        Assert.True(done && words.Initialized && words.FindForbbidenWords("rat") == null);
    }
}
