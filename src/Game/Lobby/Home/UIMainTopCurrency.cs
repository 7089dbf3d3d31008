/// What the player owns, along the upper edge. Amounts roll to their new value.
public sealed class UIMainTopCurrency : Component
{
    /// For tabs in which patients, cards and the lab grow.
    public static readonly TQCostType[] ForGrowth = [TQCostType.Chip, TQCostType.PassiveStatPoint, TQCostType.Cash];

    static readonly TQCostType[] usual = [TQCostType.Stamina, TQCostType.Chip, TQCostType.Cash];

    /// From here on amounts are shortened.
    const long Limit = 99999;

    readonly UILayerMainCurrency idCard = new(), chip = new(), cash = new(), passiveStatPoint = new();

    public UICurrency txtIdCard, txtChip, txtCash, txtPassiveStatPoint;

    static TQPlayer Player => TQRootV2.Instance.player;

    protected override void Frame() => Update(false);

    public void Init()
    {
        idCard.Bind(txtIdCard, static () => Player.stamina.stamina, Limit);
        chip.Bind(txtChip, static () => Player.currency.chip, Limit);
        cash.Bind(txtCash, static () => Player.currency.cash, long.MaxValue);
        passiveStatPoint.Bind(txtPassiveStatPoint, static () => Player.currency.passiveStatPoint, long.MaxValue);
        Update(true);
    }

    /// Of these kinds; the usual ones without any.
    public void Draw(TQCostType[]? shown)
    {
        foreach (var label in (ReadOnlySpan<UICurrency>)[txtIdCard, txtChip, txtCash, txtPassiveStatPoint])
            label.Object.Active = (shown ?? usual).Contains(label.costType);
    }

    void Update(bool force)
    {
        idCard.Update(force);
        chip.Update(force);
        cash.Update(force);
        passiveStatPoint.Update(force);
    }
}

/// One amount that rolls.
public sealed class UILayerMainCurrency
{
    /// Part of the way that it goes each frame.
    const double Pace = 0.18;

    public UICurrency? label;
    public long currentValue;
    public Func<long>? valueProvider;
    public long kmbtLimit;

    public void Bind(UICurrency? label, Func<long> valueProvider, long kmbtLimit)
    {
        this.label = label;
        this.valueProvider = valueProvider;
        this.kmbtLimit = kmbtLimit;
        currentValue = 0;
        label?.text = "0";
    }

    /// Force: at once.
    public void Update(bool force)
    {
        if (label == null || valueProvider == null) return;
        long target = valueProvider();
        if (target == currentValue) return;
        double step = (target - currentValue) * Pace;
        currentValue = force || Math.Abs(step) < 1 ? target : currentValue + (long)step;
        label.text = TQExtensions.GetKMBTString(currentValue, kmbtLimit);
    }
}
