using Morvale.ObjectPooling;
using TQ.Purchase;
using ZP.Game.Common;

// The smallest stand-ins for classes that are not built yet. Each goes when its own file comes.

/// A heading and lines below it.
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

public abstract class UIShopRow : Component
{
    public enum Type { TITLE = 1, PRODUCTS = 2 }
}

public class UIShopRowTitle : UIShopRow
{
    public virtual void Draw(ShopData data) { }
}

public class UIShopRowProducts : UIShopRow
{
    public virtual void Draw(List<UIShopProductData> products, Action? onBuyComplete) { }
}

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

public abstract class UILayer : Component
{
    protected TQPlayer? _owner => App.Only<TQRootV2>()?.player;
    public virtual void SetActive(bool value) => Object.Active = value;
    public virtual bool OnBackKey() => false;
    public bool GetActive() => Object.Active;
}

public class PopupBuyProduct : UnbuiltPopup { public void Show(PaymentType paymentType, int productId, Action? onConfirm, Action<PaymentType, int>? onInfo, Func<bool>? validator) { } }

public class PopupChallengeCardBoxShop : UnbuiltPopup { public void Show(Action? onClose) { } }

public class PopupCharacterDetail : UnbuiltPopup
{
    public enum Mode { OWNED = 1, BUY = 2, RECOMMEND = 3 }
    public void Show(Mode mode, int characterId, int level, Func<bool, bool>? onConfirm, Action? onCancel) { }
}

public abstract class PooledStandIn : Component, IMVGameObjectPoolable
{
    public virtual void OnCreated() { }
    public virtual void OnPop() { }
    public virtual void OnPush() { }
    public virtual void OnDispose() { }
}

public abstract class UIShopProduct : PooledStandIn { public abstract ShopProductData.DisplayType displayType { get; } }

public class PopupWalletNftDetail : UnbuiltPopup { public void Show(WalletNftData info) { } }

public class PopupCardDetail : UnbuiltPopup
{
    public enum ViewMode { INFO = 1, MANAGE = 2 }

    public void Show(ViewMode viewMode, SkillCardData cardInfo, int level) { }
}

public class UIBattlePlayerIcon : Component
{
    public virtual void Draw(int characterId, int level, int emblemId, string nickname) { }
}
