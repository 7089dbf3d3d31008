/// An arm that aims by itself.
public sealed class SurgicalRobotController : UpdateableMonoScript
{
    public ClipPlayer? animator;
    public SceneObject? root;

    /// Follows the target, and the arm with it.
    public SceneObject ikTarget;

    /// The muzzle.
    public SceneObject shotTransform;

    public float attackSpeed = 1, fireDurationSec = 1;

    /// Moves with the engine's frames instead of the battle's.
    public bool isPlayOnUpdate;

    SceneObject? target;
    float fireRemainSec;

    protected override void Frame()
    {
        if (isPlayOnUpdate) OnUpdate(App.Clock.Delta);
    }

    public override void OnUpdate(float time) => throw Todo.Battle(nameof(SurgicalRobotController));

    public void Fire() => throw Todo.Battle(nameof(Fire));

    public void SetTarget(SceneObject? target) => this.target = target;

    public void SetAttackSpeed(float attackSpeed) => this.attackSpeed = attackSpeed;

    public Vector3 GetFirePosition() => shotTransform.WorldPosition;
}
