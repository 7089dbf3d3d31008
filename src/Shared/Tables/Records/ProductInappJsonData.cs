/*
 * Carries one PRODUCT_INAPP row; priceUsd is text, so it must be parsed before anyone can reckon
 * with it.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("PRODUCT_INAPP")]
public sealed class ProductInappJsonData
{
    public int id;
    [Refers("REWARD")] public int rewardId;
    public string priceUsd = "", storePrcdAOS = "", storePrcdIOS = "";
    public int sendMethod;
    public string locName = "", locNameShort = "", locAmount = "", locComment = "";
}
