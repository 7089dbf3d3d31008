using ZP.Game.Common;

/// What moves in the machine.
public abstract partial class RoulettePopup
{
    /// Seconds of a shake, and of the way back.
    const float ShakeTime = 0.3f, BackTime = 0.1f;

    protected void Shake(bool playEffectSound)
    {
        foreach (var target in shakeTargets)
        {
            var rest = defaultPosition[target];
            App.Tweens.StopAll(target);
            target.Position = rest;
            App.Tweens.Shake(target, new(shakeBoxStrength, shakeBoxStrength, 0), ShakeTime).Then(() => App.Tweens.Move(target, rest, BackTime));
        }
        foreach (var ball in balls.activeItems) ball.Get<UIRouletteBall>().Push(new(shakeForce.X * Between(-1, 1), shakeForce.Y * Between(-0.3f, 1)));
        if (playEffectSound) SoundManager.Instance?.PlayUIEffect(UIEffectType.ROULETTE_SHAKE);
    }

    /// Somebody lives in the empty machine.
    protected void ShowGhost()
    {
        soldOut.Active = false;
        ghost.Enabled = true;
        ghost.Object.Position = new(Between(-GhostAside, GhostAside), Between(GhostDown, GhostUp), 0);
        ghost.Colour = Colour.White;
        App.Tweens.Colour(ghost, Colour.White with { A = 0 }, GhostFades).After(GhostStays).Then(() => (ghost.Enabled, soldOut.Active) = (false, true));
    }

    /// A ball for each thing that the product's boxes may hold.
    void FillDrum(int rewardId)
    {
        foreach (var slot in RewardDataManager.Instance.FindObjects(rewardId)?.Values ?? Enumerable.Empty<RewardData>())
        {
            var box = ItemDataManager.Instance.FindObject(slot.itemId);
            if (box.itemType != ITEM_TYPE.RANDOM_BOX) continue;
            foreach (var prize in RandomBoxDataManager.Instance.FindObjects(box.itemTypeValue)?.Values ?? Enumerable.Empty<RandomBoxData>())
            {
                var ball = balls.Pop();
                ball.MoveUnder(ballParent);
                var place = addedLocalPointCenter + addedLocalPointOffset * new Vector2(Between(-1, 1), Between(-1, 1));
                ball.Position = new(place, 0);
                ball.Get<UIRouletteBall>().Draw(CurrentStyle, ItemDataManager.Instance.FindObject(prize.slotItemId), prize.slotItemCount, prize.slotItemTag, 0);
            }
        }
    }

    static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();
}
