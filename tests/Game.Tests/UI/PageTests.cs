namespace Game.Tests;

public sealed class PageTests : IDisposable
{
    readonly Screen screen = new();
    readonly UIPageNavigation pages;
    readonly List<string> told = [];

    public PageTests()
    {
        pages = screen.Show("shared-page").Find<UIPageNavigation>()!;
        pages.onChange += page => told.Add($"{page}");
        pages.onOutRange += (page, refused) => told.Add($"{page}, not {refused}");
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void PagesEndAtTheirEnds()
    {
        pages.Init(1, 5, 7);
        pages.Init(1, 5, 7, page => $"page {page}"); // its buttons still turn one page
        Assert.Equal((5, "page 5", true, false), (pages.Current, pages.txtLabel!.Value, pages.btnPrev.Picture!.Colour == Colour.White, pages.btnNext.Picture!.Colour == Colour.White));
        screen.Click(pages.btnNext.Object);
        screen.Click(pages.btnPrev.Object);
        Assert.Equal(["5, not 6", "4"], told);
        pages.Current = 1;
        pages.Prev();
        Assert.Equal(["5, not 6", "4", "1, not 0"], told);
    }

    [Fact]
    public void APageMayBeRefused()
    {
        pages.Init(1, 5, 2, validator: page => page != 3);
        pages.Next();
        Assert.Equal((2, 0), (pages.Current, told.Count));
    }
}
