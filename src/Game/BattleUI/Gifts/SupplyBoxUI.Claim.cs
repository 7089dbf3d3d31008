using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// How a parcel is opened. The server says what it holds.
public sealed partial class SupplyBoxUI
{
    /// What a parcel may hold.
    const int Gold = 1, Energy = 2, Tower = 3;

    public void TouchedBox()
    {
        // A press beside an open menu closes it, whatever drifts by there.
        if (BattleUIManager.Instance?.MainProcessUI is { } menus && menus.GetActiveUI() != MainProcessUIType.None)
        {
            menus.Select(null);
            return;
        }
        if (isConnecting || supplyData is not { } row) return;
        var question = PopupManager.Instance.OpenPopup<PopupBattleAdViewConfirm>();
        Ask(question);
        question.Show(row.isFree, "COM58".GetML(), (row.isFree ? "COM212" : "COM34").GetML(),
            isFree => { if (isFree) SupplyRewardCost(true); else GetADSupply(); }, ResetBox, null);
    }

    /// The battle waits.
    void GetADSupply()
    {
        if (Battle is not { } battle || !battle.IsOn() || isConnecting) return;
        isConnecting = true;
        battle.PauseGame();
        BattleAd.Watch(TQServerApiGame.BattleADUseType.supply, () => SupplyRewardCost(false), () =>
        {
            if (!battle.IsOn()) return;
            isConnecting = false;
            battle.ResumeGame();
        }, () => GiveUp(battle, isPaused: true));
    }

    void SupplyRewardCost(bool isFree)
    {
        if (Battle is not { } battle || !battle.IsOn()) return;
        isConnecting = true;
        TQRootV2.Instance.serverApiManager.game.SupplyRewardCost(isFree, battle.GetPassedTime(), reply =>
        {
            if (!battle.IsOn()) return;
            supplyCount[isFree]--;
            GetResponse(battle, reply.body);
            if (!isFree) battle.ResumeGame(); // nobody paused it for a free one, unless the player did
        }, _ => Fail(), _ => Fail());

        void Fail()
        {
            supplyCount[isFree]--;
            GiveUp(battle, isPaused: !isFree);
        }
    }

    void GiveUp(Battle battle, bool isPaused)
    {
        if (!battle.IsOn()) return;
        ResetBox();
        if (isPaused) battle.ResumeGame();
    }

    void GetResponse(Battle battle, ResponseSupplyAD.Body gift)
    {
        var side = battle.MainPlayer!;
        switch (gift.supplyType)
        {
            case Gold:
                side.UpdateGold(gift.supplyValue);
                Tell("COM69".GetML($"{gift.supplyValue}"));
                break;
            case Energy:
                side.UpdateEnergy(gift.supplyValue);
                Tell("COM70".GetML($"{gift.supplyValue}"));
                break;
            case Tower:
                SetUp(battle, TowerDataManager.Instance.FindObject(gift.supplyValue));
                break;
        }
        side.campaignRecord.supplyCount = gift.count;
        ResetBox();
    }

    void SetUp(Battle battle, TowerData tower)
    {
        if (battle.MainPlayer!.GetFreeTowerBuildCoordinate(tower.id, randomGenerator) is not { } node)
        {
            Tell("NOT_ENOUGH_SPACE_GOLD".GetML($"{battle.PayInstead(tower)}"));
            return;
        }
        towerPositionKeep = battle.Give(tower, node).Object.WorldPosition;
        Tell("COM71".GetML(tower.locName.GetML()), () => BattleEffectManager.Instance?.ShowEffect(GameEffectType.BUILD_TOWER, towerPositionKeep));
    }

    void Tell(string text, Action? onConfirm = null)
    {
        PopupManager.Instance.OpenConfirm("COM58".GetML(), text, onConfirm);
        Ask(PopupManager.Instance.popupItems[^1]);
    }
}
