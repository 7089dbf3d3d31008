using Morvale.UI;

namespace Game.Tests;

public class ListTouchTests
{
    const string Column = "listItem=\"test-row\"";

    static (ListStage, MVList, List<string>) Open(string settings = "", params object[] data)
    {
        var stage = new ListStage($"{Column} {settings}");
        var list = stage.List<MVList>();
        list.SetData([.. data.Length > 0 ? data : Enumerable.Range(0, 1000).Select(number => (object)$"{number}")]);
        var heard = new List<string>();
        list.onDownListItem += (_, row) => heard.Add($"down {row!.GetData()}");
        list.onUpListItem += (_, row) => heard.Add($"up {row!.GetData()}");
        list.onSelectListItem += (from, row) => heard.Add($"select {row!.GetData()}{(from == list ? "" : "?")}");
        stage.Frames(1);
        return (stage, list, heard);
    }

    [Fact]
    public void ATapIsAClickButForPartsThatIgnoreIt()
    {
        var (stage, _, heard) = Open("onSelectListItem=\"OnChoose\"");
        using (stage)
        {
            stage.Tap(1);
            stage.Tap(2, 0.5f);
            stage.Tap(3, 0.9f);
            Assert.Equal(["down 1", "up 1", "select 1", "down 2", "up 2", "select 3"], heard);
            Assert.Equal(["1000 1", "1000 3"], stage.Screen.Get<TestScreen>().Chosen);
        }
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.9f)]
    public void ADragThatBeginsOnARowOrItsButtonScrollsEvenWhenThatRowIsGone(float part)
    {
        var (stage, list, heard) = Open();
        using (stage)
        {
            int scrolls = 0;
            list.onScroll += (_, row) => scrolls += row == null ? 1 : 1000;
            var at = stage.At(4, part);
            stage.App.Pointer.Press(at);
            for (int i = 1; i <= 60; i++)
            {
                stage.App.Pointer.Move(at + new Vector2(0, 20 * i));
                stage.Frames(1);
            }
            Assert.InRange(stage.List<Scroll>().Offset.Y, 1180, 1200);
            Assert.StartsWith("11 12", stage.Rows());
            stage.App.Pointer.Move(at);
            stage.App.Pointer.Release();
            stage.Frames(1);
            Assert.DoesNotContain(heard, word => word.StartsWith("select"));
            Assert.InRange(scrolls, 60, 62);
        }
    }

    /// What is clicked one after another, and what is selected after each click.
    [Theory]
    [InlineData("", "a b", "| |")]
    [InlineData("selectType=\"SINGLE\"", "a b b never", "|a|b||")]
    [InlineData("selectType=\"SINGLE\"", "a never", "|a|")]
    [InlineData("selectType=\"SINGLE\" minSelectCount=\"1\"", "a a b", "|a|a|b")]
    [InlineData("selectType=\"MULTIPLE\"", "a b c d never b", "|a|a b|a b c|a b c d|a b c d|a c d")]
    [InlineData("selectType=\"MULTIPLE\" maxSelectCount=\"3\" minSelectCount=\"2\"", "a b c d b a", "|a|a b|a b c|a b c|a c|a c")]
    public void ClicksSelect(string settings, string clicks, string selected)
    {
        var (stage, list, heard) = Open(settings, "a", "b", "c", "d", "never");
        using (stage)
        {
            var expected = selected.Split('|')[1..];
            foreach (var (click, step) in clicks.Split(' ').Select((click, step) => (click, step)))
            {
                heard.Clear();
                stage.Tap(click);
                Assert.Equal($"select {click}", heard[^1]);
                Assert.Equal(expected[step].Trim(), string.Join(' ', list.GetSelectedDatas().Order()));
                foreach (string data in new[] { "a", "b", "c", "d", "never" })
                    Assert.Equal(expected[step].Split(' ').Contains(data), stage.Row(data).Marked);
            }
        }
    }

    /// The rows of a list that is drawn again are other objects than before, or the same ones elsewhere.
    [Theory]
    [InlineData(2, "0")]
    [InlineData(4, "1")]
    public void WhoUsesKeysStaysWhereHeIsWhenTheListIsDrawnAgain(int tabs, string data)
    {
        var (stage, list, heard) = Open();
        using (stage)
        {
            for (int i = 0; i < tabs; i++)
            {
                stage.App.Keys.Tap(Key.Tab);
                stage.Frames(2);
            }
            list.SetDataWithPositionKeep([.. list.GetDatas()!]);
            stage.Frames(10);
            stage.App.Keys.Tap(Key.Enter);
            stage.Frames(2);
            Assert.Equal($"select {data}", heard[^1]);
        }
    }

    [Fact]
    public void WhatScrollsAwayStaysSelected()
    {
        var (stage, list, _) = Open("selectType=\"SINGLE\"");
        using (stage)
        {
            stage.Tap(1);
            list.GetSelectedDatas().Clear();
            list.SetCurrentFirstRenderItemIndex(500);
            list.SetCurrentFirstRenderItemIndex(0);
            Assert.True(stage.Row(1).Marked);
            list.SetSelectedDatas(["2", "3"]);
            Assert.Equal((false, true, true), (stage.Row(1).Marked, stage.Row(2).Marked, stage.Row(3).Marked));
            list.SetSelectedDatas(null);
            Assert.Equal((false, 0), (stage.Row(2).Marked, list.GetSelectedDatas().Count));
        }
    }

    [Fact]
    public void TenThousandRowsScrollWithoutAllocating()
    {
        using var stage = new ListStage($"{Column} cols=\"3\"");
        var list = stage.List<MVList>();
        list.SetData([.. Enumerable.Repeat((object)"same", 10_000)]);
        var scroll = stage.List<Scroll>();
        long least = long.MaxValue;
        for (int round = 0; round < 10; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 60; i++)
            {
                scroll.Offset += new Vector2(0, 130);
                stage.App.Frame(1 / 60.0);
            }
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }
}
