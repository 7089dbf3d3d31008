using Morvale.UI;

namespace Game.Tests;

public class ListTests
{
    const string Grid = "listItem=\"test-row\" cols=\"3\"", Column = "listItem=\"test-row\"";

    static List<object> Numbers(int count, int from = 0) => [.. Enumerable.Range(from, count).Select(number => (object)$"{number}")];

    static string Range(int first, int last) => string.Join(' ', Enumerable.Range(first, last - first + 1));

    [Fact]
    public void OnlyRowsInViewAreDrawnAndEmptyOnesCompleteTheLastLine()
    {
        using var stage = new ListStage(Grid);
        var list = stage.List<MVList>();
        list.SetData(Numbers(20));
        Assert.Equal((700f, Range(0, 17)), (list.contentTransform.Size.Y, stage.Rows()));
        Assert.Equal((100f, 200f, 100f, 100f), stage.Place(7));
        stage.List<Scroll>().Offset = new(0, 250);
        Assert.Equal(Range(6, 19) + " -", stage.Rows());
        Assert.Equal((100f, 600f, 100f, 100f), stage.Place(19));
        list.SetData(Numbers(10));
        Assert.Equal((Range(0, 9) + " - -", 0f), (stage.Rows(), stage.List<Scroll>().Offset.Y));
        list.SetData([]);
        Assert.Equal(("", 0f, true), (stage.Rows(), list.contentTransform.Size.Y, list.emptyObject!.Active));
        list.SetData(Numbers(1));
        Assert.False(list.emptyObject.Active);
        list.SetData(null);
        Assert.Equal(("", 0, true), (stage.Rows(), list.GetDataCount(), list.emptyObject.Active));
        stage.Frames(2);
        Assert.Empty(stage.Warnings);
    }

    [Theory]
    [InlineData(Grid, 100, 7, 200, "6 7 8 9 10 11 12 13 14 15 16 17 18 19 20 21 22 23")]
    [InlineData(Grid, 100, -4, 0, "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17")]
    [InlineData(Column, 5, 9, 50, "0 1 2 3 4")]
    [InlineData(Column, 4, 3, 0, "0 1 2 3")]
    [InlineData(Column + " pad=\"50 0 0 0\"", 4, 3, 0, "0 1 2 3")]
    [InlineData(Column, 40, 39, 3550, "35 36 37 38 39")]
    public void AnItemIsShownAtTheStartAsFarAsTheEndAllows(string settings, int count, int item, float offset, string rows)
    {
        using var stage = new ListStage(settings);
        var list = stage.List<MVList>();
        list.SetData(Numbers(count));
        // Twice: the second time nothing moves any more.
        for (int i = 0; i < 2; i++)
        {
            list.SetCurrentFirstRenderItemIndex(item);
            Assert.Equal((offset, rows), (stage.List<Scroll>().Offset.Y, stage.Rows()));
        }
    }

    /// Rows that are all drawn anyway leave nothing to scroll to.
    [Theory]
    [InlineData(100, 7, 700, 50)]
    [InlineData(100, 99, 9550, 0)]
    [InlineData(5, 4, 0, 0)]
    [InlineData(4, 3, 0, 0)]
    [InlineData(0, 3, 0, 0)]
    public void AListScrollsToAnItemAndRests(int count, int item, float offset, int from)
    {
        using var stage = new ListStage(Column);
        var (list, scroll) = (stage.List<MVList>(), stage.List<Scroll>());
        list.SetData(Numbers(count));
        list.SetCurrentFirstRenderItemIndex(from);
        list.ScrollTo(item);
        stage.Frames(90);
        Assert.Equal(offset, scroll.Offset.Y, 1f);
        var rest = scroll.Offset;
        stage.Frames(1);
        Assert.Equal(rest, scroll.Offset);
    }

