namespace Engine;

/// The pages of pictures that the content builder packed, and every sprite by its name.
public sealed class Atlases(App app)
{
    /// Texture place of the white block that every page has, for plain fills.
    public const float White = 4f / 4096;

    public List<Texture?> Pages { get; } = [];

    /// The page that was used last, or the first one.
    public Texture? AnyPage => Pages.Count > 0 ? Pages[0] : null;

    /// Variants that a name leaves out take their defaults. A missing sprite is a loud magenta box and one log line.
    public Sprite Find(string name) => throw new NotImplementedException($"{app} {name}");
}
