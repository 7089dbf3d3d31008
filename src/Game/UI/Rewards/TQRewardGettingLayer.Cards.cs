using Morvale.Utils;
using ZP.Game.Common;
using ZP.Inspector;

/// A box opens, and its cards are turned over one by one.
public sealed partial class TQRewardGettingLayer
{
    /// Below it, seconds are too short to see a card move.
    const float ShortestPick = 0.03f;

    /// Units and degrees by which cards lie askew in their pile.
    const float Untidy = 20;

    /// Rows that have room between the ribbon and the button.
    const float MostCardRows = 3.6f;

    readonly Queue<UIItemIconCardQueue> cardEffectReadyQueue = [];
    BoxOpenConfigure? currentBoxOpenConfigure;
    float currentCardLayerSpeed = 1;

    /// Of the grid in which the cards end: less than 1 where they are many.
    float cardGridSize = 1;

    void StartCards(List<EntityItemActionResult> rewards)
    {
        currentCardLayerSpeed = 1;
        foreach (var look in cardLayer.boxOpenConfigures.Values)
        {
            look.boxClip.Active = look.isDefault;
            if (look.isDefault) currentBoxOpenConfigure = look;
        }
        int columns = Math.Min(rewards.Count, cardLayer.cardPerRowMax);
        cardGridSize = 1;
        while ((rewards.Count + columns - 1) / columns * cardGridSize > MostCardRows) cardGridSize = (float)cardLayer.cardPerRowMax / ++columns;
        for (int i = 0; i < rewards.Count; i++) AddCard(rewards[i], i, columns, rewards.Count);
        cardLayer.boxParent.Active = true;
        (thisAnimator.Enabled, thisAnimator.Speed) = (true, 1);
        thisAnimator.Play("GetCardBox");
    }

    void AddCard(EntityItemActionResult reward, int index, int columns, int count)
    {
        var card = (UIItemIconCard)TQUIResourceManager.Instance.PopItemIcon(UIItemIcon.Style.Card);
        card.Object.MoveUnder(cardLayer.cardContainer);
        card.Object.Index = 0;
        _ = card.rectTransform.Size; // the layout gives it its place of rest
        card.Object.WorldPosition = cardLayer.cardStartPos.WorldPosition;
        card.Object.Scale = new(cardLayer.baseScale);
        card.Object.Position += new Vector3(Between(-Untidy, Untidy), Between(-Untidy, Untidy), 0);
        card.Object.Angle = Between(-Untidy, Untidy);
        var item = Find(reward.itemId)!;
        card.Draw(index, item, reward.amount, reward.itemTag);
        card.StateReady();
        float width = cardLayer.cardSizeWidth * cardGridSize, height = cardLayer.cardSizeHeight * cardGridSize;
        float x = width * (index % columns) - width * (columns * 0.5f - 0.5f);
        float y = count < cardLayer.cardPerRowMax
            ? (cardLayer.cardEndAreaBottom + cardLayer.cardEndAreaTop) / 2
            : cardLayer.cardEndAreaTop + (cardLayer.cardSizeHeight - height) / 2 - height * (index / columns);
        cardEffectReadyQueue.Enqueue(new(index == count - 1, card, new(x, y)));
        card.Object.Active = false;
        if (item.itemType == ITEM_TYPE.SKILL_CARD)
            happyPoint = Math.Max(happyPoint, SkillCardDataManager.Instance.FindObject(item.itemTypeValue).tier switch { >= 4 => 3, 3 => 1, _ => 0 });
    }

    /// The box's clip calls it.
    public void OnPlayCardBoxOpenSound() => SoundManager.Instance?.PlayUIEffect(currentBoxOpenConfigure?.openSound ?? UIEffectType.CARDBOX_GET);

    /// The box is open.
    public void OnCompleteGetCardBox()
    {
        foreach (var waiting in cardEffectReadyQueue) waiting.card.Object.Active = true;
        RevealNext();
    }

