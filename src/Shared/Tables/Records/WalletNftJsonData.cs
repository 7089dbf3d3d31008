/*
 * Carries one WALLET_NFT row; rewardId names its REWARD row, while resourceUri is not marked as a
 * drawing.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("WALLET_NFT")]
public sealed class WalletNftJsonData
{
    public string hero = "";
    public int rank, tribe, category, resetPeriod, actionRecordLimit;
    [Refers("REWARD")] public int rewardId;
    public string locName = "", locNameParam = "", locDesc = "", locDescParam = "", resourceUri = "";
}
