/// A state that something got, counted in ticks of a second.
public sealed class AbnormalStateData(AbnormalState abnormal, double stateValue, int tick, bool canOverlaped)
{
    /// While the state holds.
    public Battle? battle;

    public readonly AbnormalState abnormalState = abnormal;

    /// What it heals in each tick.
    public readonly double abnormalStateValue = stateValue;

    /// Others of its kind may hold beside it.
    public readonly bool overlap = canOverlaped;

    /// Who has it.
    public int objectId;

    public readonly int tickCount = tick;

    /// Ticks begun so far.
    public int eventActiveCount { get; private set; }

    float passedTime;

    public int RemainCount => tickCount - eventActiveCount;

    public void OnUpdate(float time) => throw Todo.Battle($"{nameof(AbnormalStateData)}.{nameof(OnUpdate)}");

    public void Dispose() => battle = null;
}
