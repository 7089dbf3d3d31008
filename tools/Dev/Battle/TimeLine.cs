using System.Text;
using ZP.Game.Battle.Logic;

namespace Dev;

/// Tells how a battle went, one line every few seconds: what everybody has, and whom the monsters are after.
sealed class TimeLine(int interval)
{
    long earned, had;
    double next = double.MinValue;

    public void Watch(Battle battle)
    {
        if (battle.MainPlayer is not { } me) return;
        if (me.playerGold > had) earned += me.playerGold - had;
        had = me.playerGold;
        float now = battle.GetFloatPassedTime();
        if (now < next) return;
        next = Math.Floor(now / interval) * interval + interval;
        var line = new StringBuilder($"{now,5:0}s  gold {had} of {earned}, pills {me.playerEnergy}");
        foreach (var side in battle.Players.Values)
            if (!battle.IsBot(side.playerID)) Tell(line.Append(side == me ? "  |  me " : "  |  "), side);
        line.Append("\n      ");
        foreach (var monster in battle.Enemy!.unitManager.battleObjects.Values)
            line.Append($"  {monster.unitTemplate.name} L{monster.Level} {100 * monster.HPRate:0}% {monster.unitAI?.unitState}{Target(battle, monster)}");
        Console.WriteLine(line);
    }

    static void Tell(StringBuilder line, BattlePlayer side)
    {
        if (side.mainPlayerObject?.IsAlive() != true || side.linkedBedObject is not { } bed)
        {
            line.Append(side.mainPlayerObject?.IsAlive() == true ? "up" : "awake");
            return;
        }
        line.Append($"bed {bed.towerTemplate.level}, door {string.Join('+', side.linkedDoorObject.Select(door => $"{door.towerTemplate.level} {100 * door.HPRate:0}%"))}, ");
        var others = side.towerManager.battleObjects.Values.Where(tower => tower.towerTemplate.towerType is not (TOWER_CATEGORY.BED or TOWER_CATEGORY.DOOR));
        line.AppendJoin(", ", others.GroupBy(tower => tower.towerTemplate.towerType).Select(kind => $"{kind.Key} {string.Join(' ', kind.Select(tower => tower.towerTemplate.level))}"));
    }

    static string Target(Battle battle, UnitObject monster) =>
        monster.unitAI?.targetObject is { } target ? $" > {(battle.IsBot(target.ownedPlayerID) ? "home" : target.ownedPlayerID == battle.MainPlayerID ? "me" : target.ownedPlayerID)}" : "";
}
