using Engine;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// Plays one member's night: catches dreams, goes to bed, and then follows a plan.
sealed class Guest(WardMember member, Plan plan, int seed)
{
    /// Seconds at least between two faces that it makes.
    const int Quiet = 10;

    readonly Random chance = new(seed);
    readonly Stroll stroll = new(member);
    float nextFace;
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
            else stroll.Go(battle, side, now);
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
        if (now < nextFace) return;
        nextFace = now + Quiet + chance.Next(Quiet);
        var faces = MultiEmojiDataManager.Instance.GetAllObjects();
        member.Handler.SendEmoji(member.Id, faces[chance.Next(faces.Count)].id);
    }
}
