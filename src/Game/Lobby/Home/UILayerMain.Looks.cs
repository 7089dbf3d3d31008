using Morvale.Utils;
using static UIMainMenuButton;

/// What the home layer shows of the player, and of what is offered to him.
public sealed partial class UILayerMain
{
    /// Seconds before the end of a sale from which on it is counted down.
    const int LastHour = 3600;

    int shownSaleSec = -1;

    public void UpdateEmblem()
    {
        var worn = _owner?.emblems.Current;
        emblemIconContainer.Active = worn != null;
        if (worn != null) emblemIcon.SpriteName = ItemDataManager.Instance.GetItemData(ITEM_TYPE.EMBLEM, worn.info.id)?.iconResource;
    }

    public void UpdateNickname() => txtNickname.Value = _owner?.nickname ?? "";

    public void UpdateMaintenance()
    {
        if (currentView is ButtonId.HOME or ButtonId.BATTLE) maintenanceView.Show(_owner?.maintenance);
        else maintenanceView.Hide();
    }

    public void UpdateProductShortcuts()
    {
        foreach (var button in Object.All<UIProductShortcutButton>(inactiveToo: true)) button.Draw();
        shortcutStarter?.Redraw();
        shortcutMore?.Redraw();
    }

    public void OnEquippedGear(TQPlayerGear gear)
    {
        if (gear.gearType == GEAR_TYPE.EMBLEM) UpdateEmblem();
    }

    public void OnChangedCost(TQCostType type, string? value) => MarkWhatCanGrow();

    /// It is to be seen, also by who has just come; only a visit takes the mark off.
    public void MarkWhatCanGrow()
    {
        if (_owner is not { } player) return;
        player.mainSceneEvent.requiredVisitCharacterList |= player.characters.HasLevelUpAble();
        player.mainSceneEvent.requiredVisitMenuLab |= player.passiveStats.HasUpgradableStat(TQCostType.PassiveStatPoint);
    }

    void UpdateEventShop()
    {
        if (currentView != ButtonId.HOME || btnEventShop == null || _owner is not { } player) return;
        int left = int.MaxValue;
        bool isOnSale = false;
        foreach (var product in player.shopProducts.GetProducts().Values)
        {
            if (!IsOnSale(product)) continue;
            isOnSale = true;
            left = Math.Min(left, product.FlashValidRemainTimeSec);
        }
        btnEventShop.Active = isOnSale;
        bool isCounting = isOnSale && left is > 0 and < LastHour;
        btnEventShopTimer.Object.Active = isCounting;
        btnEventShopWord?.Active = !isCounting;
        if (!isCounting || left == shownSaleSec) return;
        shownSaleSec = left;
        btnEventShopTimer.Value = MVDateUtil.RemainHourMinSecTime(left, useChar: false, wideStyle: false);
    }

    static bool IsOnSale(TQPlayerShopProduct product) => product is { IsFlashSaleProduct: true, IsBuyAvailible: true };
}
