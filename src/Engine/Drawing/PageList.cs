namespace Engine;

/// The atlas pages on the graphics card. Each is loaded when something of it is drawn for the first time.
public sealed class PageList(int count, Func<int, Texture?> load)
{
    readonly Texture?[] pages = new Texture?[count];
    readonly bool[] used = new bool[count];

    public int Count => count;

    internal Texture? Last { get; private set; }

    /// Null where nothing is drawn.
    public Texture? this[int page]
    {
        get
        {
            used[page] = true;
            return Last = pages[page] ??= load(page);
        }
    }

    public bool IsLoaded(int page) => pages[page] != null;

    /// Frees the pages that were not drawn from since the last call. Good between two scenes.
    public void Trim()
    {
        for (int i = 0; i < count; i++)
        {
            if (!used[i])
            {
                if (Last == pages[i]) Last = null;
                pages[i]?.Dispose();
                pages[i] = null;
            }
            used[i] = false;
        }
    }
}
