using System.Numerics;

namespace Engine.Desktop;

/// Gives the window one of the game's drawings as its icon.
static class Icon
{
    const int Size = 64;

    public static void Set(nint window, App app, CardGraphics graphics, string name)
    {
        if (!app.Atlases.Has(name)) return;
        var sprite = app.Atlases.Find(name);
        using var target = graphics.CreateTarget(Size, Size);
        var batch = new Batch(graphics);
        batch.Begin(target, 0);
        float unit = 2 / MathF.Max(sprite.Whole.Width, sprite.Whole.Height);
        batch.Use(new Vector4(unit, unit, 0, 0));
        new Pen(batch, app.Atlases).Draw(sprite.Page, sprite.Whole, -sprite.Whole.Width / 2, -sprite.Whole.Height / 2, sprite.Whole.Width, sprite.Whole.Height, uint.MaxValue);
        batch.Flush();
        byte[] pixels = graphics.Read(target);
        // Windows want colours that are not premultiplied.
        for (int i = 0; i < pixels.Length; i++)
            if (i % 4 < 3 && pixels[i | 3] > 0) pixels[i] = (byte)Math.Min(255, pixels[i] * 255 / pixels[i | 3]);
        Sdl.SetIcon(window, pixels, Size);
    }
}
