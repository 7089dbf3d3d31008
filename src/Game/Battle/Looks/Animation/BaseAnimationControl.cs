/// Turns what a unit or tower does into movement. It decides nothing.
public abstract class BaseAnimationControl : UpdateableMonoScript
{
    Tween? dodgeTweener;

    public UnitState AnimationState { get; protected set; }

    public abstract void Attack();
    public abstract void Idle();
    public abstract void Hit();
    public abstract void Sleep();
    public abstract void Move();

    /// Both call whoever waits, when the clip is over.
    public abstract void Change(Action? onComplete);
    public abstract void Die(Action? onComplete);

    public virtual void SetAnimationSpeed(float speed) { }

    public abstract void AbnormalState(AbnormalState abnormalState, float delay);

    /// Driven from outside.
    public virtual void OnOutterUpdate(float time) { }

    /// Jumps to one side and back.
    public virtual void Dodge(RandomGenerator rndGenerator)
    {
        if (dodgeTweener?.Running == true) return;
        float side = rndGenerator.GetRandom(-1, 1) < 0 ? -1 : 1;
        dodgeTweener = App.Tweens.PunchPlace(Object, new(0.3f * side, 0, 0), 0.3f);
    }

    /// The battle is over.
    public abstract void OnEnding();

    public abstract void SetActiveExtraObject(bool isActive);
}
