/// Of patients.
public class BasicAnimationControl : BaseAnimationControl
{
    public ClipPlayer? animator;

    public override void Attack() { }
    public override void Idle() => animator?["IsWalk"] = 0;
    public override void Hit() { }
    public override void Sleep() { }
    public override void Move() => animator?["IsWalk"] = 1;
    public override void Change(Action? onComplete) => onComplete?.Invoke();
    public override void Die(Action? onComplete) => onComplete?.Invoke();
    public override void AbnormalState(AbnormalState abnormalState, float delay) { }
    public override void OnEnding() { }
    public override void SetActiveExtraObject(bool isActive) { }
}
