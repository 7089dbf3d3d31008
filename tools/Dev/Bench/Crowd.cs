using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// Fills a running battle up to so many towers, monsters and shots, and keeps it full: nobody in it dies.
sealed class Crowd
{
    const int Turret = 1200, Monster = 2002;

    /// More than all of them strike in a frame.
    const long Endless = 1_000_000_000;

    readonly Battle battle;
    readonly int bullets;
    BulletData? shot;

    public Crowd(Battle battle, int towers, int monsters, int bullets)
    {
        (this.battle, this.bullets) = (battle, bullets);
        var free = battle.battleMap!.MapNodes.OfType<GameMapNode>().Where(node => !node.HasTileOwner && node.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, false)).ToList();
        var spawn = battle.Enemy!.unitManager.battleObjects.Values.First();
        foreach (var node in free.Take(towers)) battle.MakeTowerObject(battle.MainPlayerID, Turret, node.coordinate, false);
        for (int i = 0; i < monsters; i++) battle.MakeUnitObject(battle.enemyPlayerID, Monster, spawn.Location);
    }

    /// To be called in every frame. False before the first shot, of which all others are copies.
    public bool Keep()
    {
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
        while (flying.Count < bullets) battle.MakeBulletObject(again);
        return true;
    }
}
