using Microsoft.Xna.Framework.Graphics;

namespace Engine.Desktop;

sealed class CardTexture(Texture2D inner) : Texture
{
    public Texture2D Inner => inner;

    public override int Width => inner.Width;
    public override int Height => inner.Height;
    public override void Dispose() => inner.Dispose();
}
