/// Moves a tower's looks. All of it may be missing.
public class TowerAnimationControl : BaseAnimationControl
{
    public ClipPlayer? animator;
    public SurgicalRobotController? controller;

    /// Where its bullets begin.
    public Vector3 fireLocation;

    public float animationSpeed = 1;

    /// Turns to the target. Drawn with its barrel up.
    public SceneObject? head;

    /// What flies from its barrel when it fires.
    public Particles? muzzle;

    /// Degrees a second.
    public float turnSpeed = 720;

    SceneObject? target;

    /// Stands still with the battle that is shown.
    public override void OnUpdate(float time)
    {
        base.OnUpdate(time);
        bool stands = IBattleUI.Instance?.linkedBattle is { battleProcess: < BattleProcess.ReadyProcess };
        if (controller != null)
        {
            controller.SetAttackSpeed(stands ? 0 : animationSpeed);
            if (!stands) controller.OnUpdate(time);
        }
        else if (stands) animator?.Speed = 0;
        else if (animator?.Speed == 0) animator.Speed = 1;
        if (!stands) Turn(time);
    }

    public override void Attack()
    {
        if (controller != null) controller.Fire();
        else animator?.Trigger("Attack");
        muzzle?.Play();
    }

    public override void Idle() => animator?["Sleep"] = 0;
    public override void Hit() => animator?.Trigger("Hitted");
    public override void Sleep() => animator?["Sleep"] = 1;
    public override void Move() { }
    public override void Change(Action? onComplete) => onComplete?.Invoke();

    public override void Die(Action? onComplete)
    {
        Idle();
        onComplete?.Invoke();
    }


    public override void SetAnimationSpeed(float speed)
    {
        animationSpeed = speed;
        if (controller != null) controller.SetAttackSpeed(speed);
        else animator?.Speed = speed;
    }

    public override void AbnormalState(AbnormalState abnormalState, float delay) { }
    public override void OnEnding() { }
    public override void SetActiveExtraObject(bool isActive) { }

    public void SetTarget(SceneObject? target)
    {
        this.target = target;
        controller?.SetTarget(target);
    }

    /// Overridden: the bullet begins at the arm's muzzle.
    public Vector3 GetFireLocation(out bool isOverride)
    {
        isOverride = controller != null;
        return controller?.GetFirePosition() ?? fireLocation;
    }

    /// The short way round.
    void Turn(float time)
    {
        if (head == null || target is not { Exists: true }) return;
        var (from, to) = (head.WorldPosition, target.WorldPosition);
        float wanted = MathF.Atan2(to.Y - from.Y, to.X - from.X) * (180 / MathF.PI) - 90;
        float left = MathF.IEEERemainder(wanted - head.Angle, 360), step = turnSpeed * time;
        head.Angle += Math.Clamp(left, -step, step);
    }
}
