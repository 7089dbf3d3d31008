using Morvale.BookEnc;
using Morvale.Json;
using Morvale.Templates;
using Morvale.Utils;

/// A table of the game. It changes only as a whole: each fill replaces all of its rows.
public abstract class CoreDataManager<T, J> : MonoSingleton<T> where T : CoreDataManager<T, J>, new()
{
    /// Rows between two frames.
    public const int DATAMANAGER_PARSE_COUNT_PER_FRAME = 10000;

    /// An encrypted book waits in sources until the table is first read.
    protected bool isLazyMode;
    protected byte[]? sources, aesKey;

    bool filled;

    /// What the table was last filled with, for whoever has to bring it back.
    internal J[]? Held { get; private set; }

    /// For messages.
    public string DebugLabel => $"<color=#ffff00>{typeof(T).Name}</color>";

    public virtual void Initialization(byte[] sources, byte[] aesKey) => (isLazyMode, this.sources, this.aesKey) = (true, sources, aesKey);

    /// Nothing happens before the first step.
    public abstract Steps Initialization(J[] sources);

    /// Reads the JSON at once, and fills the table over the steps.
    public Steps Initialization(string stringSources)
    {
        isLazyMode = false;
        return Initialization(Read(stringSources));
    }

    /// Whatever reads the table calls it first.
    protected bool LazyParse()
    {
        if (!isLazyMode) return false;
        isLazyMode = false;
        MVCoroutineUtil.StartCoroutine(Initialization(Read(MVBookEncUtil.Decrypt(sources!, aesKey!))));
        sources = null;
        return isLazyMode;
    }

    protected Steps Fill<E, K>(J[] records, Action clear, Action<E> register) where E : IAbstractData<J, K>, new()
    {
        Object.Name = typeof(T).Name;
        (isLazyMode, filled) = (false, true);
        clear();
        for (int i = 0; i < records.Length; i++)
        {
            register(MakeRow<E, K>(records[i], i));
            if (i > 0 && i % DATAMANAGER_PARSE_COUNT_PER_FRAME == 0) yield return Wait.Frame;
        }
        Held = records;
    }

    /// The same rows, but an exception where the table was never filled.
    protected D Filled<D>(D rows) => filled ? rows : throw new Exception($"아직 초기화 되지 않았습니다.{DebugLabel}");

    J[] Read(string json) => JsonHelper.FromJson<J>(json, JsonHelper.ParseType.JSON, JsonHelper.FieldNamingPolicy.NONE)
        ?? throw new FormatException($"[{DebugLabel}] There are no rows in the text.");

    E MakeRow<E, K>(J record, int index) where E : IAbstractData<J, K>, new()
    {
        var row = new E();
        try { row.Initialization(record); }
        catch (Exception error) { throw new FormatException($"[{DebugLabel}] Row {index + 1} cannot be read: {error.Message}", error); }
        return row;
    }
}
