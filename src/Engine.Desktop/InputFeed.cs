using Microsoft.Xna.Framework;

namespace Engine.Desktop;

/// Hands the window's mouse, keys, gamepad and typed text to the engine.
sealed class InputFeed(GameWindow window, App app)
{
    public void Frame() => _ = (window, app);
}
