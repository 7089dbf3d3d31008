using System.Numerics;
using Engine;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// Walks through a shared ward with the stick, as a player does: takes dreams with their button, and lies down in time.
sealed class Stroll(WardMember member)
{
    /// Seconds before the monsters come, when nobody looks for dreams any more.
    const float Bedtime = 18;

    const E_NODE_STATE Ground = E_NODE_STATE.MOVEABLE_GROUND;

    public void Go(MultiplayBattle battle, BattlePlayer side, float now)
    {
        if (side.mainPlayerObject is not { IsGone: false } character) return;
        var dream = now < -Bedtime ? Nearest(battle, character, battle.orbManager.battleObjects.Values.Where(orb => Fits(orb, side)).Select(orb => orb.Location)) : null;
        if (dream is { } there && there.Equals(character.Location) && BattleUIManager.Instance?.ReadyProcessUI.collectionMode is { } panel)
        {
            member.App.Keys.HostStick(default);
            member.App.Pointer.Click(panel.btnPickupOrb.Object);
        }
        else if ((dream ?? Nearest(battle, character, battle.Neutral!.bedTowerNodes.Where(node => IsFree(battle, node)).Select(node => node.coordinate))) is { } goal)
            member.App.Keys.HostStick(Plan.Way(battle, character, goal));
    }

    static bool Fits(OrbObject orb, BattlePlayer side) => orb.IsActivatedOrb && orb.CanObtain(side) && side.CanObtainOrb(orb.orbData!.orbCost);

    static bool IsFree(Battle battle, GameMapNode node) => battle.FindObject(node.tileOwner)?.ownedPlayerID == battle.neutralPlayerID;

    static MapNodeCoordinate? Nearest(Battle battle, UnitObject from, IEnumerable<MapNodeCoordinate> places) =>
        places.Select(place => ((MapNodeCoordinate?)place, battle.battleMap!.GetShortPath(from.Location, place, Ground)?.pathNodes.Count ?? int.MaxValue)).OrderBy(static one => one.Item2).FirstOrDefault().Item1;
}
