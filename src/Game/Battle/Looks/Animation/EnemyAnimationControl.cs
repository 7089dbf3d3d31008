/// Of monsters.
public class EnemyAnimationControl : BaseAnimationControl
{
    public BossAnimatorHandler? animationHandler;
    public SceneObject? sleepEffect;

    Tween? shakeTweener;

    public BossAnimatorHandler? AnimationHandler => animationHandler;

    /// Its dreams stand still with the battle that is shown.
    public override void OnUpdate(float time)
    {
        base.OnUpdate(time);
        if (sleepEffect is { Active: true } && IBattleUI.Instance?.linkedBattle is { } shown) throw Todo.Battle($"{nameof(sleepEffect)} {shown.battleProcess}");
        animationHandler?.OnUpdate(time);
    }

    public override void Attack() => animationHandler?.NormalAttack();

    public override void Idle()
    {
        AnimationState = UnitState.Wait;
        animationHandler?.NormalIdle();
        DeactiveAllObject(AnimationState);
    }

    public override void Hit() => throw Todo.Battle(nameof(Hit));

    public override void Sleep()
    {
        AnimationState = UnitState.Sleep;
        animationHandler?.NormalIdle();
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
