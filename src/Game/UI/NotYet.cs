using Morvale.ObjectPooling;

// Stand-ins for classes of other screens that are not built yet. Each goes when its own file comes.

public static partial class TQUIUtils
{
    public static void ShowCostTooltip(SceneObject rectTransform, TQCostType costType, int costTypeValue) { }
    public static void ShowItemTooltip(SceneObject rectTransform, ItemData itemData) { }
    public static bool HasRedirectLink(TQCostType costType, int costTypeValue) => false;
    public static bool RedirectShop(TQCostType costType, int costTypeValue, bool showNotEnoughMessage) => false;
}

public class UISkillCard : Component
{
    public Morvale.SpriteRenderer.MVSpriteAtlasImageRenderer bg, icon;

    public void Draw(SkillCardData card)
    {
        bg.Object.Active = icon.Object.Active = true;
        (bg.SpriteName, icon.SpriteName) = (card.resourceBg, card.resourceIcon);
    }

    public void Clear() => bg.Object.Active = icon.Object.Active = false;
    public void ShowDimd() { }
    public void HideDimd() { }
}

public class UIPlayerCharacterItem : Component;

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

public class UIShopRowTitle : UIShopRow { public override Type type => Type.TITLE; }

public class UIShopRowProducts : UIShopRow { public override Type type => Type.PRODUCTS; }

public abstract class UIShopProduct : PooledStandIn { public abstract ShopProductData.DisplayType displayType { get; } }
