/*
 * Reads the shop's tabs from raw rows. Initialization copies a row and replaces blank values, and
 * GetDataID gives the id by which the manager files the tab.
 */
using TQ.DataAsset.RawData;

/// A tab of the shop.
public sealed class ShopData : IAbstractData<ShopJsonData, int>
{
    public int id;
    public string locName = "";
    public Colour colorBase, colorLabel;
    public string? locExplain, locExplainIcon;

    public void Initialization(ShopJsonData source)
    {
        (id, locName) = (source.id, source.locName);
        colorBase = HtmlColour.Read(source.colorBase, Colour.White);
        colorLabel = HtmlColour.Read(source.colorLabel, Colour.Black);
        // Null covers both the none mark and an empty text, so readers need only one test. The
        // icon follows the same rule.
        locExplain = Raw.IsNoneOrEmpty(source.locExplain) ? null : source.locExplain;
        locExplainIcon = Raw.IsNoneOrEmpty(source.locExplainIcon) ? null : source.locExplainIcon;
    }

    public int GetDataID() => id;
}

public sealed class ShopDataManager : AbstractDataManager<ShopDataManager, ShopJsonData, ShopData, int>;

public sealed class ShopDataAsset : MVDataAsset<ShopJsonData>;
