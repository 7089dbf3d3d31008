/// The states of one tower or unit.
public sealed class AbnormalStateHolder(Battle battle, int objectId)
{
    /// Stun, bind and freeze share one list.
    readonly Dictionary<AbnormalState, List<AbnormalStateData>> abnormalStates = [];
    readonly List<AbnormalStateData> ended = [];
    readonly Battle battle = battle;
    readonly int ownerId = objectId;
    long bindEffectDmg, stickyEffectDmg;

    /// Of the whole damage, in percent.
    public long BindEffectDmg => bindEffectDmg != 0 ? bindEffectDmg : bindEffectDmg = Percent("BIND_ADDITIONAL_DMG");
    public long StickyEffectDmg => stickyEffectDmg != 0 ? stickyEffectDmg : stickyEffectDmg = Percent("STICKY_ADDITIONAL_DMG");

    public float StickyMovDebuff => 1.8f;

    /// Who cannot act is left alone. Of other states the longer one stays, unless they may overlap.
    public void AddAbnormalState(AbnormalStateData data)
    {
        (data.battle, data.objectId) = (battle, ownerId);
        var key = KeyOf(data.abnormalState);
        if (!abnormalStates.TryGetValue(key, out var states)) abnormalStates.Add(key, states = []);
        if (states.Count > 0 && (key == AbnormalState.CANT_ACTION_STATE || !data.overlap))
        {
            if (key == AbnormalState.CANT_ACTION_STATE || states[0].RemainCount >= data.RemainCount)
            {
                data.Dispose();
                return;
            }
            states.RemoveAt(0);
        }
        states.Add(data);
    }

    public void RemoveAbnormalState(AbnormalState removeState)
    {
        if (!abnormalStates.TryGetValue(KeyOf(removeState), out var states)) return;
        int first = states.FindIndex(held => held.abnormalState == removeState);
        if (first >= 0) states.RemoveAt(first);
    }

    /// Can neither move nor do anything.
    public bool HasInActiveState() => abnormalStates.TryGetValue(AbnormalState.CANT_ACTION_STATE, out var states) && states.Count > 0;

    public bool HasAbnormalState(AbnormalState state)
    {
        if (!abnormalStates.TryGetValue(KeyOf(state), out var states)) return false;
        if (state is >= AbnormalState.CANT_ACTION_STATE) return states.Count > 0;
        foreach (var held in states)
            if (held.abnormalState == state) return true;
        return false;
    }

    public long DamageIncrease(long dmg)
    {
        if (HasAbnormalState(AbnormalState.Bind)) dmg = dmg * BindEffectDmg / 100;
        if (HasAbnormalState(AbnormalState.Sticky)) dmg = dmg * StickyEffectDmg / 100;
        return dmg;
    }

    public float MovementDecrease(float mov) => HasAbnormalState(AbnormalState.Sticky) ? mov / (StickyMovDebuff + 1) : mov;

    public void OnUpdate(float time)
    {
        foreach (var states in abnormalStates.Values)
            foreach (var state in states)
                if (state.RemainCount < 0) ended.Add(state);
                else state.OnUpdate(time);
        foreach (var state in ended)
        {
            abnormalStates[KeyOf(state.abnormalState)].Remove(state);
            battle.RemoveAbnormalState(state.abnormalState, ownerId);
        }
        ended.Clear();
    }

    public void Dispose()
    {
        foreach (var states in abnormalStates.Values)
            foreach (var state in states) state.Dispose();
        abnormalStates.Clear();
    }

    static AbnormalState KeyOf(AbnormalState state) => state <= AbnormalState.CANT_ACTION_STATE ? AbnormalState.CANT_ACTION_STATE : state;

    static long Percent(string constant) => TQRootV2.Instance.constManager.GetInt(constant, 0);
}
