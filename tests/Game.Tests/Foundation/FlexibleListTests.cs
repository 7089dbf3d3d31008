using Morvale.UI;

namespace Game.Tests;

public class FlexibleListTests
{
    const string Row = "<col><TestRow/><box id=\"filling\" h=\"10\"/></col>";

    static List<object> Lengths(string lengths) => [.. lengths.Split(' ')];

    [Theory]
    [InlineData("", false)]
    [InlineData("partition=\"3\"", false)]
    [InlineData("cols=\"3\"", true)]
    public void EachRowIsAsLongAsItsData(string settings, bool hidden)
    {
        using var stage = new ListStage($"listItem=\"test-row\" {settings}", nameof(TestFlexibleList), Row, hidden: hidden);
        var list = stage.List<TestFlexibleList>();
        list.rectTransform.Height = 120;
        list.SetData(Lengths("100 50 200 80 120"));
        stage.Screen.Parent!.Active = true;
        Assert.Equal((550f, "100 50 200"), (list.contentTransform.Size.Y, stage.Rows()));
        stage.List<Scroll>().Offset = new(0, 120);
        Assert.Equal((1, "50 200 80"), (list.GetFirstItemIndex(), stage.Rows()));
        Assert.Equal((0f, 150f, 300f, 200f), stage.Place(200));
        list.SetCurrentFirstRenderItemIndex(4);
        Assert.Equal((430f, "80 120"), (stage.List<Scroll>().Offset.Y, stage.Rows()));
        list.ScrollTo(2);
        stage.Frames(60);
        Assert.Equal(150, stage.List<Scroll>().Offset.Y, 1f);
        Assert.Equal(settings == "" ? [] : ["MVFlexibleListBase 의 partition 은 1이어야만 합니다."], stage.Warnings);
    }

    [Fact]
    public void NewDataIsMeasuredAgain()
    {
        using var stage = new ListStage("listItem=\"test-row\" gap=\"10\"", nameof(TestFlexibleList), Row);
        var list = stage.List<TestFlexibleList>();
        list.SetData(Lengths("100 50 20"));
        Assert.Equal((190f, "100 50 20"), (list.contentTransform.Size.Y, stage.Rows()));
        list.SetDataWithPositionKeep(Lengths("30 400 70 60 500"));
        Assert.Equal((1100f, (0f, 40f, 300f, 400f)), (list.contentTransform.Size.Y, stage.Place(400)));
        list.SetData([]);
        list.ScrollTo(3);
        list.SetCurrentFirstRenderItemIndex(3);
        stage.Frames(2);
        Assert.Equal((0f, ""), (list.contentTransform.Size.Y, stage.Rows()));
        Assert.Empty(stage.Warnings);
    }

    [Fact]
    public void RowsAreMeasuredAgainInTheWindowsOtherForm()
    {
        var window = new UnseenWindow();
        using var stage = new ListStage("listItem=\"test-row\"", nameof(TestFlexibleList), Row.Replace("<col>", "<col wide.pad=\"10 0 0 0\">"), window: window);
        var list = stage.List<TestFlexibleList>();
        list.SetData(Lengths("100 50 20"));
        (window.Width, window.Height) = (1920, 1080);
        stage.Frames(2);
        Assert.Equal((200f, (0f, 110f, 300f, 60f)), (list.contentTransform.Size.Y, stage.Place(50)));
    }
}
