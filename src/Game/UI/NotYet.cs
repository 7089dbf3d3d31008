using Morvale.ObjectPooling;
using ZP.Game.Common;

// Widgets of other screens that are not built yet. Each class goes when its own file comes.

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

public class PopupCardDetail : UnbuiltPopup
{
    public enum ViewMode { INFO = 1, MANAGE = 2 }

    public void Show(ViewMode viewMode, SkillCardData cardInfo, int level) { }
}

public class UIBattlePlayerIcon : Component
{
    public Morvale.SpriteRenderer.MVSpriteAtlasImageRenderer unitImage, emblemImage;
    public Text txtLv, txtNickname;

    public void Draw(int characterId, int level, int emblemId, string nickname)
    {
        unitImage.SpriteName = CharacterDataManager.Instance.FindObject(characterId).thumbName;
        emblemImage.ShowEmblem(emblemId);
        (txtLv.Value, txtNickname.Value) = ($"Lv.{level}", nickname);
    }
}

public class PopupBuyProduct : UnbuiltPopup
{
    public void Show(PaymentType paymentType, int productId, Action? onConfirm = null, Action<PaymentType, int>? onInfo = null, Func<bool>? validator = null) { }
    public void Show(ShopProductData shopProduct, Action? onConfirm = null, Action<PaymentType, int>? onInfo = null, Func<bool>? validator = null) { }
}

public abstract class UILayer : Component
{
    protected TQPlayer? _owner => App.Only<TQRootV2>()?.player;
    public virtual void SetActive(bool value) => Object.Active = value;
    public virtual bool OnBackKey() => false;
    public bool GetActive() => Object.Active;
}

public class PopupChallengeCardBoxShop : UnbuiltPopup { public void Show(Action? onClose) { } }
public class PopupCharacterDetail : UnbuiltPopup
{
    public enum Mode { OWNED = 1, BUY = 2, RECOMMEND = 3 }
    public void Show(Mode mode, int characterId, int level, Func<bool, bool>? onConfirm, Action? onCancel) { }
}
