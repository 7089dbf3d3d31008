/// What the viewers of animations share: the frame rate, and a line that tells how things are.
public abstract class AnimationViewer : Component
{
    const int Usual = 60;

    public Text txtStatus;

    protected virtual string Status => $"{App.Clock.Rate}";

    protected override void Started()
    {
        TestStage.Open(default, 7);
        App.Clock.Rate = Usual;
    }

    protected override void Frame()
    {
        Animate(App.Clock.Delta);
        txtStatus.Value = Status;
    }

    public void SetFrameRate(int rate) => App.Clock.Rate = rate;

    protected abstract void Animate(float time);

    /// True when it was raised, and lowers it.
    protected static bool Take(ref bool flag)
    {
        bool raised = flag;
        flag = false;
        return raised;
    }
}

/// Every monster of the scene does what is asked for.
public sealed class BossAnim : AnimationViewer
{
    [NotSaved] public bool normalIdle, normalWalk, normalAttack, hit, trans, die;

    /// Seconds.
    public float hitDurationSec = 1;

    protected override void Animate(float time)
    {
        if (Take(ref normalIdle)) Each(static boss => boss.NormalIdle());
        else if (Take(ref normalWalk)) Each(static boss => boss.NormalWalk());
        else if (Take(ref normalAttack)) Each(static boss => boss.NormalAttack());
        else if (Take(ref hit)) Each(boss => boss.Hit(hitDurationSec));
        else if (Take(ref trans)) Each(static boss => boss.Trans(null));
        else if (Take(ref die)) Each(static boss => boss.Die(null));
        else Each(boss => boss.OnUpdate(time));
    }

    public void OnIdle() => normalIdle = true;
    public void OnWalk() => normalWalk = true;
    public void OnAttack() => normalAttack = true;
    public void OnHit() => hit = true;
    public void OnTrans() => trans = true;
    public void OnDie() => die = true;

    void Each(Action<BossAnimatorHandler> order) => App.All<BossAnimatorHandler>().ForEach(order);
}

/// Every patient of the scene stands or walks past, again and again.
public sealed class TestCharacterAnim : AnimationViewer
{
    [NotSaved] public bool normalIdle, normalWalk;

    /// Tiles a frame, and the tiles between which they walk.
    public float speed = 0.015f, rangeMin = -3.5f, rangeMax = 3.5f;

    bool isWalking;

    protected override string Status => $"{base.Status}, walking: {isWalking}";

    protected override void Animate(float time)
    {
        var all = App.All<BasicAnimationControl>();
        if (Take(ref normalIdle))
        {
            isWalking = false;
            foreach (var one in all) one.Idle();
        }
        else if (Take(ref normalWalk))
        {
            isWalking = true;
            foreach (var one in all) one.Move();
        }
        else foreach (var one in all) one.OnUpdate(time);
        if (!isWalking) return;
        foreach (var one in all)
        {
            one.Object.Position.X += speed;
            if (one.Object.Position.X > rangeMax) one.Object.Position.X = rangeMin;
        }
    }

    public void OnIdle() => normalIdle = true;
    public void OnWalk() => normalWalk = true;
}
