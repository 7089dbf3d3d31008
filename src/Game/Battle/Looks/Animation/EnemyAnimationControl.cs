/// Of monsters.
public class EnemyAnimationControl : BaseAnimationControl
{
    public BossAnimatorHandler? animationHandler;
    public SceneObject? sleepEffect;

    /// What is left of one that is gone.
    public Particles? poof;

    Tween? shakeTweener;
    bool dreamsStandStill;

    public BossAnimatorHandler? AnimationHandler => animationHandler;

    /// Its dreams stand still with the battle that is shown. Units are not updated then, so it looks by itself.
    protected override void Frame()
    {
        if (sleepEffect is not { Active: true }) return;
        bool still = IBattleUI.Instance?.linkedBattle is { battleProcess: < BattleProcess.ReadyProcess };
        if (still == dreamsStandStill) return;
        dreamsStandStill = still;
        foreach (var dream in sleepEffect.All<Particles>(inactiveToo: true)) dream.Frozen = still;
    }

    public override void OnUpdate(float time)
    {
        base.OnUpdate(time);
        animationHandler?.OnUpdate(time);
    }

    public override void Attack() => animationHandler?.NormalAttack();

    public override void Idle()
    {
        AnimationState = UnitState.Wait;
        animationHandler?.NormalIdle();
        DeactiveAllObject(AnimationState);
    }

    /// Blushes, and shakes unless it still does.
    public override void Hit()
    {
        sleepEffect?.Active = false;
        animationHandler?.Hit(0.3f);
        if (shakeTweener?.Running != true) shakeTweener = App.Tweens.Shake(Object, new(0.3f, 0, 0), 0.4f);
    }

    public override void Sleep()
    {
        AnimationState = UnitState.Sleep;
        animationHandler?.NormalSleep();
        DeactiveAllObject(AnimationState);
    }

    public override void Move()
    {
        AnimationState = UnitState.Move;
        animationHandler?.NormalWalk();
        DeactiveAllObject(AnimationState);
    }

    public override void Change(Action? onComplete)
    {
        AnimationState = UnitState.Change;
        if (animationHandler != null) animationHandler.Trans(onComplete);
        else onComplete?.Invoke();
    }

    public override void Die(Action? onComplete)
    {
        AnimationState = UnitState.Die;
        DeactiveAllObject(AnimationState);
        poof?.Play();
        if (animationHandler != null) animationHandler.Die(onComplete);
        else onComplete?.Invoke();
    }

    public override void SetAnimationSpeed(float speed) => animationHandler?.SetAttackSpeed(speed);
    public override void AbnormalState(AbnormalState abnormalState, float delay) { }
    public override void OnOutterUpdate(float time) => animationHandler?.UpdateColor(time);
    public override void OnEnding() => animationHandler?.ClearColor();
    public override void SetActiveExtraObject(bool isActive) => animationHandler?.SetActivateExtraObject(isActive);

    public void DeactiveAllObject(UnitState unitState) => sleepEffect?.Active = unitState == UnitState.Sleep;
}