    void RevealNext()
    {
        if (!cardEffectReadyQueue.TryDequeue(out var next)) return;
        var (one, speed) = (next.card.Object, currentCardLayerSpeed);
        one.Index = one.Parent!.Children.Count - 1;
        if (cardLayer.pickSpeedSec / speed < ShortestPick)
        {
            App.Tweens.StopAll(one);
            one.Position = new(next.endPos, 0);
            one.Scale = new(cardLayer.baseScale * cardGridSize);
            one.Angle = 0;
            next.card.StateOpening(_ => Finish(next), speed);
            return;
        }
        SoundManager.Instance?.PlayUIEffect(UIEffectType.CARDBOX_THROW);
        float pick = cardLayer.pickSpeedSec / speed;
        var way = App.Tweens.Sequence(one);
        way.Append(App.Tweens.Move(one, new(MVTransformUtil.TransformToLocalPoint(cardLayer.cardCenterPos, one.Parent, Vector2.Zero), 0), pick));
        way.Join(App.Tweens.Scale(one, cardLayer.pickScale, pick));
        way.Join(App.Tweens.Rotate(one, 0, pick));
        way.Then(() =>
        {
            Shine(next.card.light);
            next.card.StateOpening(_ => PutAway(next, speed), speed);
        });
    }

    /// After the player has had a good look at it.
    void PutAway(UIItemIconCardQueue shown, float speed)
    {
        var one = shown.card.Object;
        float move = cardLayer.moveSpeedSec / speed;
        var way = App.Tweens.Sequence(one).Wait(cardLayer.cardViewedSec / speed);
        way.Append(App.Tweens.Move(one, new(shown.endPos, 0), move));
        way.Join(App.Tweens.Scale(one, cardLayer.baseScale * cardGridSize, move));
        way.Then(() => Finish(shown));
    }

    void Finish(UIItemIconCardQueue shown)
    {
        RevealNext();
        shown.card.Object.Index = 0;
        hideReadyIcons.Add(shown.card);
        if (cardEffectReadyQueue.Count == 0 && shown.isLast) rewardViewComment.Active = true;
    }

    void Wear(BoxOpenConfigure look)
    {
        if (look == currentBoxOpenConfigure) return;
        currentBoxOpenConfigure?.boxClip.Active = false;
        currentBoxOpenConfigure = look;
        look.boxClip.Active = true;
    }

    /// A card that waits to be turned over, and its place in the grid afterwards.
    sealed record UIItemIconCardQueue(bool isLast, UIItemIconCard card, Vector2 endPos);

    /// How a box looks and sounds.
    [Saved]
    public sealed class BoxOpenConfigure
    {
        public bool isDefault;
        public SceneObject boxClip;
        public UIEffectType openSound = UIEffectType.CARDBOX_THROW;
    }

    /// By the drawing of the box's item.
    [Saved]
    public sealed class BoxOpenConfigures : VisibleDictionary<string, BoxOpenConfigure>;

    [Saved]
    public sealed class CardEffectConfig
    {
        public SceneObject cardContainer, boxParent;
        public BoxOpenConfigures boxOpenConfigures = [];

        /// Where cards lie in a pile, and where each is shown large.
        public SceneObject cardStartPos, cardCenterPos;

        /// The grid in which they end, in units from the container's middle, y up.
        public int cardPerRowMax = 4;
        public float cardEndAreaTop, cardEndAreaBottom, cardSizeWidth = 160, cardSizeHeight = 242;

        /// At rest, and while a card is shown.
        public float baseScale = 0.4f, pickScale = 1;

        /// Seconds: to the middle, to the grid, and in between.
        public float pickSpeedSec = 0.2f, moveSpeedSec = 0.1f, cardViewedSec = 1;

        /// How much faster it goes after a touch.
        public float skipSpeed = 5;
    }
}
