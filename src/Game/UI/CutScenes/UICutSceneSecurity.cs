/// Stones that come down while the scene plays.
public sealed class UICutSceneSecurity : UICutScene
{
    public SceneObject stoneLayer;
    public UICutSceneSecurityStone[] stoneSamples = [];

    /// Where they appear, in units of their layer.
    public float rangeXMin, rangeXMax, rangeYMin, rangeYMax;

    /// The scene's clip calls it.
    public void OnAddStone(int num)
    {
        for (int i = 0; i < num; i++)
        {
            var stone = stoneSamples[Random.Shared.Next(stoneSamples.Length)].Object.Clone(stoneLayer);
            stone.Scale = new(Between(0.3f, 1.1f));
            stone.Position = new(Between(rangeXMin, rangeXMax), Between(rangeYMin, rangeYMax), 0);
            stone.Active = true;
        }
    }

    static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();
}

/// Gone once it has fallen out of sight.
public sealed class UICutSceneSecurityStone : Component
{
    const float Gone = -200;

    protected override void Frame()
    {
        if (Object.Position.Y < Gone) Object.Destroy();
    }
}
