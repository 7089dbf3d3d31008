/// Hops while a tower can be upgraded.
public class TowerUpgradeEffect : UpdateableMonoScript
{
    /// Its height from 0 to 1, at equal times of a hop.
    public List<float> animationCurve = [0, 0.7f, 1, 0.7f, 0, 0, 0, 0];

    /// Seconds from one to the next.
    public float duration = 1;

    public float jumpHight = 1.5f;
    public Vector3 originPosition;

    float passedTime;

    protected override void Shown() => Play();

    public void Play() => passedTime = 0;

    public override void OnUpdate(float time)
    {
        float height = HeightAt(passedTime / duration * animationCurve.Count) * jumpHight;
        passedTime += time;
        Object.Position = originPosition + new Vector3(0, height, 0);
    }

    /// It hops again and again.
    float HeightAt(float at)
    {
        int count = animationCurve.Count, step = (int)at;
        float from = animationCurve[step % count], to = animationCurve[(step + 1) % count];
        return from + (to - from) * (at - step);
    }
}
