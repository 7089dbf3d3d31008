namespace Engine;

/// The pages of pictures that the content builder packed, and every sprite by its name.
public sealed class Atlases
{
    /// Texture place of the white block that every page has, for plain fills. Right for every size of a page.
    public const float White = 4f / 4096;

    /// Of the magenta box that stands for a missing drawing. Missing variants are as large as the others.
    const float MissingSize = 64;

    readonly App app;
    readonly string folder;
    readonly Dictionary<string, Sprite> sprites = [];
    readonly Dictionary<string, AtlasIndex.Drawing> drawings = [];

    int magenta = -1;

    public PageList Pages { get; } = new();

    /// The page that was used last, or some other: plain fills go with any.
    public Texture? AnyPage => Pages.Last ?? Pages[Magenta];

    /// White in the corners, as every page, and otherwise in the colour of what is missing.
    int Magenta => magenta >= 0 ? magenta : magenta = Pages.Add(MakeMagenta());

    public Atlases(App app)
    {
        this.app = app;
        folder = Path.Combine(app.Host.Content, "art");
        string index = Path.Combine(folder, "index");
        if (app.Host.Content != "" && File.Exists(index))
        {
            using var file = File.OpenRead(index);
            var known = AtlasIndex.Read(new BufferedStream(file, 1 << 16));
            foreach (string page in known.Pages) Pages.Add(page.Split('-', '.')[0], () => Load(page));
            foreach (var drawing in known.Drawings)
            {
                drawings.Add(drawing.Name, drawing);
                foreach (var sprite in drawing.Sprites) sprites.Add(sprite.Name, sprite);
            }
        }
    }

    /// Variants that a name leaves out take their defaults. A missing sprite is a loud magenta box and one log line.
    public Sprite Find(string name)
    {
        if (!sprites.TryGetValue(name, out var sprite)) sprites.Add(name, sprite = FindVariant(name) ?? Missing(name));
        return sprite;
    }

    /// Whether there is such a sprite, without asking for it.
    public bool Has(string name) => sprites.TryGetValue(name, out var sprite) ? sprite.Page != magenta : FindVariant(name) != null;

    /// The name may tell its variables in any order, and also those that have their default.
    Sprite? FindVariant(string name)
    {
        int colon = name.IndexOf(':');
        if (colon < 0 || !drawings.TryGetValue(name[..colon], out var drawing)) return null;
        var wanted = new Dictionary<string, string>();
        foreach (string word in name[(colon + 1)..].Split(','))
        {
            int equals = word.IndexOf('=');
            if (equals < 0) return null;
            wanted[word[..equals]] = word[(equals + 1)..];
        }
        string title = drawing.Name;
        foreach (var (variable, usual) in drawing.Variables)
            if (wanted.Remove(variable, out string? value) && value != usual)
                title += $"{(title.Length == drawing.Name.Length ? ':' : ',')}{variable}={value}";
        return wanted.Count == 0 ? sprites.GetValueOrDefault(title) : null;
    }

    Sprite Missing(string name)
    {
        Log.Error($"There is no sprite '{name}'");
        var size = drawings.TryGetValue(name.Split(':')[0], out var drawing) ? drawing.Sprites[0].Size : new(MissingSize);
        return new()
        {
            Name = name, Page = Magenta, Size = size, Origin = size / 2,
            Whole = new(.5f, .5f, .5f, .5f, -size.X / 2, -size.Y / 2, size.X, size.Y),
        };
    }

    PageLoad? Load(string page) => app.Host.Graphics is { IsSeen: true } graphics ? new(Path.Combine(folder, page), graphics) : null;

    Texture? MakeMagenta()
    {
        if (app.Host.Graphics is not { } graphics) return null;
        const int size = 16;
        byte[] pixels = new byte[size * size * 4];
        for (int i = 0; i < pixels.Length; i++)
        {
            int x = i / 4 % size, y = i / 4 / size;
            pixels[i] = (byte)(i % 4 == 1 && x is > 4 and < 12 && y is > 4 and < 12 ? 0 : 255);
        }
        var texture = graphics.Create(size, size, PixelKind.Colour);
        graphics.Write(texture, 0, 0, 0, size, size, pixels);
        return texture;
    }
}
