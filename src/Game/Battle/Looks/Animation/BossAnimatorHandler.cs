/// The forms of a monster: as it walks, as it changes, as it falls asleep. Who waits for the last two is called on time, also
/// where nothing is drawn.
public class BossAnimatorHandler : UpdateableMonoScript
{
    public const float ATTACK_SPEED_RATIO = 1;

    public SceneObject? normal, trans, die, extraObject;
    public ClipPlayer? normalAnim, transAnim, dieAnim;

    /// Seconds.
    public float transDurationSec = 0.5f, dieDurationSec = 0.5f, attackEffectPlayTime = 0.2f;

    /// Where its bullets begin.
    public bool useAttackAnchor;
    public Vector3 attackAnchor;

    public float attackSpeed = 1;

    float remainSec;
    Action? _onComplete;

    public float AttackEffectPlayTime => attackEffectPlayTime / ATTACK_SPEED_RATIO;
    public bool UseAttackAnchor => useAttackAnchor;
    public Vector3 AttackAnchor => attackAnchor;

    public override void OnUpdate(float time)
    {
        if (_onComplete == null) return;
        remainSec -= time;
        if (remainSec > 0) return;
        var then = _onComplete;
        _onComplete = null;
        then();
    }

    public void NormalIdle() => throw Todo.Battle(nameof(NormalIdle));
    public void NormalWalk() => throw Todo.Battle(nameof(NormalWalk));
    public void NormalAttack() => throw Todo.Battle(nameof(NormalAttack));
    public void Trans(Action? onComplete) => throw Todo.Battle(nameof(Trans));
    public void Die(Action? onComplete) => throw Todo.Battle($"{nameof(BossAnimatorHandler)}.{nameof(Die)}");

    /// Blushes for so many seconds.
    public void Hit(float duration) => throw Todo.Battle($"{nameof(BossAnimatorHandler)}.{nameof(Hit)}");
    public void ClearColor() => throw Todo.Battle(nameof(ClearColor));

    public void SetAttackSpeed(float value) => attackSpeed = value;
    public void SetCompleteHandler(float durationSec, Action? onComplete) => (remainSec, _onComplete) = (durationSec, onComplete);
    public void SetActivateExtraObject(bool isActivate) => extraObject?.Active = isActivate;
}
