/// Short ways to the end of a battle, for developers.
public sealed partial class BattleUIManager
{
    /// More than any character can stand, and times the health of any door.
    const int Fatal = 1000, Broken = 99;

    public void TestGame_AllUnitKill()
    {
        var monsters = linkedBattle!.Enemy!.unitManager.battleObjects.Values.ToArray();
        if (monsters.Length == 0) ShowToastMessage(ToastMessageType.WARNING, "스폰된 유닛이 없음");
        foreach (var monster in monsters) monster.ReduceHP(0, monster.MaxHP);
    }

    /// Dawn is ten seconds away.
    public void TestGame_TimeOut() => linkedBattle!.SetPassedTimeToMax();

    public void TestGame_MainPlayerDie() => linkedBattle!.MainPlayer!.mainPlayerObject?.ReduceHP(0, Fatal);

    public void TestGame_AllCoOpDie()
    {
        var battle = linkedBattle!;
        foreach (var side in battle.Players.Values)
            if (!battle.IsBot(side.playerID) && side != battle.MainPlayer) side.mainPlayerObject?.ReduceHP(0, Fatal);
    }

    public void TestGame_AllDoorBreak()
    {
        var battle = linkedBattle!;
        var doors = battle.totalObjectList.Values.Where(one =>
            one.ownedPlayerID != battle.neutralPlayerID && one is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.DOOR });
        battle.MaxHpPerDamagesEvent(Broken, -1, battle.MainPlayerID, [.. doors]);
    }

    public void TestGame_AlertEffectPlay() => linkedBattle!.AlertEffectPlay(linkedBattle.alertType);
}
