using Morvale.TQ;
using TQ.Ads;

/// What an advertisement unlocks in a battle, which waits meanwhile. Whoever has the pass sees none.
static class BattleAd
{
    /// One of the three is called, once: it was watched, closed early or not to be had, or the server does not allow it now.
    public static void Watch(TQServerApiGame.BattleADUseType use, Action onRewarded, Action onClosed, Action onRefused)
    {
        var root = TQRootV2.Instance;
        if (root.player.PassInfos.hasSkipAdPass) onRewarded();
        else root.serverApiManager.game.CampaignBattleADFlag(use, _ => Show(), _ => onRefused(), _ => onRefused());

        void Show()
        {
            // Without a module nobody would ever answer, and the battle would wait for good. Whoever has left it waits for nothing.
            if (root.adManager?.currentModule == null || !(BattleUIManager.Instance?.Battle).IsOn())
            {
                onClosed();
                return;
            }
            root.ShowRewardAd(-1, onRewarded, onClosed,
            [
                new(TQAppsFlyerEventParams.tq_ad_type, "battle"),
                new(TQAppsFlyerEventParams.tq_ad_type_value, use)
            ]);
        }
    }

    /// Still fought: what comes after its end may only change the player's account.
    public static bool IsOn(this Battle? battle) =>
        battle.Exists && battle!.battleProcess is BattleProcess.Pause or BattleProcess.ReadyProcess or BattleProcess.MainProcess;

    /// It stands there at once, as if the player's own side had built it.
    public static TowerObject Give(this Battle battle, TowerData tower, GameMapNode node)
    {
        var made = battle.MakeTowerObject(battle.MainPlayerID, tower.id, node.coordinate, true);
        battle.MainPlayer!.WhenBuiltTower(made);
        return made;
    }

    /// What a tower is worth that finds no room. Paid to the player's own side; the result is the gold.
    public static long PayInstead(this Battle battle, TowerData tower)
    {
        var (gold, energy) = WorthOf(tower);
        var side = battle.GetMyPlayer()!;
        side.UpdateGold(gold);
        side.UpdateEnergy(energy);
        return gold;
    }

    public static (long Gold, long Energy) WorthOf(TowerData tower)
    {
        float rate = TQRootV2.Instance.constManager.GetInt("REFUND_COST_RATE", 0) / 100f;
        return ((long)(rate * tower.costGold), (long)(rate * tower.costEnergy));
    }
}
