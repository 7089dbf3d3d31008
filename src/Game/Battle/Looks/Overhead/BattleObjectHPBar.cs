/// The health over somebody's head, with a level and signs of what is added.
public class BattleObjectHPBar : UpdateableMonoScript
{
    /// 0 while none shows.
    public int Level { get; private set; }

    /// From 0 to 1.
    public float Rate { get; private set; } = 1;

    public bool IsShown { get; private set; }

    public void SetUp() => (IsShown, Rate) = (true, 1);
    public void SetHPBar(float hpRate) => Rate = hpRate;
    public void HideHPBar() => IsShown = false;
    public void SetLevel(int level) => Level = level;
    public void HideLevel() => Level = 0;
    public virtual void SetIcon(List<TowerAddonData> addons) { }
}
