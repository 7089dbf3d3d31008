/// A row of a table. J: its raw record. K: its key, or the first of them.
public interface IAbstractData<J, K>
{
    /// Fills the row, once, right after its construction.
    void Initialization(J source);

    K GetDataID();
}

public interface IAbstractSubData<J, K1, K2> : IAbstractData<J, K1>
{
    K2 GetSubID();
}

public interface IAbstractThirdData<J, K1, K2, K3> : IAbstractSubData<J, K1, K2>
{
    K3 GetThirdID();
}
