using StbImageSharp;

namespace Morvale.IO;

/// The pixels of a picture that the game was not built with: straight RGBA.
sealed record RemotePicture(int Width, int Height, byte[] Pixels)
{
    /// Pixels a side. Larger ones are not for this game.
    const int Most = 4096;

    /// Rows above the picture on its page: a white block for plain fills, and the picture's border repeated.
    const int Margin = 8, Block = 6;

    /// None for what is no PNG or JPEG.
    public static RemotePicture? Decode(byte[]? file)
    {
        if (file == null) return null;
        try
        {
            if (ImageInfo.FromStream(new MemoryStream(file)) is not { Width: > 0 and <= Most, Height: > 0 and <= Most }) return null;
            var read = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            return new(read.Width, read.Height, read.Data);
        }
        catch (Exception) { return null; }
    }

    /// As PNG.
    public byte[] Encode()
    {
        var file = new MemoryStream();
        Png.Write(file, Width, Height, Pixels);
        return file.ToArray();
    }

    /// On a page of its own, its origin in the middle.
    public Sprite ToSprite(string name)
    {
        var app = App.Current;
        app.Atlases.Pages.Add(app.Host.Graphics is { } graphics ? Upload(graphics) : null);
        return new()
        {
            Name = name,
            Page = app.Atlases.Pages.Count - 1,
            Size = new(Width, Height),
            Origin = new(Width / 2f, Height / 2f),
            Whole = new(0, Margin / (float)(Height + Margin), 1, 1, -Width / 2f, -Height / 2f, Width, Height)
        };
    }

    Texture Upload(IGraphics graphics)
    {
        int height = Height + Margin, stride = Width * 4;
        var page = new byte[stride * height];
        for (int i = 0; i < Pixels.Length; i += 4)
        {
            int to = stride * Margin + i, alpha = Pixels[i + 3];
            for (int channel = 0; channel < 3; channel++) page[to + channel] = (byte)((Pixels[i + channel] * alpha + 127) / 255);
            page[to + 3] = (byte)alpha;
        }
        for (int y = 0; y < Block; y++) page.AsSpan(y * stride, Math.Min(Block * 4, stride)).Fill(255);
        for (int y = Block; y < Margin; y++) page.AsSpan(stride * Margin, stride).CopyTo(page.AsSpan(y * stride));
        var texture = graphics.Create(Width, height, PixelKind.Colour);
        graphics.Write(texture, 0, 0, 0, Width, height, page);
        return texture;
    }
}
