/// The lobby's old lamp: its light trembles.
public sealed class UIMainBackgroundLight : Component
{
    /// Units by which the light reaches further than at rest.
    public float falloffMin = 10, falloffMax = 16;

    public SceneObject light;

    protected override void Frame()
    {
        float reach = falloffMin + (falloffMax - falloffMin) * System.Random.Shared.NextSingle(), size = light.Box!.Size.X;
        light.Scale = new(1 + 2 * reach / size);
    }
}
