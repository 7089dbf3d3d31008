/// How an icon answers: to hits, and with faces.
public sealed partial class EtcUIPlayerIcon
{
    const float HitTime = 1, EmojiOut = 0.1f;
    const int Vibrato = 10;

    /// Seconds of one jump.
    const double Jump = 1.0 / Vibrato;

    /// Units by which the portrait jumps when it is hit.
    public float attackedShakeStrength = 1;

    /// Over the portrait after a hit, one after the other.
    public Colour[] attackedGradient = [];

    public SceneObject emojiObject;
    public MVSpriteAtlasImageRenderer emojiIcon, emojiFrame;

    /// Seconds and units.
    public float emojiAnimShowDuration = 0.3f, emojiAnimShakeStrength = 3;
    public Ease emojiAnimShowTweenEase = Ease.OutBack, emojiAnimShakeTweenEase = Ease.InBack;

    double shaken = double.MinValue;

    /// One of its towers was hit. Under heavy fire it ends a jump before it begins anew, or it would never get to move.
    public void Shake()
    {
        if (IsDead || !Object.ActiveInTree || App.Clock.Now < shaken + Jump) return;
        shaken = App.Clock.Now;
        StopHit();
        var (tweens, portrait) = (App.Tweens, unitIcon.image!);
        tweens.Shake(portrait.Object, new(attackedShakeStrength, attackedShakeStrength, 0), HitTime, Vibrato);
        unitIcon.SpriteName = Thumb + HitLook;
        attackedImage.Colour = attackedImage.Colour with { A = 1 };
        tweens.Colour(attackedImage, attackedImage.Colour with { A = 0 }, HitTime);
        var colours = tweens.Sequence(portrait);
        foreach (var colour in attackedGradient) colours.Append(tweens.Colour(portrait, colour, HitTime / attackedGradient.Length).By(Ease.Linear));
        tweens.Wait(portrait, HitTime, () =>
        {
            if (!IsDead) unitIcon.SpriteName = Thumb;
        });
    }

    public void DrawEmoji(int emojiId)
    {
        var row = MultiEmojiDataManager.Instance.FindObject(emojiId);
        (emojiIcon.SpriteName, emojiFrame.SpriteName) = (row.resourceName, row.bgResource);
        var tweens = App.Tweens;
        tweens.StopAll(emojiObject);
        (emojiObject.Position, emojiObject.Scale) = (default, Vector3.One);
        if (row.animType == EMOJI_ANIMATION.SHAKE)
        {
            emojiObject.Active = true;
            tweens.Shake(emojiObject, new(emojiAnimShakeStrength, emojiAnimShakeStrength, 0), row.exposeTime, Vibrato).By(emojiAnimShakeTweenEase).Then(HideEmoji);
        }
        else if (row.animType == EMOJI_ANIMATION.SHOW_HIDE)
        {
            emojiObject.Active = true;
            emojiObject.Scale = Vector3.Zero;
            tweens.Sequence(emojiObject)
                .Append(tweens.Scale(emojiObject, 1, emojiAnimShowDuration).By(emojiAnimShowTweenEase)).Wait(row.exposeTime)
                .Append(tweens.Scale(emojiObject, 0, EmojiOut)).Then(HideEmoji);
        }
        if (!Raw.IsNoneOrEmpty(row.messageId)) IBattleUI.Instance?.ShowToastMessage(ToastMessageType.INFO, row.messageId.GetML());
    }

    void HideEmoji() => (emojiObject.Active, emojiObject.Scale) = (false, Vector3.One);

    /// The portrait rests where the layout put it.
    void StopHit()
    {
        var portrait = unitIcon.image!;
        App.Tweens.StopAll(portrait);
        App.Tweens.StopAll(portrait.Object);
        App.Tweens.StopAll(attackedImage);
        (portrait.Object.Position, portrait.Colour) = (default, Colour.White);
        attackedImage.Colour = attackedImage.Colour with { A = 0 };
    }
}
