/*
 * Builds a stage around a battle handler and lets the handler start the battle from a map, where
 * BattleBench.Start lays out the map itself. The stage stays inactive until its components are
 * linked, because activating it sets the handler going. The bench's Battle property is not set on
 * this path, so callers reach the battle through linkedBattle, while Run still works.
 */
using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// Opens a written map through its handler, as the game's scenes do. The battle runs on the bench's application.
static class StageBench
{
    public static H Open<H, B>(this BattleBench bench, string map) where H : BaseBattleHandler, new() where B : Battle, new()
    {
        // Answers only for the name that BattleStage gets below; other paths yield null.
        bench.App.Assets.Teach<string>(path => path == "maps/bench" ? map : null);
        TQRootV2.Instance.constManager.Setup([.. bench.Constants.Select(constant => new EntityGameConstant { Key = constant.Key, Value = constant.Value })]);
        new SceneObject("start").Add<BenchStart>().CampaignSeed = 1;
        var stage = new SceneObject("stage") { Active = false };
        stage.Add<BattleStage>().map = "bench";
        var handler = stage.Add<H>();
        handler.tileMap2DExporter = stage.Add<TileMap2DExporter>();
        handler.mapStyleReplacer = stage.Add<MapStyleReplacer>();
        var battle = stage.Add<B>();
        battle.tilemap = new SceneObject("Floor", stage).Add<TileMap>();
        battle.uiTilemap = new SceneObject("marks", stage).Add<TileMap>();
        battle.battleLayerTransform = new("layer", stage);
        handler.linkedBattle = battle;
        // Has to come last: whatever starts now finds the exporter, the tile maps and the battle
        // in place.
        stage.Active = true;
        return handler;
    }
}
