/// Points where its carrier walks.
public class HandLightObject : Component
{
    public Light light2D;

    public void ActivateLight(bool onoff) => light2D.Enabled = onoff;

    public void LightDirection() => throw Todo.Battle(nameof(LightDirection));
}
