/// Marks for what is left of something.
public class BattleObjectActiveCounter : Component
{
    public int Count { get; private set; }

    public void SetUp(int maxCount) => Count = maxCount;
    public void UpdateCounter(int count) => Count = count;
}
