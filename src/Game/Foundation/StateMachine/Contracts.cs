namespace Morvale.FSM;

public enum MVStateParameterType { NONE = 0, INT = 1, FLOAT = 2, BOOL = 3, TRIGGER = 4 }

public enum MVStateCondType { NONE = 0, EQUALS = 1, NOT_EQUALS = 2, GREATER = 3, LESS = 4, TRIGGER = 5 }

/// A state, or a whole machine that serves as one.
public interface IMVState
{
    void Enter();
    void Execute();
    void Exit();
    void Reset();
    int GetTotalFrames();
    int GetCurrentFrame();
    float GetFrameNomalize();
    bool IsDone();
}

/// What the owner of a machine does while it is in a state.
public interface IMVStateHandler<T> where T : notnull
{
    void OnEnter(IMVStateMachine<T> stateMachine, MVState<T> currState);
    void OnStart(IMVStateMachine<T> stateMachine, MVState<T> currState);
    void OnExecute(IMVStateMachine<T> stateMachine, MVState<T> currState);
    void OnEnd(IMVStateMachine<T> stateMachine, MVState<T> currState);
    void OnExit(IMVStateMachine<T> stateMachine, MVState<T> currState);
}

public interface IMVStateMachine : IMVState
{
    void SetBool(string key, bool value);
    void SetInt(string key, int value);
    void SetFloat(string key, float value);
    void SetTrigger(string key);
    void AddParameter(string paramName, MVStateParameter parameter);
    MVStateParameter? GetParameter(string paramName);
}

public interface IMVStateMachine<T> : IMVStateMachine
{
    T GetCurrentStateKey();
}
