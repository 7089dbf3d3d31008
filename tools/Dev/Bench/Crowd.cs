using System.Numerics;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// Fills a running battle up to so many towers, monsters and shots, and keeps it full: nobody in it dies.
sealed class Crowd
{
    const int Turret = 1200, Monster = 2002;

    /// As many as the largest swarm of a night come in the same frame.
    const int Swarm = 20;

    /// How far syringes shoot, in tiles.
    const float Range = 4.2f;

    /// More than all of them strike in a frame.
    const long Endless = 1_000_000_000;

    readonly Battle battle;
    readonly int monsters, bullets;
    readonly UnitObject first;
    readonly List<UnitObject> targets = [];
    BulletData? shot;
    int shots;

    public Crowd(Battle battle, int towers, int monsters, int bullets)
    {
        (this.battle, this.monsters, this.bullets) = (battle, monsters, bullets);
        var free = battle.battleMap!.MapNodes.OfType<GameMapNode>().Where(node => !node.HasTileOwner && node.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, false)).ToList();
        first = battle.Enemy!.unitManager.battleObjects.Values.First();
        foreach (var node in free.Take(towers)) battle.MakeTowerObject(battle.MainPlayerID, Turret, node.coordinate, false);
    }

    /// To be called in every frame. False before the first shot, of which all others are copies, and until all are there.
    public bool Keep()
    {
        for (int i = 0; i < Swarm && targets.Count < monsters; i++) targets.Add(battle.MakeUnitObject(battle.enemyPlayerID, Monster, first.Location));
        foreach (var one in battle.totalObjectList.Values)
            if (one.IsAlive()) one.SetNowHP(one.MaxHP = Endless);
        var flying = battle.bulletManager.battleObjects;
        if (shot == null)
            foreach (var bullet in flying.Values)
            {
                shot = bullet.Data;
                break;
            }
        if (shot is not { } again) return false;
        while (flying.Count < bullets) Shoot(again);
        return targets.Count == monsters;
    }

    /// At each monster in turn, from all around it.
    void Shoot(BulletData like)
    {
        var target = targets[shots++ % targets.Count];
        var (y, x) = MathF.SinCos(shots);
        like.damageSet = like.CloneDamageSet(target.GetObjectID());
        like.fireLocation = target.Object.WorldPosition + new Vector3(x, y, 0) * Range;
        battle.MakeBulletObject(like);
    }
}
