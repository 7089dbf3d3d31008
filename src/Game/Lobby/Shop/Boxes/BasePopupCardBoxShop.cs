using Morvale.UI;
using ZP.Game.Common;

/// Boxes of cards on shelves, and above them what the player can pay with.
public abstract class BasePopupCardBoxShop : PopupItem
{
    public UICurrency sampleCurrency;
    public SceneObject currencyContainer;
    public MVList list;

    /// Each shelf is built of three pieces: one behind all boxes, the board, and one in front. The samples are copied.
    public SceneObject frameSampleBack, frameBack, frameSamplePlate, framePlate, frameSampleFront, frameFront;

    /// Shelves above the first row, for when the list is pulled down.
    public int offsetCounter = 2;

    [NotSaved] public bool HasEventBox;

    /// Shelves in each layer, without those above the first row.
    [NotSaved] public int addedFrameCount;

    readonly List<UICurrency> currencyList = [];
    Action? onClose;
    UIPopupCardBoxItemFrame? firstPlateFrame;

    protected abstract int[] SHOP_IDS { get; }

    public override void Init()
    {
        if (currencyList.Count > 0) return;
        foreach (var (type, value) in FindCurrencies())
        {
            var currency = currencyList.Count == 0 ? sampleCurrency : sampleCurrency.Object.Clone(currencyContainer).Get<UICurrency>();
            currency.DrawWithCostInfo(type, value);
            currencyList.Add(currency);
        }
        sampleCurrency.Object.Active = currencyList.Count > 0;
        // The shelves scroll with the boxes.
        foreach (var (sample, layer) in Layers())
        {
            layer.MoveUnder(list.contentTransform.Object);
            sample.Active = false;
            var box = layer.Box!;
            box.Pad = box.Pad with { Top = -offsetCounter * (int)sample.Box!.MinHeight };
            for (int i = 0; i < offsetCounter; i++) AddFrame(sample, layer).Index = i;
        }
    }

    public override void Dispose()
    {
        onClose?.Invoke();
        onClose = null;
    }

    public virtual void Show(Action? onClose)
    {
        this.onClose = onClose;
        Draw(positionKeep: false);
    }

    /// The list moved: rows that came with it must not cover the shelves' front.
    public void OnScroll() => frameFront.Index = int.MaxValue;

    /// One object for each row.
    protected abstract List<object> CreateShopItems(Action onBuyComplete);

    protected static List<UIShopProductData> PlacesOf(int shopId, int rowNo, IEnumerable<int> productNos) => [.. productNos.Select(no => new UIShopProductData(shopId, rowNo, no))];

    /// Each thing of the inventory that pays for something here, once.
    IEnumerable<(TQCostType Type, int Value)> FindCurrencies() => SHOP_IDS
        .SelectMany(shop => ShopProductDataManager.Instance.FindObjects(shop)?.Values.SelectMany(row => row.Values) ?? [])
        .Where(place => place.paymentType == PaymentType.Cost)
        .Select(place => ProductCostDataManager.Instance.FindObject(place.productId).GetCost())
        .Where(cost => cost.type == TQCostType.Inventory).Select(cost => (cost.type, cost.typeValue)).Distinct();

    void Draw(bool positionKeep)
    {
        foreach (var currency in currencyList) currency.SyncCostValue();
        var rows = CreateShopItems(() => Draw(positionKeep: true));
        if (positionKeep) list.SetDataWithPositionKeep(rows);
        else list.SetData(rows);
        AddFrames(rows.Count + offsetCounter - addedFrameCount);
        foreach (var (_, layer) in Layers()) layer.Active = true; // the list hides what it did not put there
        OnScroll();
    }

    void AddFrames(int extra)
    {
        for (int i = 0; i < extra; i++)
            foreach (var (sample, layer) in Layers())
            {
                var frame = AddFrame(sample, layer);
                if (layer == framePlate && i == 1) firstPlateFrame ??= frame.Own<UIPopupCardBoxItemFrame>();
            }
        if (extra > 0) addedFrameCount += extra;
        firstPlateFrame?.SetColor(HasEventBox);
    }

    (SceneObject Sample, SceneObject Layer)[] Layers() => [(frameSampleBack, frameBack), (frameSamplePlate, framePlate), (frameSampleFront, frameFront)];

    static SceneObject AddFrame(SceneObject sample, SceneObject layer)
    {
        var frame = sample.Clone(layer);
        frame.Active = true;
        return frame;
    }
}

/// A piece of a shelf. No two hang quite alike.
public sealed class UIPopupCardBoxItemFrame : Component
{
    /// Units by which its arms may be off.
    public float offsetX = 8, offsetY = 50;

    public SceneObject[] arms = [];
    public Picture? plateImage;
    public Colour normalColor = Colour.White, eventColor = Colour.White;

    protected override void Created()
    {
        foreach (var arm in arms) arm.Position += new Vector3(Off(offsetX), Off(offsetY), 0);
    }

    public void SetColor(bool isEvent) => plateImage?.Colour = isEvent ? eventColor : normalColor;

    static float Off(float most) => (Random.Shared.NextSingle() * 2 - 1) * most;
}
