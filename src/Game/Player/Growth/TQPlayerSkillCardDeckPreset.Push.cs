namespace TQ.Player;

public sealed partial class TQPlayerSkillCardDeckPreset
{
    bool isPushing;

    /// Those who asked while an answer was awaited.
    Action? onAnswered;

    public void Commit() => cachedCardIdList = [.. cardIds];

    public void Rollback()
    {
        cardIds = [.. cachedCardIdList];
        UpdatePlayerSkillCardList();
    }

    /// Sends the deck when it was changed. OnComplete runs in any case: what the deck then holds is what the server has.
    public void Push(Action? onComplete)
    {
        if (isPushing)
        {
            onAnswered += () => Push(onComplete); // what the answer settles is not sent again
            return;
        }
        if (cardIds.SequenceEqual(cachedCardIdList))
        {
            onComplete?.Invoke();
            return;
        }
        isPushing = true;
        List<int> sent = [.. cardIds];
        int[] slots = [.. Enumerable.Range(0, SlotCount).Select(CardAt)];
        TQRootV2.Instance.serverApiManager.game.SkillCardChangePreset(presetId, slots,
            _ => Answer(sent, onComplete), _ => Answer(null, onComplete), _ => Answer(null, onComplete));
    }

    /// Accepted: what the server took. Changes made since then still have to be sent. None: it refused.
    void Answer(List<int>? accepted, Action? onComplete)
    {
        isPushing = false;
        if (accepted != null) cachedCardIdList = accepted;
        else Rollback();
        var next = onAnswered;
        onAnswered = null;
        onComplete?.Invoke();
        next?.Invoke();
    }
}
