/*
 * Steps through the list of battle effects and plays the selected one at the scene's units and
 * points. Started opens the stage and sets up the effect manager before Go first reads the list.
 * From then on Next and Prev move the shared index, and Play reads it through Current.
 */
using Morvale.TQ;

/// Goes through the effects of battles, on units and at places.
public sealed class TestSceneScript : Component
{
    /// Seconds.
    const float Length = 5;

    const string Amount = "999";

    /// From a place to where somebody's head would be.
    static readonly Vector3 Above = new(0, 0.8f, 0);

    public Text txtName;
    public UnitData[] units = [];
    public SceneObject[] points = [];

    int index;

    public GameEffectType Current => Effects.effectKeyList[index];

    static BattleEffectManager Effects => BattleEffectManager.Instance!;

    protected override void Started()
    {
        TestStage.Open(default, 5);
        Effects.Initialization();
        Go(0);
    }

    public void Next() => Go(1);
    public void Prev() => Go(-1);

    public void Play()
    {
        foreach (var unit in units) Show(unit.Object.WorldPosition, unit.HitLocation, unit.AbnormalLocation);
        foreach (var point in points) Show(point.WorldPosition, default, Above);
    }

    void Go(int step)
    {
        int count = Effects.EffectDicMaxCount;
        // Adding count keeps the sum from falling below 0: of 10 effects, Prev at 0 gives (0 - 1 +
        // 10) % 10 = 9, and Next at 9 gives 20 % 10 = 0.
        index = (index + step + count) % count;
        txtName.Value = Current.ToString();
    }

    void Show(Vector3 place, Vector3 hit, Vector3 above)
    {
        // The switch below binds tighter than the plus, so it picks only the offset that is added
        // to place.
        if (Current is GameEffectType.EARN_GOLD or GameEffectType.EARN_TABLET) Effects.ShowTextEffect(Current, place, Amount, 0);
        else Effects.ShowEffect(Current, place + Current switch
        {
            GameEffectType.EFFECT_BASIC_BULLET or GameEffectType.SPLASH_ATTACK or GameEffectType.SNIPER_ATTACK => hit,
            GameEffectType.STUN => above,
            _ => default
        }, Length);
    }
}
