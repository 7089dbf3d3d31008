namespace Engine;

/// The pages that sprites lie on. Those of the built atlases are loaded when something of them is drawn for the first time.
public sealed class PageList
{
    readonly List<Page> pages = [];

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
            return Last = one.Texture ??= one.Load?.Invoke();
        }
    }

    /// A page that the game made itself, and disposes of itself. Returns its number.
    public int Add(Texture? texture)
    {
        Last ??= texture;
        pages.Add(new() { Texture = texture });
        return pages.Count - 1;
    }

    internal int Add(Func<Texture?> load)
    {
        pages.Add(new() { Load = load });
        return pages.Count - 1;
    }

    public bool IsLoaded(int page) => pages[page].Texture != null;

    /// Frees the atlas pages that were not drawn from since the last call. Good between two scenes.
    public void Trim()
    {
        foreach (var page in pages)
        {
            if (!page.IsUsed && page.Load != null)
            {
                if (Last == page.Texture) Last = null;
                page.Texture?.Dispose();
                page.Texture = null;
            }
            page.IsUsed = false;
        }
    }

    sealed class Page
    {
        public Texture? Texture;
        public Func<Texture?>? Load;
        public bool IsUsed;
    }
}
