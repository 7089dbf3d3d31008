using Shared;

namespace TQ.DataAsset.RawData;

[Book("BATTLE_ALERT")]
public sealed class BattleAlertJsonData
{
    public int battleMode, no, timeSec, messageType;
    public string locMessage = "", locMessageParams = "";
}
