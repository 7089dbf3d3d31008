using TQ.DataAsset.RawData;

/// Something that every battle of a mode says at a time.
public sealed class BattleAlertData : IAbstractSubData<BattleAlertJsonData, BattleMode, int>
{
    public BattleMode battleMode;
    public int no;

    /// After the preparation. Below zero it counts back from the end.
    public int timeSec;
    public ToastMessageType messageType;
    public string locMessage = "";
    public string[] locMessageParams = [];

    public string Message => locMessage.GetML(locMessageParams);

    public void Initialization(BattleAlertJsonData source)
    {
        battleMode = (BattleMode)source.battleMode;
        no = source.no;
        timeSec = source.timeSec;
        (messageType, locMessage) = ((ToastMessageType)source.messageType, source.locMessage);
        locMessageParams = Raw.IsNoneOrEmpty(source.locMessageParams) ? [] : Raw.Texts(source.locMessageParams);
    }

    public BattleMode GetDataID() => battleMode;
    public int GetSubID() => no;
}

public sealed class BattleAlertDataManager : AbstractSubDataManager<BattleAlertDataManager, BattleAlertJsonData, BattleAlertData, BattleMode, int>;

public sealed class BattleAlertDataAsset : MVDataAsset<BattleAlertJsonData>;
