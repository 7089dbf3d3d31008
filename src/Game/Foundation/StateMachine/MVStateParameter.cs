namespace Morvale.FSM;

/// A named value that conditions compare with. Comparisons are called on a condition's own copy, with the live one as operand.
public abstract class MVStateParameter(string name, MVStateParameterType type)
{
    protected readonly string name = name;
    protected readonly MVStateParameterType type = type;

    /// Heard by the transitions that have a condition on it, then by the machine.
    public event Action<MVStateParameter>? onChange;
    public event Action<string>? onCheckTransition;

    public string GetName() => name;
    public MVStateParameterType GetParameterType() => type;

    public abstract bool Equlas(MVStateParameter operand);
    public abstract bool NotEqulas(MVStateParameter operand);
    public abstract bool Greater(MVStateParameter operand);
    public abstract bool Less(MVStateParameter operand);

    public void OnChange()
    {
        onChange?.Invoke(this);
        onCheckTransition?.Invoke(name);
    }

    /// The machine goes on listening.
    public void Dispose() => onChange = null;
}

/// A parameter with a value. One of another kind cannot be compared with it.
public abstract class MVStateParameter<TValue>(string name, MVStateParameterType type, TValue initial) : MVStateParameter(name, type)
    where TValue : struct, IComparable<TValue>, IEquatable<TValue>
{
    public TValue value { get; private set; } = initial;

    public void SetValue(TValue value) => this.value = value;

    protected TValue Live(MVStateParameter operand)
    {
        try { return ((MVStateParameter<TValue>)operand).value; }
        catch (Exception error) when (error is InvalidCastException or NullReferenceException) { throw new NotImplementedException(error.Message, error); }
    }
}

public sealed class MVStateParameterInt(string name, MVStateParameterType type) : MVStateParameter<int>(name, type, int.MinValue)
{
    public override bool Equlas(MVStateParameter operand) => Live(operand) == value;
    public override bool NotEqulas(MVStateParameter operand) => Live(operand) != value;
    public override bool Greater(MVStateParameter operand) => Live(operand) > value;
    public override bool Less(MVStateParameter operand) => Live(operand) < value;
}

public sealed class MVStateParameterFloat(string name, MVStateParameterType type) : MVStateParameter<float>(name, type, float.MinValue)
{
    public override bool Equlas(MVStateParameter operand) => Live(operand) == value;
    public override bool NotEqulas(MVStateParameter operand) => Live(operand) != value;
    public override bool Greater(MVStateParameter operand) => Live(operand) > value;
    public override bool Less(MVStateParameter operand) => Live(operand) < value;
}

/// Neither greater nor less than anything.
public sealed class MVStateParameterBool(string name, MVStateParameterType type) : MVStateParameter<bool>(name, type, false)
{
    public override bool Equlas(MVStateParameter operand) => Live(operand) == value;
    public override bool NotEqulas(MVStateParameter operand) => Live(operand) != value;
    public override bool Greater(MVStateParameter operand) => Live(operand) && false;
    public override bool Less(MVStateParameter operand) => Live(operand) && false;
}

/// Has no value: any comparison holds.
public sealed class MVStateParameterTrigger(string name, MVStateParameterType type) : MVStateParameter(name, type)
{
    public override bool Equlas(MVStateParameter operand) => true;
    public override bool NotEqulas(MVStateParameter operand) => true;
    public override bool Greater(MVStateParameter operand) => true;
    public override bool Less(MVStateParameter operand) => true;
}
