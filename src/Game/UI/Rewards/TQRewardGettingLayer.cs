using Morvale.Templates;
using ZP.Game.Common;
using ZP.Inspector;

/// Presents what the player has just got: as icons, or as cards out of a box. At a touch all of it flies to where it is counted.
public sealed partial class TQRewardGettingLayer : MonoSingleton<TQRewardGettingLayer>, IRewardGettingLayer
{
    public enum Style { ICON = 0, CARD = 1 }

    /// Covers the screen; while it is there, the overlay counts as shown.
    public SceneObject cover;

    /// Seen as soon as a touch takes everything.
    public SceneObject rewardViewComment;

    /// Behind everything: golden, until a card with a light of its own is turned over.
    public Picture[] lights = [];

    /// Shows a box that opens.
    public ClipPlayer thisAnimator;

    public IconEffectConfig iconLayer = new();
    public CardEffectConfig cardLayer = new();

    /// Still growing, and in place.
    readonly List<UIItemIcon> activeIcons = [], hideReadyIcons = [];

    Action? onClose;

    /// Without a touch, as soon as it could be read.
    bool isCollecting;

    /// For cards that make players happy.
    int happyPoint;

    /// Something is shown, or still flies.
    public bool IsGiving => cover.Active || activeItems.Count > 0;

    protected override void OnAwake()
    {
        Hide();
        cardLayer.boxParent.Active = false;
    }

    public void Show(List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment) => Show(Style.ICON, rewards, onClose, useTreatment);

    public void Collect(List<EntityItemActionResult>? rewards, Action? onClose)
    {
        Show(rewards, onClose, useTreatment: true);
        isCollecting = cover.Active && this.onClose == onClose; // where there was nothing to see, the caller has gone on to something else
    }

    /// Until all of it is there, nothing can be chosen by keys: they hurry as a touch does.
    protected override void Frame()
    {
        if (cover.Active && !rewardViewComment.Active && (App.Keys.IsPressed(Key.Enter) || App.Keys.IsPressed(Key.Space) || App.Keys.IsPressed(Key.PadA))) OnTouchBackground();
    }

    /// UseTreatment: the balances on the screen fall back to what they were, and rise as the things land. The list is put in order.
    public void Show(Style style, List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment)
    {
        this.onClose = onClose;
        (happyPoint, isCollecting) = (0, false);
        if (rewards != null) SortRewards(rewards);
        // Cards come out of their box face down, whatever they are; of all else only what players may see.
        var shown = rewards?.FindAll(reward => Find(reward.itemId) is { } item && (style == Style.CARD || !item.isHidden));
        if (shown is not { Count: > 0 })
        {
            Close();
            return;
        }
        if (useTreatment)
            foreach (var reward in shown) TreatmentPre(reward.itemId, reward.amount);
        cover.Active = true;
        App.Focus.Open(cover);
        Shine(Colour.FromHex("FFE788"));
        rewardViewComment.Active = false;
        cardLayer.boxParent.Active = false; // that of before
        if (style == Style.CARD) StartCards(shown); else StartIcons(shown);
    }

    /// Cards of a box come out of it. The balances always fall first.
    public void Show(int byRewardId, List<EntityItemActionResult>? rewards, Action? onClose, bool useTreatment)
    {
        bool isBox = RewardDataManager.Instance.ContainItemData(byRewardId, ITEM_TYPE.SKILL_CARD_BOX, out var box);
        Show(isBox ? Style.CARD : Style.ICON, rewards, onClose, useTreatment: true);
        if (isBox && cardLayer.boxOpenConfigures.TryGetValue(box!.iconResource, out var look)) Wear(look);
    }

    /// A touch anywhere.
    public void OnTouchBackground()
    {
        if (cardEffectReadyQueue.Count >= 2) currentCardLayerSpeed = cardLayer.skipSpeed;
        if (!rewardViewComment.Active && !(isCollecting && activeIcons.Count == 0)) return;
        var whenLanded = onClose;
        onClose = null;
        foreach (var icon in hideReadyIcons.ToArray())
        {
            TweenIcon(icon, whenLanded);
            whenLanded = null;
        }
        hideReadyIcons.Clear();
        Hide();
    }

    public bool OnBackKey()
    {
        if (!cover.Active) return false;
        OnTouchBackground();
        return true;
    }

    /// What already flies goes on.
    public void Hide()
    {
        cover.Active = rewardViewComment.Active = isCollecting = false;
        App.Tweens.StopAll(hideReadyIcons);
        (thisAnimator.Enabled, thisAnimator.Speed) = (false, 0);
        if (happyPoint > 0) TQRootV2.Instance.player.ReviewTracker.AddPoint(happyPoint);
        happyPoint = 0;
    }

    void Shine(Colour colour)
    {
        foreach (var light in lights) light.Colour = colour with { A = light.Colour.A };
    }

    /// There is nothing to show.
    void Close()
    {
        var done = onClose;
        onClose = null;
        done?.Invoke();
    }

    static ItemData? Find(int itemId) => ItemDataManager.Instance.ContainsObject(itemId) ? ItemDataManager.Instance.FindObject(itemId) : null;

    [Saved]
    public sealed class IconEffectConfig
    {
        public SceneObject iconContainer;
        public UIItemIconDisplayOption? iconDisplayLabelOption;

        /// How much larger icons appear, and the seconds in which they shrink to their size.
        public float startScale = 2.5f, scaleOneDuration = 0.15f;

        /// Of the grid that they stand in: its cells in units, and how many a line has.
        public Vector2 cell = new(100, 100);
        public int perRowMax = 4;
    }
}
