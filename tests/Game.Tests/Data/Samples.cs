using TQ.DataAsset.RawData;

namespace Game.Tests;

public enum Ward { None, Attic, Cellar }

public sealed class SampleJsonData
{
    public string ward = "Attic";
    public int id, no;
}

/// Nights, under one key, two or three: the smallest rows that a table can have.
public sealed class SampleData : IAbstractThirdData<SampleJsonData, Ward, int, int>, IAbstractData<SampleJsonData, int>
{
    public Ward ward;
    public int id, no;

    public void Initialization(SampleJsonData source) => (ward, id, no) = (Raw.Enum<Ward>(source.ward), source.id, source.no);

    public Ward GetDataID() => ward;
    public int GetSubID() => id;
    public int GetThirdID() => no;
    int IAbstractData<SampleJsonData, int>.GetDataID() => id;
}

public sealed class OneKeyManager : AbstractDataManager<OneKeyManager, SampleJsonData, SampleData, int>;

public sealed class TwoKeyManager : AbstractSubDataManager<TwoKeyManager, SampleJsonData, SampleData, Ward, int>;

public sealed class ThreeKeyManager : AbstractThirdDataManager<ThreeKeyManager, SampleJsonData, SampleData, Ward, int, int>;
