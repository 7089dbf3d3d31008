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

    /// Begins at most one tick.
    public void OnUpdate(float time)
    {
        passedTime += time;
        if ((int)MathF.Ceiling(passedTime) == eventActiveCount) return;
        if (RemainCount > 0) MakeEvent();
        eventActiveCount++;
    }

    public void MakeEvent()
    {
        if (abnormalState == AbnormalState.Healing) battle!.RecoverEvent(objectId, objectId, (long)abnormalStateValue, GameEffectType.NONE);
    }

    public void Dispose() => battle = null;
}
