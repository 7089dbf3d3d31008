using System.Globalization;

namespace Morvale.FSM;

/// The machine at work. Its owner enters it once and then executes it once a frame.
public partial class MVStateMachineV2<T>
{
    string _logColor = "", _logName = "";

    public void Update(int offsetFrame)
    {
        for (int i = 0; i < offsetFrame; i++) Execute();
    }

    /// Starts at the default state, whatever state it was in.
    public virtual void Enter()
    {
        _isDone = false;
        currentState.Clear();
        ChangeState(defaultStateKey);
    }

    public virtual void Execute()
    {
        if (currentState.IsEmpty) return;
        currentState.Execute();
        if (!currentState.IsDone()) return;
        T key = currentState.GetKey();
        if (transitionList.TryGetValue(key, out var links) && links.Find(static transition => transition.Notify()) is { } found)
        {
            Log($"Execute() Case.1 - Finded Transition : {key}>{found.GetToState()}");
            stateHistory.Clear();
            ChangeState(found.GetToState());
        }
        else if (stateHistory.TryPop(out var before))
        {
            currentState.Write(before);
            Log($"Execute() Case.2 - Continue History : {currentState.GetKey()}");
            Log($" >> stateHistory.Pop() => {currentState.GetKey()} (Count: {stateHistory.Count})");
        }
        else if (Equals(key, entryStateKey))
        {
            Log($"Execute() Case.3 - not found next on entry : {key}");
            ChangeState(exitStateKey);
        }
    }

    /// A nested machine that is left stays as it is until it is entered again.
    public virtual void Exit() { }

    /// Reaching the exit marks the machine as done and takes it back to its default state.
    public void ChangeState(T key)
    {
        if (!stateList.TryGetValue(key, out var next)) return;
        Log($"ChangeState() [<b>{currentState.GetKey()}</b>] to [<b>{key}</b>]");
        Log($" >> current(<b>{currentState.GetKey()}</b>) isDone = {currentState.IsDone()}");
        Log($" >> next(<b>{key}</b>) is IMVStateMachine = {next is IMVStateMachine}");
        currentState.Exit();
        if (Equals(key, exitStateKey))
        {
            _isDone = true;
            Log($" >> (key == exitStateKey) => set default: {key}(input) > {defaultStateKey}(fixed)");
            key = defaultStateKey;
            next = stateList[key];
        }
        if (next is IMVStateMachine)
        {
            stateHistory.Push(currentState.Clone());
            Log($" >> stateHistory.Push() <= {currentState.GetKey()} (Count: {stateHistory.Count})");
        }
        currentState.Set(key, next);
        currentState.Enter();
        Execute();
    }

    public virtual void SetBool(string key, bool value)
    {
        Set(key, value);
        foreach (var state in stateList.Values) (state as IMVStateMachine)?.SetBool(key, value);
    }

    public virtual void SetInt(string key, int value)
    {
        Set(key, value);
        foreach (var state in stateList.Values) (state as IMVStateMachine)?.SetInt(key, value);
    }

    public virtual void SetFloat(string key, float value)
    {
        Set(key, value);
        foreach (var state in stateList.Values) (state as IMVStateMachine)?.SetFloat(key, value);
    }

    public virtual void SetTrigger(string key)
    {
        if (GetParameter(key) is MVStateParameterTrigger trigger) trigger.OnChange();
        foreach (var state in stateList.Values) (state as IMVStateMachine)?.SetTrigger(key);
    }

    public virtual T GetCurrentStateKey() => currentState.GetKey();
    public virtual int GetTotalFrames() => currentState.GetTotalFrames();
    public virtual int GetCurrentFrame() => currentState.GetCurrentFrame();
    public virtual float GetFrameNomalize() => currentState.GetFrameNomalize();

    /// Until it is entered again.
    public virtual bool IsDone() => _isDone;
    public bool IsLoop() => false;

    void Set<TValue>(string key, TValue value) where TValue : struct, IComparable<TValue>, IEquatable<TValue>
    {
        if (GetParameter(key) is not { } parameter) return;
        try { ((MVStateParameter<TValue>)parameter).SetValue(value); }
        catch (InvalidCastException error) { throw new ArgumentException(error.Message, error); }
        parameter.OnChange();
    }

    void CheckTransition(string key)
    {
        if (anyStateTransitionList.Find(transition => transition.HaveParameterInCondition(key) && transition.Notify()) is not { } found) return;
        Log($"CheckTransition() Case.1 - go to anyState : {found.GetToState()}");
        ChangeState(found.GetToState());
    }

    void Log(string message)
    {
        if (_logColor == "")
        {
            _logName = typeof(T).Name;
            int hash = StableHash.Of(_logName);
            _logColor = string.Create(CultureInfo.InvariantCulture, $"{hash >> 2 & 255:X}{hash >> 1 & 255:X}{hash & 255:X}");
        }
        Engine.Log.Info($"<b><color=#FF9966>[MVStateMachineV2]</color> : <color=#{_logColor}>{_logName}</color></b> {message}");
    }
}
