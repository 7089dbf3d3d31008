using Morvale.ObjectPooling;
using TQ.Player;
using TQ.Purchase;
using ZP.Game.Common;

// The smallest stand-ins for classes that are not built yet. Each goes when its own file comes.

public class UILayerMultiReady : UILayer
{
    public virtual void Init(bool ignoreShowHelp) { }
}

public class UILayerMainContentShopV2 : TQMainContent
{
    public void SetShop(TQCostType type, int value) { }
    public void SetShopByProduct(ITQProduct product) { }
}

public class UIMaintenanceView : Component
{
    public void Show(TQPlayerMaintenance? maintenance) => Object.Active = maintenance is { IsNull: false };
    public void Hide() => Object.Active = false;
}

public class UIProductShortcutButton : Component
{
    public string gameContantKey = "";
    public bool isRecommendable, isHidden;

    public static bool ParseGameConstantKey(string key, out PaymentType paymentType, out int productId)
    {
        (paymentType, productId) = (default, -1);
        return false;
    }

    public void Draw() => Object.Active = false;
    public bool IsAvailable() => false;
    public bool IsRecommendable() => isRecommendable;
    public void ShowProductPopup() { }
}

public abstract class NotYet : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}

public class PopupAnnouncement : NotYet { public void Show() { } }

public class PopupBuyProduct : NotYet
{
    public void Show(PaymentType paymentType, int productId, Action? onConfirm = null, Action<PaymentType, int>? onInfo = null, Func<bool>? validator = null) { }
    public void Show(ShopProductData shopProduct, Action? onConfirm = null, Action<PaymentType, int>? onInfo = null, Func<bool>? validator = null) { }
}

public class PopupCardBoxShop : NotYet { public void Show(Action? onClose) { } }

public class PopupConfigure : NotYet { public void Show() { } }

public class PopupEventShop : NotYet { public void Show(Action? onClose) { } }

public class PopupLoginReward : NotYet { public void Show(bool markingViewedPopup, Action? onClose) { } }

public class PopupMailBox : NotYet { public void Show() { } }

public class PopupMission : NotYet { public void Show() { } }

public class PopupMyInfo : NotYet { public void Show(Action? onChangedNickname) { } }

public class PopupRecommendProduct : NotYet { public void Show(PaymentType paymentType, int productId, string comment) { } }

public class PopupRouletteByProduct : NotYet { public void Show(bool markingViewedPopup) { } }

public class PopupTodaySpecial : NotYet { public void Show(Action? onConfirm) { } }

public class PopupWallet : NotYet { public void Show() { } }

public class UISectionViewData(string? title, IEnumerable<string>? message)
{
    public string title = title ?? "";
    public List<string>? message = message == null ? null : [.. message];
}

public class UISectionView : Component
{
    public SceneObject header;
    public Text title, bodySample;

    public virtual void Draw(UISectionViewData data)
    {
        header.Active = data.title != "";
        title.Value = data.title;
        bodySample.Value = string.Join("\n", data.message ?? []);
    }
}

public class UIShopProductData(int shopId, int rowNo, int productNo) : IComparable<UIShopProductData>
{
    public ShopProductData shopProduct = ShopProductDataManager.Instance.FindObject(shopId, rowNo, productNo);
    public int CompareTo(UIShopProductData? other) => shopProduct.productNo.CompareTo(other?.shopProduct.productNo ?? 0);
}

public abstract class PooledStandIn : Component, IMVGameObjectPoolable
{
    public virtual void OnCreated() { }
    public virtual void OnPop() { }
    public virtual void OnPush() { }
    public virtual void OnDispose() { }
}

public abstract class UIShopRow : PooledStandIn
{
    public enum Type { UNDEFINED = 0, TITLE = 1, PRODUCTS = 2 }

    public abstract Type type { get; }
}

public class UIShopRowTitle : UIShopRow
{
    public override Type type => Type.TITLE;
    public void Draw(ShopData data) { }
}

public class UIShopRowProducts : UIShopRow
{
    public override Type type => Type.PRODUCTS;
    public void Draw(List<UIShopProductData> products, Action? onBuyComplete) { }
}

public abstract class UIShopProduct : PooledStandIn { public abstract ShopProductData.DisplayType displayType { get; } }

public class UIEmblemData(EmblemData info, TQPlayer? player)
{
    public EmblemData info = info;
    public TQPlayer? player = player;
}

public abstract class UnbuiltPopup : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}

public class PopupRandomBoxProb : UnbuiltPopup { public void Show(int itemId) { } }

public class PopupCardBoxProb : UnbuiltPopup { public void Show(int boxItemId) { } }

public class PopupEmblemDetail : UnbuiltPopup { public void Show(UIEmblemData data, Action? onChanged) { } }

public class PopupWalletNftDetail : UnbuiltPopup { public void Show(WalletNftData info) { } }

public class PopupChallengeCardBoxShop : UnbuiltPopup { public void Show(Action? onClose) { } }
