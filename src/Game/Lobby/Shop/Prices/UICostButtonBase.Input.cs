using ZP.Game.Common;

/// How a price answers the pointer, and how it looks then.
public abstract partial class UICostButtonBase
{
    public void SetNormalColors() => Paint(colorNormalBg, colorNormalIcon,
        Player is { isNull: false } player && !player.HasCost(costType, costTypeValue, amount) ? colorRequiredLabel : colorNormalLabel);

    public void SetPressColors() => Paint(colorPressedBg, colorPressedIcon, colorPressedLabel);

    public void SetButtonLabelColors() => SetNormalColors();

    protected override void Clicked(Touch touch)
    {
        if (onClick.BoundCount == 0 || longTouchDelegator is { tickCounter: > 0 }) return;
        if (costType == TQCostType.Ad && RemainAdSec > 0)
        {
            Refuse();
            return;
        }
        if (active && !preventDefaultClick && Player is { } player && !player.HasCost(costType, costTypeValue, amount))
        {
            if (!RedirectShop()) Refuse();
            return;
        }
        onClick.Raise(active);
    }

    protected override void Pressed(Touch touch)
    {
        if (onClick.BoundCount == 0) return;
        SetPressColors();
        longTouchDelegator?.Play();
        inputState = new(isDown: true, isBeginDrag: false);
    }

    protected override void Released(Touch touch)
    {
        if (onClick.BoundCount == 0) return;
        Release();
        SetNormalColors();
    }

    protected override void Exited(Touch touch)
    {
        if (longTouchDelegator is not { isRunning: true }) return;
        Release();
        SetNormalColors();
    }

    // It takes drags, so that a list does not scroll under a price that is held.
    protected override void DragStarted(Touch touch) => inputState.isBeginDrag = true;
    protected override void Dragged(Touch touch) { }
    protected override void DragEnded(Touch touch) => inputState.isBeginDrag = false;

    /// Where the player gets what is missing. False: nowhere.
    bool RedirectShop()
    {
        if (redirectShop && TQUIUtils.RedirectShop(costType, costTypeValue, showNotEnoughMessage: true))
        {
            onRedirected.Raise();
            return true;
        }
        if (!redirectShortcut || ShopRedirectDataManager.Instance.GetShortcutProduct(costType, costTypeValue) is not { } product) return false;
        PopupManager.Instance.OpenPopup<PopupBuyProduct>().Show(product.PaymentType, product.ProductId, SetNormalColors);
        return true;
    }

    void Refuse() => ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, costType.GetNotEnoughMessage(costTypeValue));

    void Release()
    {
        longTouchDelegator?.Stop();
        inputState = default;
    }

    void OnChangedCost(TQCostType type, string? typeValue)
    {
        if (type == costType && (typeValue == null || typeValue == $"{costTypeValue}")) Recolour();
    }

    void Recolour()
    {
        if (inputState.isDown) SetPressColors();
        else SetNormalColors();
    }

    void Paint(Colour back, Colour icon, Colour label)
    {
        bg?.Colour = back;
        costIcon.color = icon;
        costValue.Colour = label;
    }
}
