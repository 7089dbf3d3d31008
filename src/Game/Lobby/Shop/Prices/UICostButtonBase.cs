using Morvale.Utils;
using TQ.Purchase;
using ZP.Game.Common;

/// A price that can be pressed. It sees to it that the player can pay, and only then tells whoever waits for the press.
public abstract partial class UICostButtonBase : Component
{
    public Picture? bg;
    public UICostIcon costIcon;
    public Text costValue;

    /// Seen where an advertisement is the price; the second one where a pass spares the player from it.
    public SceneObject? adComment, adSkipedTip;

    /// Seen while the button is off.
    public SceneObject dimd;

    public Colour colorNormalIcon = Colour.White;
    public Colour colorNormalLabel = new(51 / 255f, 53 / 255f, 49 / 255f);
    public Colour colorNormalBg = Colour.White;

    /// Of a price that the player cannot pay.
    public Colour colorRequiredLabel = new(166 / 255f, 0, 0);

    public Colour colorPressedIcon = new(128 / 255f, 128 / 255f, 128 / 255f);
    public Colour colorPressedLabel = new(21 / 255f, 22 / 255f, 20 / 255f);
    public Colour colorPressedBg = new(128 / 255f, 128 / 255f, 128 / 255f);

    /// Told whether the button is on. Without a listener in the file it hears nothing at all.
    public Event<bool> onClick = new();

    /// The player may press it without being able to pay.
    public bool preventDefaultClick;

    /// What a player who lacks something is led to: the shop first, then the product that brings it.
    public bool redirectShop, redirectShortcut;

    public Event onRedirected = new();

    /// Whoever owns the button may let a long press repeat something.
    [NotSaved] public UILongTouchDelegator? longTouchDelegator;

    /// As last drawn.
    [NotSaved] public string defaultCostValueText = "";

    protected InputState inputState;

    string limitSuffix = "";
    ProductInappData? priceUpdateProduct;
    int shownAdSec;
    TQPlayer? heard;

    protected record struct InputState(bool isDown, bool isBeginDrag);

    public TQCostType costType { get; set; }
    public int costTypeValue { get; set; } = -1;
    public long amount { get; set; }

    /// On. Each drawing switches it on again.
    public bool active { get => !dimd.Active; set => dimd.Active = !value; }

    /// Until the next advertisement of this key.
    public int RemainAdSec => Player is not { } player || player.PassInfos.hasSkipAdPass ? 0
        : (int)(Root.constManager.GetFloat("AD_REWARDED_VIEW_TERM_SEC", 0)
            - (Morvale.Net.MVServerTimeManager.Instance.ServerTimeSec - Root.GetRewardedAdViewRecentTimestampSec(costTypeValue)));

    static TQRootV2 Root => TQRootV2.Instance;

    TQPlayer? Player => App.Only<TQRootV2>()?.player;

    /// Where keys begin in a question with this price: at its no, unless the yes is free or paid with a key for just that.
    /// Whoever presses Enter again and again has chosen nothing.
    public void GiveWayTo(Button no)
    {
        no.IsMain = costType is not (TQCostType.Free or TQCostType.Ad or TQCostType.Inventory);
        Object.Get<Button>().IsMain = !no.IsMain;
    }

    protected override void Created() => SetNormalColors();

    protected override void Shown()
    {
        heard = Player;
        heard?.onChangedCost += OnChangedCost;
        Release();
    }

    protected override void Hidden()
    {
        heard?.onChangedCost -= OnChangedCost;
        heard = null;
        Release();
    }

    protected override void Frame()
    {
        if (priceUpdateProduct != null) TryPrice();
        else longTouchDelegator?.Update();
        if (costType != TQCostType.Ad) return;
        int left = Math.Max(0, RemainAdSec);
        if (left == shownAdSec) return;
        shownAdSec = left;
        costValue.Value = left > 0 ? MVDateUtil.RemainMinTime(left, wideStyle: false) : defaultCostValueText;
    }

    public virtual void _Draw(TQCostType costType, int costTypeValue, long amount, Func<string, string>? labelFunction)
    {
        (priceUpdateProduct, shownAdSec) = (null, 0);
        this.costType = costType;
        this.costTypeValue = costTypeValue;
        this.amount = amount;
        dimd.Active = false;
        Recolour();
        Object.Active = costType != TQCostType.None || labelFunction != null;
        if (!Object.Active) return;
        var shown = amount == 0 ? TQCostType.Free : costType;
        costIcon.Draw(shown, costTypeValue);
        string label = shown switch
        {
            TQCostType.Ad => "",
            TQCostType.Free => "COM_FREE".GetML(),
            _ => amount <= 0 ? "" : $"{amount}"
        };
        costValue.Value = defaultCostValueText = (labelFunction ?? DefaultLabelFunction)(label);
        adComment?.Active = shown == TQCostType.Ad;
        adSkipedTip?.Active = shown == TQCostType.Ad && Player?.PassInfos.hasSkipAdPass == true;
    }

    public void Clear() => _Draw(TQCostType.None, -1, -1, null);

    protected static string DefaultLabelFunction(string label) => label;

    /// A limit above 1 stands below the price.
    protected void DrawProduct(ITQProduct product, bool appendLimitCountLabel)
    {
        limitSuffix = appendLimitCountLabel && Player?.ShopProducts.GetProduct(product.PaymentType, product.ProductId) is { isLimitedCount: true, maxCount: > 1 } state
            ? $"{state.currentCount}/{state.maxCount}" : "";
        if (product is ProductCostData paid)
        {
            var cost = paid.GetCost();
            _Draw(cost.type, cost.typeValue, cost.amount, limitSuffix == "" ? null : label => label == "" ? limitSuffix : WithLimit(label));
        }
        else if (product is ProductInappData inapp)
        {
            _Draw(TQCostType.None, -1, 0, static _ => "COM72".GetML());
            priceUpdateProduct = inapp;
            TryPrice();
        }
    }

    string WithLimit(string label) => limitSuffix == "" ? label : $"{label}\n({limitSuffix})";

    /// As soon as a store knows what the product costs.
    void TryPrice()
    {
        if (priceUpdateProduct is not { storeProduct: not null } product) return;
        _Draw(TQCostType.None, -1, 0, _ => WithLimit(product.priceLabel));
    }
}
