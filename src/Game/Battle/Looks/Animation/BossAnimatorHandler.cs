/// The forms of a monster: as it walks, as it changes, as it falls asleep. Who waits for the last two is called on time, also
/// where nothing is drawn.
public class BossAnimatorHandler : UpdateableMonoScript
{
    public const float ATTACK_SPEED_RATIO = 1;

    /// Seconds in which the white of a hit is gone, and how much it covers at first.
    const float Glare = 0.085f, GlareAtFirst = 0.32f;

    /// Seconds until a hit glares again: under heavy fire it would flicker.
    const float Dull = 0.4f;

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

    /// Seconds of a blush; -1 for none.
    float hitEffectDuration = -1, hitEffectCurrent;
    float glareAge = Dull;
    List<Thing>? thisSprites;

    public float AttackEffectPlayTime => attackEffectPlayTime / ATTACK_SPEED_RATIO;
    public bool UseAttackAnchor => useAttackAnchor;
    public Vector3 AttackAnchor => attackAnchor;

    public override void OnUpdate(float time)
    {
        UpdateColor(time);
        if (_onComplete == null) return;
        remainSec -= time;
        if (remainSec > 0) return;
        var then = _onComplete;
        _onComplete = null;
        then();
    }

    public void NormalIdle() => Walk(1, 0);

    public void NormalWalk() => Walk(1, 1);

    /// As idle as it gets, with its eyes shut.
    public void NormalSleep()
    {
        NormalIdle();
        normalAnim?["Sleep"] = 1;
    }

    public void NormalAttack()
    {
        Walk(attackSpeed * ATTACK_SPEED_RATIO, 0);
        normalAnim?.Trigger("Attack");
    }

    public void Trans(Action? onComplete)
    {
        if (trans == null) NormalIdle();
        else
        {
            Show(trans);
            transAnim?.Trigger("Play");
        }
        SetCompleteHandler(transDurationSec, onComplete);
    }

    public void Die(Action? onComplete)
    {
        SetActivateExtraObject(false);
        Show(die);
        dieAnim?.Play("Die");
        SetCompleteHandler(dieDurationSec, onComplete);
    }

    /// Blushes for so many seconds.
    public void Hit(float duration)
    {
        thisSprites ??= Object.All<Thing>(inactiveToo: true);
        (hitEffectDuration, hitEffectCurrent) = (duration, 0);
        if (glareAge >= Dull) glareAge = 0;
    }

    public void ClearColor()
    {
        if (hitEffectDuration > 0) UpdateColor(hitEffectDuration);
    }

    public void UpdateColor(float time)
    {
        glareAge += time;
        if (hitEffectDuration < 0) return;
        hitEffectCurrent += time;
        float part = Math.Clamp(hitEffectCurrent / hitEffectDuration, 0, 1);
        var glare = Colour.White.Fade(Math.Clamp(GlareAtFirst * (1 - glareAge / Glare), 0, 1));
        foreach (var sprite in thisSprites!) (sprite.Colour, sprite.Flash) = (new(1, 0.62f + 0.38f * part, 0.74f + 0.26f * part, 1), glare);
        if (part == 1) hitEffectDuration = -1;
    }

    public void SetAttackSpeed(float value) => attackSpeed = value;
    public void SetCompleteHandler(float durationSec, Action? onComplete) => (remainSec, _onComplete) = (durationSec, onComplete);
    public void SetActivateExtraObject(bool isActivate) => extraObject?.Active = isActivate;

    void Walk(float speed, int isWalk)
    {
        Show(normal);
        normalAnim?.Speed = speed;
        normalAnim?["Sleep"] = 0;
        normalAnim?["IsWalk"] = isWalk;
    }

    void Show(SceneObject? form)
    {
        normal?.Active = form == normal;
        trans?.Active = form == trans;
        die?.Active = form == die;
    }
}
