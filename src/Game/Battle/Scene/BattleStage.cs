/// Lays out a stage from a written map: its tiles and marks, its lamps and ornaments, and the zones of its foot.
public sealed class BattleStage : Component
{
    /// A file of content/maps.
    public string map = "";

    protected override void Created()
    {
        var text = MapText.Read(App.Assets.Load<string>("maps/" + map) ?? "", (line, what) => Log.Error($"maps/{map}:{line}  {what}"));
        var (battle, handler) = (Object.Get<Battle>(), Object.Get<BaseBattleHandler>());
        // Nobody looks where there is no card to draw with.
        var atlases = App.Host.Graphics == null ? null : App.Atlases;
        battle.mapStyle = StyleOf(text.Style);
        var styles = handler.mapStyleReplacer?.mapStyleDictinoary ?? [];
        foreach (var style in Enum.GetValues<MapStyle>()) styles[style] = StageTiles.Make(StageTiles.NumberOf(style), atlases);
        StageMaker.Lay(text, Object, atlases, styles[battle.mapStyle]);
        StageTriggers.Add(text, Object);
        if (text.Turn is { } turn) Object.Add<ColdSnap>(snap => (snap.style, snap.second) = (StyleOf(turn.Style), turn.Second));
        if (atlases == null) return;
        StageDecoration.Add(text, Object, handler.tileMap2DExporter, battle.mapStyle, atlases);
        battle.mainPlayerTile = new() { sprite = atlases.Find("own_tile:of=own") };
        battle.globalBuffTile = new() { sprite = atlases.Find("own_tile:of=buff") };
        battle.mainPlayerSelectTile = new() { sprite = atlases.Find("tile_mark") };
        Object.Own<HelpFindBedEffect>()?.tileSample = new() { sprite = atlases.Find("trail") };
    }

    static MapStyle StyleOf(int number) => (MapStyle)Math.Max(0, number / 100 - 1);
}
