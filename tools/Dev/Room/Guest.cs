using Engine;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// Plays one member's night: catches dreams, goes to bed, and then follows a plan.
sealed class Guest(WardMember member, Plan plan, int seed)
{
    /// Seconds that it takes to a dream, and from the start to a bed.
    const float ToDream = 3, ToBed = 6;

    /// Seconds before the monsters come, when nobody looks for dreams any more.
    const float Bedtime = 22;

    readonly Random chance = new(seed);
    float next = float.MinValue;
    bool began;

    public WardMember Member => member;

    /// Whose bed is lost, at which second.
    public (float Time, MapNodeCoordinate Bed)? Fallen { get; private set; }

    /// Where the member sleeps.
    public MapNodeCoordinate? Bed { get; private set; }

    public void Act()
    {
        if (MultiPlayBattleHandler.Instance?.battle is not { battleProcess: not BattleProcess.Pause } battle) return;
        if (battle.GetMultiBattlePlayer(member.Id) is not { } side || Fallen != null) return;
        float now = battle.GetFloatPassedTime();
        if (side.linkedBedObject is not { } bed)
        {
            if (Bed is { } lost) Fallen = (now, lost);
            else GoToBed(battle, side, now);
            return;
        }
        Bed = bed.Location;
        if (side.mainPlayerObject is not { Exists: true } character || !character.IsAlive())
        {
            Fallen = (now, bed.Location);
            return;
        }
        if (!began) plan.Begin(battle, seed);
        began = true;
        plan.Act(now);
    }

    void GoToBed(MultiplayBattle battle, MultiBattlePlayer side, float now)
    {
        if (next == float.MinValue) next = now + ToBed;
        if (now < next) return;
        next = now + ToDream;
        if (now < -Bedtime && battle.orbManager.battleObjects.Keys.ToArray() is { Length: > 0 } dreams)
        {
            battle.HittedOrbEvent(member.Id, dreams[chance.Next(dreams.Length)]);
            return;
        }
        var free = battle.Neutral!.bedTowerNodes.Where(node => battle.FindObject(node.tileOwner)?.ownedPlayerID == battle.neutralPlayerID).ToArray();
        if (free.Length > 0) member.Handler.OccupyBedRPC(member.Id, free[chance.Next(free.Length)].tileOwner);
    }
}
