namespace Morvale.SpriteRenderer;

/// Sprites by name: for one screen, or, when it is shared, for the whole application. Files that give it no atlases get the
/// game's own drawings.
public sealed class MVSpriteAtlasManager : Component
{
    public enum Domain { Local, Shared }

    static readonly PerApp<MVSpriteAtlasList?> shared = new();

    public Domain domain;
    public MVSpriteAtlasList atlasList = new();

    /// What all shared managers brought so far. None before the first of them has started.
    public static MVSpriteAtlasList? sharedSpriteAtlasList => shared.Value;

    public static bool IsInitSharedAtlasList => shared.Value != null;

    protected override void Started()
    {
        if (domain == Domain.Shared) (shared.Value ??= new()).Merge(Filled());
    }

    public static Sprite? GetSharedSprite(string name) => shared.Value?.GetSprite(name);

    public Sprite? GetSprite(string name) => Filled().GetSprite(name);

    MVSpriteAtlasList Filled()
    {
        if (atlasList.atlases.Count == 0) atlasList.atlases.Add(SpriteAtlas.Art);
        return atlasList;
    }
}
