namespace Morvale.FSM;

/// Keyed states, named parameters, and transitions that open when their conditions hold. A machine can be a state of another.
public partial class MVStateMachineV2<T> : IMVStateMachine<T> where T : notnull
{
    readonly MVStateMachineCurrentState<T> currentState = new();
    readonly Stack<MVStateMachineCurrentState<T>> stateHistory = new();
    readonly Dictionary<T, IMVState> stateList = [];
    readonly Dictionary<string, MVStateParameter> stateParamaterList = [];
    readonly Dictionary<T, List<MVStateTransition<T>>> transitionList = [];
    readonly List<MVStateTransition<T>> anyStateTransitionList = [];
    readonly T anyStateKey = default!;
    T defaultStateKey = default!;
    bool _isDone;

    protected T entryStateKey { get; private set; } = default!;
    protected T exitStateKey { get; private set; } = default!;

    public MVStateMachineV2(T entryKey, T exitKey)
    {
        SetEntryState(entryKey);
        SetExitState(exitKey);
    }

    /// The first definition of a key stays.
    public void AddState(T key, int totalFrames, bool isLoop, IMVStateHandler<T>? eventHandler, bool isDefaultState)
    {
        var state = new MVState<T>(totalFrames, isLoop, this, eventHandler);
        if (!stateList.TryAdd(key, state)) return;
        if (currentState.IsEmpty) currentState.Set(key, state);
        if (isDefaultState) defaultStateKey = key;
    }

    public void AddMachine(T type, IMVStateMachine? child)
    {
        if (child != null) stateList.TryAdd(type, child);
    }

    public virtual void AddParameter(string paramName, MVStateParameter parameter)
    {
        if (stateParamaterList.TryAdd(paramName, parameter)) parameter.onCheckTransition += CheckTransition;
    }

    public virtual MVStateParameter? GetParameter(string paramName) => stateParamaterList.GetValueOrDefault(paramName);

    /// Tried when its source is done, lower numbers first.
    public MVStateTransition<T> SetLink(T fromState, T toState, uint orderNum)
    {
        var transition = new MVStateTransition<T>(this);
        transition.SetLink(fromState, toState, orderNum);
        if (!transitionList.TryGetValue(fromState, out var links)) transitionList[fromState] = links = [];
        links.Add(transition);
        links.Sort(static (a, b) => a.orderNum.CompareTo(b.orderNum));
        return transition;
    }

    /// Tried from whatever state, at once, when a parameter of its conditions changes; the oldest first.
    public MVStateTransition<T> SetAnyStateLink(T toState, uint orderNum)
    {
        var transition = new MVStateTransition<T>(this);
        transition.SetLink(anyStateKey, toState, orderNum);
        anyStateTransitionList.Add(transition);
        return transition;
    }

    /// Drops the triggers that wait at the transitions between states.
    public virtual void Reset()
    {
        foreach (var links in transitionList.Values)
            foreach (var transition in links) transition.Reset();
    }

    /// Transitions stop hearing changes.
    public void Dispose()
    {
        foreach (var parameter in stateParamaterList.Values) parameter.Dispose();
    }

    /// Back to a machine with an entry and an exit only.
    public void Clear()
    {
        stateList.Clear();
        anyStateTransitionList.Clear();
        stateParamaterList.Clear();
        transitionList.Clear();
        currentState.Clear();
        SetEntryState(entryStateKey);
        SetExitState(exitStateKey);
    }

    void SetEntryState(T key)
    {
        entryStateKey = key;
        AddState(key, 1, false, null, true);
    }

    void SetExitState(T type)
    {
        exitStateKey = type;
        AddState(type, 1, false, null, false);
    }
}
