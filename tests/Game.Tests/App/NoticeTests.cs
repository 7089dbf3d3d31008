namespace Game.Tests;

public sealed class NoticeTests
{
    /// The game came back, or planned another one.
    [Theory]
    [InlineData("")]
    [InlineData("""{"id":1,"title":""")]
    public void WithoutANoticeNobodyWaits(string content)
    {
        using var scratch = new Scratch();
        if (content != "") scratch.Write("notice.json", content);
        Assert.Equal(0, DesktopNotices.Wait(scratch["notice.json"]));
    }

    /// A machine without a desktop: nothing is planned, and no process starts.
    [Fact]
    public void WithoutABusNothingIsPlanned()
    {
        using var scratch = new Scratch();
        var notices = new DesktopNotices(scratch.Path);
        Assert.Equal(0, notices.Send("", "title", "text", DateTime.Now));
        Assert.False(File.Exists(scratch["notice.json"]));
        notices.CancelAll();
    }
}
