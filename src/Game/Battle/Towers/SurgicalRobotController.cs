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

    public override void OnUpdate(float time)
    {
        if (fireRemainSec > 0 && (fireRemainSec -= time) > 0)
        {
            Play("Fire");
            return;
        }
        animator?.Speed = 1;
        Play(target == null ? "Idle" : "Ready");
        if (target is { Exists: true }) ikTarget.WorldPosition = target.WorldPosition with { Z = ikTarget.WorldPosition.Z };
    }

    public void Fire()
    {
        animator?.Play("Fire");
        animator?.Speed = attackSpeed;
        fireRemainSec = attackSpeed > 0 ? fireDurationSec / attackSpeed : 0;
    }

    public void SetTarget(SceneObject? target) => this.target = target;

    public void SetAttackSpeed(float attackSpeed) => this.attackSpeed = attackSpeed;

    public Vector3 GetFirePosition() => shotTransform.WorldPosition;

    /// A clip that runs goes on.
    void Play(string clip)
    {
        if (animator != null && animator.Playing != clip) animator.Play(clip);
    }
}
