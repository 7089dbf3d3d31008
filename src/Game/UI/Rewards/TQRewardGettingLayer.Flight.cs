using Morvale.Utils;
using ZP.Game.Common;

/// How things fly to where they are counted. Money bursts into pieces first.
public sealed partial class TQRewardGettingLayer
{
    const int MostPieces = 10;

    /// How large pieces are after they burst, and where they land, against the icon that they come from.
    const float PieceScale = 0.6f, LandingScale = 0.1f;

    /// Seconds that a piece waits after its burst. The last one waits longest.
    public float idleDelaySecMin = 0.1f, idleDelaySecMax = 0.3f;

    /// Units by which pieces burst apart, and the seconds that the last one takes.
    public float popRange = 200, popDuration = 0.4f;

    /// Seconds by which each icon leaves later than the one before, and of the flight.
    public float returnDelayPerIndex = 0.03f, returnDuration = 0.3f;

    /// Sparks where something lands. They take turns.
    public Particles[] landings = [];

    readonly UIItemIconDisplayOption tweenIconDisplayOption = new()
    {
        displayLabelType = UIItemIconDisplayOption.DisplayLabelType.HIDE, isShowBackground = false
    };

    /// Pieces in the air, and the last one of each icon with what waits for it.
    readonly HashSet<UIItemIcon> activeItems = [];
    readonly Dictionary<UIItemIcon, Action?> lastItems = [];
    int nextLanding;

    /// Lets something new fly from the middle of the overlay.
    public UIItemIcon Add(UIItemIcon.Style iconStyle, int index, ItemData itemData, long amount, ItemTag itemTag, Action? onComplete)
    {
        var icon = TQUIResourceManager.Instance.PopItemIcon(iconStyle);
        icon.Draw(index, itemData, amount, itemTag);
        icon.Object.MoveUnder(Object);
        TweenIcon(icon, onComplete);
        return icon;
    }

    /// Takes over an icon of a screen and lets it fly from where it is.
    public UIItemIcon Add(UIItemIcon itemIcon, Action? onComplete)
    {
        TweenIcon(itemIcon, onComplete);
        return itemIcon;
    }

    static bool IsSplit(ITEM_TYPE type) => type is ITEM_TYPE.CASH_FREE or ITEM_TYPE.CASH_PAID or >= ITEM_TYPE.STAMINA and <= ITEM_TYPE.CHALLENGE_STAMINA_PAID
        or ITEM_TYPE.CHIP or ITEM_TYPE.PASSIVE_STAT_POINT or ITEM_TYPE.INVENTORY;

    void TweenIcon(UIItemIcon icon, Action? onComplete)
    {
        Adopt(icon);
        var (item, amount, index, tag, ignores) = (icon.itemData!, icon.amount, icon.index, icon.itemTag, icon.ignoreTreatment);
        var (place, scale) = (icon.Object.Position, icon.Object.Scale);
        float width = icon.rectTransform.MinWidth;
        var marker = FindMarker(item);
        var target = marker == null ? Vector2.Zero : MVTransformUtil.TransformToLocalPoint(marker, Object, Vector2.Zero);
        bool splits = IsSplit(item.itemType);
        int count = splits ? (int)Math.Clamp(amount, 1, MostPieces) : 1;
        if (splits) TQUIResourceManager.Instance.PushItemIcon(icon);
        for (int i = 0; i < count; i++)
        {
            bool isLast = i == count - 1;
            var piece = icon;
            if (splits)
            {
                piece = TQUIResourceManager.Instance.PopItemIcon(UIItemIcon.Style.Large);
                piece.Object.MoveUnder(Object);
                // As large as what it comes from, whatever the style of that.
                (piece.Object.Position, piece.Object.Scale) = (place, scale * (width / piece.rectTransform.MinWidth));
            }
            piece.Draw(index, item, amount / count + (isLast ? amount % count : 0), splits ? ItemTag.Normal : tag, tweenIconDisplayOption);
            piece.ignoreTreatment = ignores;
            activeItems.Add(piece);
            if (isLast) lastItems.Add(piece, onComplete);
            Fly(piece, target, marker, burst: count > 1, isLast, piece.Object.Scale.X);
        }
        SoundManager.Instance?.PlayUIEffect(UIEffectType.GET_REWARDS, 1);
    }

