using Morvale.ObjectPooling;
using Morvale.Utils;

/// All that the player can pay with, until somebody touches beside it.
public sealed class UIInventoryPanel : Component
{
    const int MadeAhead = 5;

    static readonly TQCostType[] balances =
        [TQCostType.Cash, TQCostType.Stamina, TQCostType.MultiStamina, TQCostType.ChallengeStamina, TQCostType.Chip, TQCostType.PassiveStatPoint];

    public SceneObject itemContainer;
    public UIInventoryPanelItem itemSample;

    MVGameObjectPoolRetriver<MVGameObjectPool<UIInventoryPanelItem>>? pool;
    bool isShown, triggerRedraw;
    long shownAt;

    static TQPlayer Player => TQRootV2.Instance.player;

    protected override void Created()
    {
        if (!isShown) Object.Active = false;
    }

    protected override void Shown() => shownAt = App.Clock.Frames;

    /// The tap that opens it may have begun in the same frame.
    protected override void Frame()
    {
        if (App.Clock.Frames != shownAt && MVTransformUtil.IsTouchedOutside(Object)) Hide();
        else if (triggerRedraw) Draw();
    }

    protected override void Destroyed()
    {
        if (isShown && App.Only<TQRootV2>() is { } root) root.player.onChangedCost -= OnChangedCost;
    }

    public void Show()
    {
        isShown = true;
        pool ??= new(new(itemSample, MadeAhead, Object));
        Object.Active = true;
        Draw();
        Player.onChangedCost -= OnChangedCost;
        Player.onChangedCost += OnChangedCost;
    }

    /// What was new here has been seen.
    public void Hide()
    {
        if (!isShown) return;
        isShown = false;
        Player.onChangedCost -= OnChangedCost;
        pool?.Retrive();
        Player.Inventory.ClearNewAll();
        Object.Active = false;
    }

    /// However many change in a frame, the next one draws once.
    public void OnChangedCost(TQCostType costType, string? costTypeValue) => triggerRedraw = true;

    void Draw()
    {
        triggerRedraw = false;
        pool!.Retrive();
        foreach (var type in balances) Add(new(type, -1, Player.GetCost(type, -1)));
        foreach (var item in Player.Inventory.GetAllItems())
            if (item is { itemInfo.isHidden: false } && Player.GetCost(TQCostType.Inventory, item.key) is > 0 and var count) Add(new(TQCostType.Inventory, item.key, count));
        Object.Box?.RebuildNow();
    }

    void Add(TQCost cost)
    {
        var cell = pool!.Pop();
        cell.MoveUnder(itemContainer);
        cell.Get<UIInventoryPanelItem>().Draw(cost);
    }
}
