/*
 * Carries one SHOP row; of its texts, only locExplainIcon is marked as a drawing.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SHOP")]
public sealed class ShopJsonData
{
    public int id;
    public string locName = "", colorBase = "", colorLabel = "", locExplain = "";
    [Sprite] public string locExplainIcon = "";
}
