/// What something costs in a battle. The parts that the player cannot pay stand out; pressing it then says what is missing.
public sealed partial class UIBattleCostButton : Component, IMain
{
    /// Larger amounts are shortened.
    const int LongestAmount = 99999;

    public Text? txtTitle;
    public SceneObject gold;
    public Text txtGold;
    public SceneObject energy;
    public Text txtEnergy;
    public SceneObject? ad;
    public Text? txtAd;
    public SceneObject free;
    public Text txtFree;
    public Text? txtLimit;

    /// Seen while the price cannot be paid, or something else is in the way.
    public SceneObject dimd;

    public Colour colorCostValueDefault = Colour.White, colorCostValueRequired = new(166 / 255f, 0, 0);
    public Colour colorCostLimitDefault = Colour.White, colorCostLimitRequired = new(166 / 255f, 0, 0);

    /// Round the figures.
    public Colour inkDefault, inkRequired;

    public Event onClick = new();

    /// Not of what is sold: nobody should lose a turret by pressing Enter twice.
    public bool main = true;

    public bool IsMain => main;

    bool costAd;

    public long costGold { get; private set; }
    public long costEnergy { get; private set; }

    public void SetCost(long gold, long energy, bool ad, Func<string, string>? label) => SetCost(null, gold, energy, ad, label);

    /// The label function may rewrite each amount.
    public void SetCost(string? title, long gold, long energy, bool ad, Func<string, string>? label)
    {
        txtTitle?.Object.Active = !string.IsNullOrEmpty(title);
        if (!string.IsNullOrEmpty(title)) txtTitle?.Value = title;
        (costGold, costEnergy, costAd) = (gold, energy, ad);
        ShowAmount(this.gold, txtGold, gold, label);
        ShowAmount(this.energy, txtEnergy, energy, label);
        this.ad?.Active = ad;
        txtAd?.color = colorCostValueDefault;
        txtAd?.Object.Active = label != null;
        if (ad && label != null) txtAd?.Value = label("");
        free.Active = gold <= 0 && energy <= 0 && !ad;
        txtFree.color = colorCostValueDefault;
    }

    /// How many there are, and may be. A limit of -1 is none.
    public void SetLimit(int count, int limit)
    {
        txtLimit?.Object.Active = limit != -1;
        if (limit != -1) txtLimit?.Value = $"{count}/{limit}";
    }

    public void OnClick() => onClick.Raise();

    static void ShowAmount(SceneObject part, Text text, long amount, Func<string, string>? label)
    {
        part.Active = amount >= 1;
        string written = amount.GetKMBTString(LongestAmount);
        text.Value = amount < 1 ? "0" : label?.Invoke(written) ?? written;
    }
}
