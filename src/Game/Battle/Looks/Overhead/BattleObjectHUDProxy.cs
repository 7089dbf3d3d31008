/// Gives a tower or unit what floats over it: made when there is something to show for the first time, and only where a battle is seen.
public sealed class BattleObjectHUDProxy : Component
{
    public SceneObject sample;

    /// Units of the effect layer.
    public Vector2 hpBarSize = new(110, 12);

    /// The drawing that fills the bar, and another for when little is left.
    public Sprite? hpBarGuage, hpBarWeakGauge;

    /// Off for those that come in swarms: nobody could read it.
    public bool showsLevel = true;

    /// Of the marks that count something, and of the last one that is left.
    public Colour activeColor = Colour.White, lastOneColor = new(1, 0, 0);

    BattleObjectHUD? _proxy;

    /// None in a battle that nobody sees.
    public BattleObjectHUD? proxy => _proxy ?? Make();

    protected override void Shown() => _proxy?.Show(true);

    protected override void Hidden() => _proxy?.Show(false);

    protected override void Destroyed() => _proxy?.Object.Destroy();

    BattleObjectHUD? Make()
    {
        if (IsGone || BattleEffectManager.Instance?.effectLayer2D is not { } layer) return null;
        _proxy = sample.Clone(layer.Object).Get<BattleObjectHUD>();
        _proxy.Init(this);
        return _proxy;
    }
}