    [Theory]
    [InlineData(0, 2, 0)]
    [InlineData(0, 7, 350)]
    [InlineData(50, 52, 5000)]
    [InlineData(50, 7, 700)]
    [InlineData(0, 99, 9550)]
    public void AnItemIsBroughtIntoViewByTheShortestWay(int from, int item, float offset)
    {
        using var stage = new ListStage(Column);
        var list = stage.List<MVList>();
        list.SetData(Numbers(100));
        list.SetCurrentFirstRenderItemIndex(from);
        list.BringIntoView(item);
        stage.Frames(90);
        Assert.Equal(offset, stage.List<Scroll>().Offset.Y, 1f);
    }

    [Fact]
    public void NewDataCanKeepThePosition()
    {
        using var stage = new ListStage(Column);
        var list = stage.List<MVList>();
        list.SetDataWithPositionKeep(Numbers(100));
        list.SetCurrentFirstRenderItemIndex(30);
        list.SetDataWithPositionKeep(Numbers(100, from: 500));
        Assert.Equal((3000f, Range(530, 535)), (stage.List<Scroll>().Offset.Y, stage.Rows()));
        list.SetDataWithPositionKeep(Numbers(10));
        Assert.Equal((550f, Range(5, 9)), (stage.List<Scroll>().Offset.Y, stage.Rows()));
    }

    [Theory]
    [InlineData("press")]
    [InlineData("press on a button")]
    [InlineData("wheel")]
    [InlineData("new data")]
    public void WhoeverTouchesTheListEndsItsScrolling(string how)
    {
        using var stage = new ListStage(Column);
        var list = stage.List<MVList>();
        list.SetData(Numbers(1000));
        list.ScrollTo(900);
        stage.Frames(3);
        float before = stage.List<Scroll>().Offset.Y;
        Assert.InRange(before, 30000, 60000);
        if (how == "wheel") { stage.App.Pointer.Move(new(100, 1000)); stage.App.Pointer.Turn(-1); }
        else if (how == "new data") list.SetDataWithPositionKeep(Numbers(1000));
        else stage.App.Pointer.Press(new(how == "press" ? 50 : 280, 1000));
        stage.Frames(60);
        Assert.InRange(stage.List<Scroll>().Offset.Y, before, before + 200);
    }

    [Theory]
    [InlineData(Column, "")]
    [InlineData("", "<test-row id=\"listItem\" off=\"1\"/>")]
    public void DataMayComeBeforeTheListIsShown(string settings, string inside)
    {
        using var stage = new ListStage(settings, inside: inside, hidden: true);
        stage.List<MVList>().SetData(Numbers(50));
        stage.Frames(1);
        stage.Screen.Parent!.Active = true;
        stage.Frames(1);
        Assert.Equal(Range(0, 5), stage.Rows());
        stage.Tap(2);
        Assert.Empty(stage.Warnings);
    }

    [Fact]
    public void AListWithoutARowSaysSo()
    {
        using var stage = new ListStage();
        Assert.Contains(stage.Check(), fault => fault.What == "MVList needs a MVListItem 'listItem'");
        Assert.Contains("'listItem' is empty", Assert.Throws<InvalidOperationException>(() => stage.List<MVList>().SetData(Numbers(3))).Message);
        stage.Frames(2);
        stage.Screen.Destroy();
        stage.Frames(1);
        Assert.Single(stage.Warnings);
    }

    [Fact]
    public void RowsWithoutALengthDoNotFillTheMemory()
    {
        using var stage = new ListStage(Column, row: "<box><TestRow/></box>");
        stage.List<MVList>().SetData(Numbers(100_000));
        Assert.InRange(stage.Rows().Split(' ').Length, 1, 500);
        Assert.Contains("have no height", Assert.Single(stage.Warnings));
    }

    [Fact]
    public void ATallerViewShowsMoreRows()
    {
        using var stage = new ListStage(Column);
        stage.List<MVList>().SetData(Numbers(100));
        stage.List<MVList>().rectTransform.Height = 750;
        stage.Frames(1);
        Assert.Equal(Range(0, 8), stage.Rows());
    }

