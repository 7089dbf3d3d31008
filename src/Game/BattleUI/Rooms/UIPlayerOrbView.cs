using Morvale.ObjectPooling;
using Morvale.SpriteRenderer;
using ZP.Inspector;

/// What a side collected before it went to bed, in as many places as it has.
public sealed class UIPlayerOrbView : Component
{
    const int Ahead = 3;

    public SceneObject itemContainer;
    public UIPlayerOrbItem sampleItem;
    public Text? txtNoItems;

    /// Empty places are seen too.
    public bool fixedSize = true;

    MVGameObjectPoolRetriver<MVGameObjectPool>? itemPool;

    /// With the effect, those flash that were not there the last time.
    public void Draw(IUIPlayerOrbView? player, bool withEffect)
    {
        itemPool ??= new(new(sampleItem.Object, Ahead, Object));
        int known = 0;
        foreach (var item in itemPool.activeItems) known += item.Get<UIPlayerOrbItem>().data != null ? 1 : 0;
        itemPool.Retrive();
        if (player == null) return;
        int places = player.GetMaxOrbSlotCount();
        Object.Active = places > 0;
        if (places <= 0) return;
        var orbs = player.GetOrbList();
        for (int i = 0; i < places; i++)
        {
            var item = itemPool.Pop();
            item.MoveUnder(itemContainer, keepWorldPlace: false);
            item.Get<UIPlayerOrbItem>().Draw(i < orbs.Count ? orbs[i] : null, withEffect && i >= known);
            item.Active = i < orbs.Count || fixedSize;
        }
        txtNoItems?.Object.Active = orbs.Count == 0;
        txtNoItems?.Value = "MULTI_ORB_LIST_NOTHING".GetML();
    }
}

/// One place.
public sealed class UIPlayerOrbItem : Component
{
    const string LABEL_FORMAT = "{H5}{P:0}{/H}  {P:1}";

    public UIOrbIcon icon;
    public Text? txtLabel;

    public OrbData? data { get; private set; }

    public void Draw(OrbData? orb, bool withEffect)
    {
        data = orb;
        icon.Draw(orb, withEffect);
        txtLabel?.Enabled = orb != null;
        if (orb != null) txtLabel?.Value = LABEL_FORMAT.GetReplaceML(orb.GetName(), orb.GetDescription());
    }

    public void OnTooltip()
    {
        if (data != null) icon.OnTooltip();
        else ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "MULTI_ORB_LIST_NOTHING".GetML() + "\n" + "MULTI_ORB_BATTLE_COMMENT01".GetML());
    }
}

/// An orb on the ground of its rarity.
public sealed class UIOrbIcon : Component
{
    /// Seconds.
    const float FlashDelay = 0.1f, FlashTime = 0.25f, TipTime = 2;

    [Saved]
    public sealed class RaritySprites : VisibleDictionary<OrbRarity, Sprite>;

    public Picture iconBg, brightness;
    public MVSpriteAtlasImageRenderer icon;
    public Sprite? backgroundDefaultSprite;
    public RaritySprites backgroundSprites = [];

    public OrbData? data { get; private set; }

    public void Draw(OrbData? orb, bool withEffect)
    {
        data = orb;
        iconBg.Enabled = icon.visible = orb != null;
        App.Tweens.StopAll(brightness);
        brightness.Enabled = false;
        if (orb == null) return;
        iconBg.Sprite = backgroundSprites.GetValueOrDefault(orb.orbColor) ?? backgroundDefaultSprite;
        icon.SpriteName = orb.uiResourceName;
        if (withEffect) PlayBrightness();
    }

    public void PlayBrightness()
    {
        App.Tweens.StopAll(brightness);
        (brightness.Enabled, brightness.Colour) = (true, Colour.White);
        App.Tweens.Colour(brightness, Colour.White with { A = 0 }, FlashTime).After(FlashDelay).Then(() => brightness.Enabled = false);
    }

    public void OnTooltip()
    {
        if (data != null) TQTooltipManager.Instance.Show(iconBg.Object, data.GetName(), data.GetDescription(), TipTime, true);
    }
}
