using Morvale.SpriteRenderer;

namespace Game.Tests;

/// An application whose shared atlas has the given drawings, and notes what it is asked for.
sealed class SpriteStage : IDisposable
{
    readonly Dictionary<string, Sprite> sprites = [];

    public App App { get; } = new() { Logged = (_, _) => { } };
    public List<string> Asked { get; } = [];
    public SpriteAtlas Atlas { get; }

    public SpriteStage(params (string Name, float Width)[] drawings)
    {
        foreach (var (name, width) in drawings) Draw(name, width);
        Atlas = new(name =>
        {
            Asked.Add(name);
            return sprites.GetValueOrDefault(name);
        });
    }

    public static Sprite Make(string name, float width) => new() { Name = name, Page = 0, Whole = default, Size = new(width, 30), Origin = default };

    public void Draw(string name, float width = 20) => sprites[name] = Make(name, width);

    public MVSpriteAtlasManager Start(MVSpriteAtlasManager.Domain domain = MVSpriteAtlasManager.Domain.Shared)
    {
        var manager = new SceneObject("atlases").Add<MVSpriteAtlasManager>(one =>
        {
            one.domain = domain;
            one.atlasList.atlases = [null, Atlas];
        });
        App.Frame(0.1);
        return manager;
    }

    public void Dispose() => App.Dispose();
}