    [Fact]
    public void GapsLieBetweenRowsAndInsetsInsideTheirCells()
    {
        using var stage = new ListStage(Column + " cols=\"2\" gap=\"20\" rowgap=\"10\" pad=\"30 0 5 0\" paddingLeftTop=\"1 2\" paddingRightBottom=\"3 4\"");
        var list = stage.List<MVList>();
        list.SetData(Numbers(21));
        Assert.Equal((1f, 32f, 136f, 94f), stage.Place(0));
        Assert.Equal((161f, 142f, 136f, 94f), stage.Place(3));
        Assert.Equal(30 + 11 * 110 - 10 + 5, list.contentTransform.Size.Y);
        list.SetCurrentFirstRenderItemIndex(4);
        Assert.Equal((250f, "4"), (stage.List<Scroll>().Offset.Y, stage.Rows().Split(' ')[0]));
    }

    [Fact]
    public void AHorizontalListFillsItsLinesDownwards()
    {
        using var stage = new ListStage(Column + " layoutType=\"HORIZONTAL\" partition=\"3\"", row: "<box w=\"80\" h=\"20\"><TestRow/></box>");
        var list = stage.List<MVList>();
        list.SetData(Numbers(50));
        Assert.Equal((17 * 80f, Range(0, 14)), (list.contentTransform.Size.X, stage.Rows()));
        Assert.Equal((80f, 150f, 80f, 150f), stage.Place(4));
        list.SetCurrentFirstRenderItemIndex(10);
        Assert.Equal((240f, 0f, "9"), (stage.List<Scroll>().Offset.X, stage.List<Scroll>().Offset.Y, stage.Rows().Split(' ')[0]));
        list.ScrollTo(0);
        stage.Frames(60);
        Assert.InRange(list.horizontalNormalizedPosition, 0, 0.001f);
    }

    [Fact]
    public void AListGoesWithTheWindowIntoItsOtherForm()
    {
        var window = new UnseenWindow();
        using var stage = new ListStage(Column + " layoutType=\"HORIZONTAL\" wide.cols=\"2\"", row: "<box w=\"80\" h=\"20\"><TestRow/></box>", window: window);
        var list = stage.List<MVList>();
        list.SetData(Numbers(50));
        Assert.Equal((80f, 0f, 80f, 450f), stage.Place(1));
        list.ScrollTo(49);
        stage.Frames(3);
        (window.Width, window.Height) = (1920, 1080); // half as long: the old way would lead beyond its end
        stage.Frames(90);
        Assert.Equal((24 * 80f, 225f, 80f, 225f), stage.Place(49));
        Assert.Equal(25 * 80 - 300, stage.List<Scroll>().Offset.X, 1f);
        // What was first in sight is it there, too, and once more here.
        list.SetCurrentFirstRenderItemIndex(20);
        foreach (var (width, offset) in new[] { (607, 20 * 80f), (1920, 10 * 80f) })
        {
            window.Width = width;
            stage.Frames(2);
            Assert.Equal(offset, stage.List<Scroll>().Offset.X);
        }
    }

    [Fact]
    public void ItemsComeAndGo()
    {
        using var stage = new ListStage(Column);
        var list = stage.List<MVList>();
        list.RemoveAt(0);
        list.AddAt("b", 0);
        list.AddAt("a", 1);
        Assert.Equal(("b a", 2), (stage.Rows(), list.GetDataCount()));
        list.SetSelectedDatas(["b"]);
        list.RemoveAt(0);
        Assert.Equal(("a", 0), (stage.Rows(), list.GetSelectedDatas().Count));
        Assert.Same(stage.Row("a"), list.FindListItem(list.GetDatas()![0]));
        Assert.Null(list.FindListItem(new string(['a'])));
    }
}
