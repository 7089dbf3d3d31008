/// The health over somebody's head, with a level and signs of what is added. It shows for a moment after each hit.
public class BattleObjectHPBar : UpdateableMonoScript
{
    /// Seconds.
    public float fadeAnimationTime = 0.3f, fadeAnimationDelay = 1;

    float passedTime = float.MaxValue, alpha;
    int icons;
    BattleObjectHUDProxy? hudProxy;

    /// 0 while none shows.
    public int Level { get; private set; }

    /// From 0 to 1.
    public float Rate { get; private set; } = 1;

    public bool IsShown { get; private set; }

    /// Where the bar is in the world.
    public Vector3 GetAnchroPosition() => Object.WorldPosition;

    BattleObjectHUD? Hud => (hudProxy ??= Object.FindAbove<BattleObjectHUDProxy>())?.proxy;

    /// Full, and out of sight until the first hit.
    public void SetUp()
    {
        (IsShown, Rate) = (true, 1);
        Fade(fadeAnimationDelay + fadeAnimationTime);
    }

    public void SetHPBar(float hpRate)
    {
        Rate = hpRate;
        if (!IsShown) return;
        Fade(0);
    }

    public void HideHPBar()
    {
        IsShown = false;
        Fade(float.MaxValue);
    }

    public void SetLevel(int level)
    {
        if (level == Level) return;
        Level = level;
        Hud?.SetLevel(level);
    }

    public void HideLevel() => SetLevel(0);

    /// A stronger one stands there: nobody could read both.
    public void LeaveLevelTo(bool other) => Hud?.LeaveLevelTo(other);

    /// Told after every hit: mostly nothing is new.
    public virtual void SetIcon(List<TowerAddonData> addons)
    {
        if (icons == 0 && addons.Count == 0) return;
        icons = addons.Count;
        Hud?.SetIcons(addons);
    }

    public override void OnUpdate(float time)
    {
        if (alpha > 0) Fade(passedTime + time);
    }

    /// As it looks so many seconds after a hit.
    void Fade(float passed)
    {
        passedTime = passed;
        float seen = Math.Clamp((fadeAnimationDelay + fadeAnimationTime - passed) / fadeAnimationTime, 0, 1);
        if (seen == 0 && alpha == 0 || Hud is not { } hud) return;
        alpha = seen;
        hud.SetHPBar(Rate, alpha);
    }
}
