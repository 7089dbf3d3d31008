/// Hops while a tower can be upgraded.
public class TowerUpgradeEffect : UpdateableMonoScript
{
    public float jumpHight = 1.5f;
    public Vector3 originPosition;

    float passedTime;

    protected override void Shown() => Play();

    public void Play() => passedTime = 0;

    public override void OnUpdate(float time) => throw Todo.Battle(nameof(TowerUpgradeEffect));
}
