using Microsoft.Xna.Framework.Graphics;

namespace Engine.Desktop;

/// Whoever holds it counts its bytes.
sealed class CardTexture : Texture
{
    readonly CardGraphics? holder;
    readonly long bytes;

    public CardTexture(Texture2D inner, CardGraphics? holder = null)
    {
        (Inner, this.holder) = (inner, holder);
        for (int level = 0; level < inner.LevelCount; level++)
            bytes += (long)Math.Max(1, inner.Width >> level) * Math.Max(1, inner.Height >> level) * (inner.Format == SurfaceFormat.Alpha8 ? 1 : 4);
        holder?.TextureBytes += bytes;
    }

    public Texture2D Inner { get; }

    public override int Width => Inner.Width;
    public override int Height => Inner.Height;

    public override void Dispose()
    {
        if (!Inner.IsDisposed) holder?.TextureBytes -= bytes;
        Inner.Dispose();
    }
}
