namespace Morvale.FSM;

/// One condition of a transition. It keeps the result of its parameter's last change.
public sealed class MVStateTransCond(MVStateCondType condType, MVStateParameter param)
{
    public readonly MVStateCondType condType = condType;

    /// Name and value to compare with.
    public readonly MVStateParameter param = param;

    bool isCorrect;

    public void CheckCorrect(MVStateParameter operand)
    {
        if (param.GetName() != operand.GetName()) return;
        isCorrect = condType switch
        {
            MVStateCondType.EQUALS => param.Equlas(operand),
            MVStateCondType.NOT_EQUALS => param.NotEqulas(operand),
            MVStateCondType.GREATER => param.Greater(operand),
            MVStateCondType.LESS => param.Less(operand),
            MVStateCondType.TRIGGER => true,
            _ => isCorrect
        };
    }

    /// Reading a trigger uses it up.
    public bool GetCondResult()
    {
        bool result = isCorrect;
        if (condType == MVStateCondType.TRIGGER) isCorrect = false;
        return result;
    }

    public void Reset() => isCorrect = false;
}

/// A way from one state to another, open while all of its conditions hold.
public sealed class MVStateTransition<T>(IMVStateMachine parentStateMachine) where T : notnull
{
    readonly List<MVStateTransCond> condList = [];
    readonly IMVStateMachine owner = parentStateMachine;
    T fromState = default!, toState = default!;

    /// Lower ones are tried first.
    public uint orderNum { get; private set; }

    public void SetLink(T fromState, T toState, uint orderNum) => (this.fromState, this.toState, this.orderNum) = (fromState, toState, orderNum);

    public T GetToState() => toState;

    public bool CheckTransition(T fromState, T toState) => Equals(this.fromState, fromState) && Equals(this.toState, toState);

    public MVStateTransition<T> AddCondition(string parameterName, MVStateCondType condType, int value)
    {
        var reference = new MVStateParameterInt(parameterName, MVStateParameterType.INT);
        reference.SetValue(value);
        return Add(condType, reference, static name => new MVStateParameterInt(name, MVStateParameterType.INT));
    }

    public MVStateTransition<T> AddCondition(string parameterName, MVStateCondType condType, float value)
    {
        var reference = new MVStateParameterFloat(parameterName, MVStateParameterType.FLOAT);
        reference.SetValue(value);
        return Add(condType, reference, static name => new MVStateParameterFloat(name, MVStateParameterType.FLOAT));
    }

    public MVStateTransition<T> AddCondition(string parameterName, MVStateCondType condType, bool value)
    {
        var reference = new MVStateParameterBool(parameterName, MVStateParameterType.BOOL);
        reference.SetValue(value);
        return Add(condType, reference, static name => new MVStateParameterBool(name, MVStateParameterType.BOOL));
    }

    /// For a trigger.
    public MVStateTransition<T> AddCondition(string parameterName, MVStateCondType condType) =>
        Add(condType, new MVStateParameterTrigger(parameterName, MVStateParameterType.TRIGGER), static name => new MVStateParameterTrigger(name, MVStateParameterType.TRIGGER));

    public MVStateTransition<T> And(string parameterName, MVStateCondType condType, int value) => AddCondition(parameterName, condType, value);
    public MVStateTransition<T> And(string parameterName, MVStateCondType condType, float value) => AddCondition(parameterName, condType, value);
    public MVStateTransition<T> And(string parameterName, MVStateCondType condType, bool value) => AddCondition(parameterName, condType, value);
    public MVStateTransition<T> And(string parameterName, MVStateCondType condType) => AddCondition(parameterName, condType);

    /// A live parameter changed.
    public void OnChange(MVStateParameter param)
    {
        foreach (var condition in condList) condition.CheckCorrect(param);
    }

    /// Stops at the first condition that fails; triggers read before it are used up all the same.
    public bool Notify()
    {
        foreach (var condition in condList)
            if (!condition.GetCondResult()) return false;
        return true;
    }

    public bool HaveParameterInCondition(string key) => condList.Exists(condition => condition.param.GetName() == key);

    public void Reset()
    {
        foreach (var condition in condList) condition.Reset();
    }

    /// The first condition on a name creates the live parameter.
    MVStateTransition<T> Add(MVStateCondType condType, MVStateParameter reference, Func<string, MVStateParameter> make)
    {
        string name = reference.GetName();
        if (owner.GetParameter(name) is not { } live) owner.AddParameter(name, live = make(name));
        live.onChange += OnChange;
        condList.Add(new(condType, reference));
        return this;
    }
}
