namespace Morvale.SpriteRenderer;

/// Atlases in the order in which they are searched. A name is searched once: also one that none of them has.
[Saved]
public sealed class MVSpriteAtlasList
{
    public List<SpriteAtlas?> atlases = [];

    readonly Dictionary<string, Sprite> currentSpriteDic = [];
    readonly HashSet<string> dicSpriteNotfounded = [];

    public Sprite? GetSprite(string name)
    {
        if (currentSpriteDic.TryGetValue(name, out var known)) return known;
        if (dicSpriteNotfounded.Contains(name)) return null;
        foreach (var atlas in atlases)
            if (atlas?.GetSprite(name) is { } sprite) return currentSpriteDic[name] = sprite;
        dicSpriteNotfounded.Add(name);
        return null;
    }

    /// Takes over the atlases that it does not hold yet.
    public void Merge(MVSpriteAtlasList other)
    {
        foreach (var atlas in other.atlases)
            if (atlas != null && !atlases.Contains(atlas)) atlases.Add(atlas);
    }

    /// Forgets all answers, and frees the pictures that nothing has shown for a while.
    public void UnloadAssets()
    {
        currentSpriteDic.Clear();
        dicSpriteNotfounded.Clear();
        App.Current.Atlases.Pages.Trim();
    }
}
