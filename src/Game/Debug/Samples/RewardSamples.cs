using Morvale.TQ;

namespace Morvale.Debugging;

/// Gives the player a reward and takes it after a while, beside counters that show it.
public sealed class RewardSamples : Component
{
    /// A reward of the table, and more things by their ids.
    public int rewardId = -1;
    public int[] items = [], amounts = [];

    /// Seconds until it is taken.
    public float patience = 3;

    public UICurrency[] currencies = [];

    protected override void Started()
    {
        var tables = App.Only<TQGameDataManager_Local>() ?? new SceneObject("books").Add<TQGameDataManager_Local>();
        tables.LoadData(Give);
    }

    void Give()
    {
        var player = TQRootV2.Instance.player;
        player.Currency.Set(player, new() { freeCash = 820, chip = 1240, passiveStatPoint = 36 });
        player.Stamina.Stamina.Refund(30);
        player.onChangedCost += (_, _) => Count();
        List<EntityItemActionResult> rewards = [.. items.Select((id, i) => new EntityItemActionResult { itemId = id, amount = amounts[i], itemTag = i == 1 ? ItemTag.Bonus : ItemTag.Normal })];
        var overlay = TQRewardGettingLayer.Instance;
        if (rewardId < 0) overlay.Show(rewards, null, useTreatment: true); else overlay.Show(rewardId, rewards, null, useTreatment: true);
        Count();
        App.Tweens.Wait(this, patience, overlay.OnTouchBackground);
    }

    void Count()
    {
        foreach (var one in currencies)
        {
            one.Draw();
            one.SyncCostValue();
        }
    }
}
