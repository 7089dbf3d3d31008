/// Points where its carrier walks.
public class HandLightObject : Component
{
    /// Squared: below it nobody steers.
    const float Least = 1e-10f;

    public Light light2D;

    public void ActivateLight(bool onoff) => light2D.Enabled = onoff;

    /// A cone points along its object's angle.
    public void LightDirection()
    {
        if (IBattleUI.Instance?.GetJoysticVector() is { } way && way.LengthSquared() >= Least)
            light2D.Object.Angle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
    }
}
