namespace Engine;

/// The pages that sprites lie on. Those of the built atlases are loaded when something of them is drawn for the first time, or
/// ahead, while something else is on the screen.
public sealed class PageList
{
    /// Of pages that are loaded ahead: frames that other threads have for them, and strips that the card then takes in each frame.
    /// Counted, not timed: so a scene that waits for them always begins in the same frame.
    const int Unpacking = 6, Strips = 8;

    readonly List<Page> pages = [], ahead = [];
    int waited;

    public int Count => pages.Count;

    /// Used last.
    internal Texture? Last { get; private set; }

    /// Null where nothing is drawn.
    public Texture? this[int page]
    {
        get
        {
            var one = pages[page];
            one.IsUsed = true;
            if (one.Texture == null && one.Open() is { } load)
            {
                one.Texture = load.Advance(int.MaxValue);
                one.Coming = null;
            }
            return Last = one.Texture;
        }
    }

    /// A page that the game made itself, and disposes of itself. Returns its number.
    public int Add(Texture? texture)
    {
        Last ??= texture;
        pages.Add(new() { Texture = texture });
        return pages.Count - 1;
    }

    internal int Add(string name, Func<PageLoad?> load)
    {
        pages.Add(new() { Name = name, Load = load });
        return pages.Count - 1;
    }

    public bool IsLoaded(int page) => pages[page].Texture != null;

    /// Loads these pages of the atlases, a little in every frame. It is done when all of them can be drawn at once.
    public IPending Prepare(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            foreach (var page in pages)
            {
                if (page.Name != name || page.Texture != null || ahead.Contains(page) || page.Open() == null) continue;
                if (ahead.Count == 0) waited = 0;
                ahead.Add(page);
            }
        return new Preparation(this);
    }

    /// Frees the atlas pages that were not drawn from since the last call. Good between two scenes.
    public void Trim()
    {
        foreach (var page in pages)
        {
            if (!page.IsUsed && page.Load != null && !ahead.Contains(page))
            {
                if (Last == page.Texture) Last = null;
                page.Texture?.Dispose();
                page.Texture = null;
            }
            page.IsUsed = false;
        }
    }

    internal void Frame()
    {
        if (ahead.Count == 0 || ++waited <= Unpacking) return;
        var page = ahead[0];
        page.Texture ??= page.Coming!.Advance(Strips);
        if (page.Texture == null) return;
        (page.Coming, page.IsUsed) = (null, true);
        ahead.RemoveAt(0);
    }

    internal void Dispose()
    {
        ahead.Clear();
        foreach (var page in pages) page.Coming?.Drop();
    }

    sealed class Page
    {
        public string Name = "";
        public Texture? Texture;
        public Func<PageLoad?>? Load;
        public PageLoad? Coming;
        public bool IsUsed;

        /// None where nothing is drawn.
        public PageLoad? Open() => Coming ??= Load?.Invoke();
    }

    sealed class Preparation(PageList pages) : IPending
    {
        public bool IsDone => pages.ahead.Count == 0;
    }
}
