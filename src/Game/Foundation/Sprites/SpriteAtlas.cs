namespace Morvale.SpriteRenderer;

/// Drawings that can be asked for by name.
public sealed class SpriteAtlas(Func<string, Sprite?> find) : IShared
{
    /// Everything that the content builder packed, whatever page it lies on.
    public static readonly SpriteAtlas Art = new(static name => App.Current.Atlases is var art && art.Has(name) ? art.Find(name) : null);

    public Sprite? GetSprite(string name) => find(name);
}