    void Fly(UIItemIcon piece, Vector2 target, SceneObject? marker, bool burst, bool isLast, float scale)
    {
        var one = piece.Object;
        var flight = App.Tweens.Sequence(one);
        if (burst)
        {
            float time = isLast ? popDuration : Between(0, popDuration);
            flight.Append(App.Tweens.Move(one, one.Position + new Vector3(Between(-popRange, popRange), Between(-popRange, popRange), 0), time).By(Ease.OutCubic));
            flight.Join(App.Tweens.Scale(one, PieceScale * scale, time));
            flight.Wait(isLast ? idleDelaySecMax : Between(idleDelaySecMin, idleDelaySecMax));
        }
        else flight.Wait(returnDelayPerIndex * piece.index * Between(0.75f, 1));
        flight.Append(App.Tweens.Move(one, new(target, 0), returnDuration).By(Ease.InQuad));
        flight.Join(App.Tweens.Scale(one, LandingScale, returnDuration).By(Ease.InCubic));
        flight.Then(() => Land(piece, target, marker));
    }

    void Land(UIItemIcon piece, Vector2 target, SceneObject? marker)
    {
        TreatmentPost(piece);
        activeItems.Remove(piece);
        TQUIResourceManager.Instance.PushItemIcon(piece);
        Answer(target, marker);
        if (lastItems.Remove(piece, out var whenLanded)) whenLanded?.Invoke();
    }

    /// The counter feels what lands on it.
    void Answer(Vector2 target, SceneObject? marker)
    {
        if (!marker.Exists) return;
        SoundManager.Instance?.PlayUIEffect(UIEffectType.PRODUCE_COIN, 3);
        if (!App.Tweens.IsChanging(marker!)) App.Tweens.Punch(marker!, new(0.3f, 0.3f, 0), 0.2f);
        if (landings.Length == 0) return;
        var sparks = landings[nextLanding++ % landings.Length];
        sparks.Object.Position = new(target, 0);
        sparks.Play();
    }

    /// They lie in the overlay then, at the same places of the screen. All at once: when one leaves its row, the others move up.
    internal void Adopt(params ReadOnlySpan<UIItemIcon> icons)
    {
        Span<Vector3> places = stackalloc Vector3[icons.Length];
        for (int i = 0; i < icons.Length; i++) places[i] = icons[i].Object.WorldPosition;
        for (int i = 0; i < icons.Length; i++)
        {
            var one = icons[i].Object;
            if (one.Parent == Object) continue;
            one.MoveUnder(Object, keepWorldPlace: true);
            icons[i].rectTransform.Rejoin();
            _ = icons[i].rectTransform.Size; // the layout gives it a new place of rest
            one.WorldPosition = places[i];
        }
    }

    /// The marker of this very item, else the last one of its kind, else the counter that shows it, else the marker of all things.
    static SceneObject? FindMarker(ItemData item)
    {
        TQRewardGettingMarker? ofKind = null, ofAll = null;
        foreach (var marker in App.Current.All<TQRewardGettingMarker>())
        {
            if (marker.itemType == item.itemType && marker.itemTypeValue == item.itemTypeValue) return marker.Object;
            if (marker.itemType == item.itemType && marker.itemTypeValue == -1) ofKind = marker;
            if (marker.itemType == ITEM_TYPE.INVENTORY) ofAll = marker;
        }
        return ofKind?.Object ?? FindCounter(item) ?? ofAll?.Object;
    }

    /// Things land on its picture, so that its number can be read meanwhile.
    static SceneObject? FindCounter(ItemData item)
    {
        var cost = item.itemType.CostType();
        if (cost == TQCostType.None) return null;
        UICurrency? last = null;
        foreach (var counter in App.Current.All<UICurrency>())
            if (cost == counter.costType || cost == TQCostType.PricedCash && counter.costType == TQCostType.Cash)
                if (cost != TQCostType.Inventory || counter.costTypeValue == item.itemTypeValue) last = counter;
        return last?.costIcon.Object;
    }

    static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();
}
