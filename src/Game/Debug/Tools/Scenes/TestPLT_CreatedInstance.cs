/// Makes one copy after the other.
public sealed class TestPLT_CreatedInstance : Component
{
    public SceneObject sample;
    public float intervalSec = 0.5f;

    float sum;

    protected override void Frame()
    {
        sum += App.Clock.Delta;
        if (sum <= intervalSec) return;
        // Drops the excess: with an interval of 0.5, a frame of 1.2 seconds makes one copy, not
        // two.
        sum = 0;
        sample.Clone(sample.Parent);
    }
}
