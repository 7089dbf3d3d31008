/// Marks for what is left of something.
public class BattleObjectActiveCounter : Component
{
    BattleObjectHUDProxy? hudProxy;

    public int Count { get; private set; }

    /// <summary>
    /// Searched on first use, then kept. While no proxy is found nothing is drawn, but Count still
    /// follows, and the next call searches again.
    /// </summary>
    BattleObjectHUD? Hud => (hudProxy ??= Object.FindAbove<BattleObjectHUDProxy>())?.proxy;

    public void SetUp(int maxCount)
    {
        Count = maxCount;
        Hud?.SetCounter(maxCount);
    }

    public void UpdateCounter(int count)
    {
        Count = count;
        Hud?.UpdateCounter(count);
    }
}
