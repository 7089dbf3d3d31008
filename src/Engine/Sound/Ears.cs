namespace Engine;

/// Sounds of the world are heard from here: it sits on the world's camera.
public sealed class Ears : Component
{
    protected override void LateFrame() => App.Sounds.Listener = new(Object.WorldPosition.X, Object.WorldPosition.Y);
}
