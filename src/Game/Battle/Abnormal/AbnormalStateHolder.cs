/// The states of one tower or unit.
public sealed class AbnormalStateHolder(Battle battle, int objectId)
{
    readonly Dictionary<AbnormalState, List<AbnormalStateData>> abnormalStates = [];
    readonly Battle battle = battle;
    readonly int ownerId = objectId;

    /// Of the whole damage, in percent.
    public long BindEffectDmg => throw Todo.Battle(nameof(BindEffectDmg));
    public long StickyEffectDmg => throw Todo.Battle(nameof(StickyEffectDmg));

    public float StickyMovDebuff => 1.8f;

    public void AddAbnormalState(AbnormalStateData data)
    {
        (data.battle, data.objectId) = (battle, ownerId);
        throw Todo.Battle(nameof(AddAbnormalState));
    }

    public void RemoveAbnormalState(AbnormalState removeState) => throw Todo.Battle(nameof(RemoveAbnormalState));

    /// Can neither move nor do anything.
    public bool HasInActiveState() => abnormalStates.TryGetValue(AbnormalState.CANT_ACTION_STATE, out var states) && states.Count > 0;

    public bool HasAbnormalState(AbnormalState state)
    {
        if (state is > AbnormalState.CANT_ACTION_STATE) return abnormalStates.TryGetValue(state, out var own) && own.Count > 0;
        if (!abnormalStates.TryGetValue(AbnormalState.CANT_ACTION_STATE, out var states)) return false;
        return state == AbnormalState.CANT_ACTION_STATE ? states.Count > 0 : states.Exists(held => held.abnormalState == state);
    }

    public long DamageIncrease(long dmg) => throw Todo.Battle(nameof(DamageIncrease));

    public float MovementDecrease(float mov) => HasAbnormalState(AbnormalState.Sticky) ? mov / (StickyMovDebuff + 1) : mov;

    public void OnUpdate(float time)
    {
        if (abnormalStates.Count > 0) throw Todo.Battle($"{nameof(AbnormalStateHolder)}.{nameof(OnUpdate)}");
    }

    public void Dispose()
    {
        foreach (var states in abnormalStates.Values)
            foreach (var state in states) state.Dispose();
        abnormalStates.Clear();
    }
}
