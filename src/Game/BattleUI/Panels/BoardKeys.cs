using ZP.Game.Battle.Logic.BoardMap;

/// Goes from tile to tile of the own ward, for whoever plays by keys. It lies in what hears taps on the board: a press on it is one on its tile.
public sealed class BoardKeys : Component, ITurns, IMain
{
    readonly List<MapNodeCoordinate> tiles = [];
    MapNodeCoordinate? at;

    /// Until the keys were sent to a lesson's pay.
    bool wasMain = true;

    /// Not where a lesson is done: its pay comes first.
    public bool IsMain => Root?.tutorialLayer is not { isActivated: true, view.IsDone: true };

    static BattleUIManager? Root => BattleUIManager.Instance;

    protected override void Clicked(Touch touch) { } // only so that keys can choose it

    /// The nearest tile on that side. Beyond the ward's edge the way leads on to the buttons.
    public bool Turn(Vector2 way)
    {
        MapNodeCoordinate? best = null;
        float least = float.PositiveInfinity;
        foreach (var tile in tiles)
        {
            var apart = new Vector2(tile.x - at!.Value.x, tile.y - at.Value.y);
            float along = Vector2.Dot(apart, way), far = along + (apart - way * along).Length() * 4;
            if (along > 0.5f && far < least) (least, best) = (far, tile);
        }
        if (best != null) at = best;
        Place();
        return best != null;
    }

    protected override void Frame()
    {
        Place();
        if (IsMain) wasMain = true;
        else if (wasMain && App.Focus.At == Object)
        {
            wasMain = false;
            App.Focus.Begin();
        }
    }

    /// Nowhere while there is nothing to build on.
    void Place()
    {
        Gather();
        if (at == null || !tiles.Contains(at.Value)) at = First();
        var box = Object.Box!;
        if (at == null || Canvas.Of(Object) is not { } canvas || TQCameraManager.Instance.BattleCamera is not { } camera)
        {
            box.Width = box.Height = 0;
            return;
        }
        var middle = Root!.Battle!.WorldOf(at.Value);
        Vector2 low = camera.ToScreen(new(middle.X - 0.5f, middle.Y - 0.5f)), high = camera.ToScreen(new(middle.X + 0.5f, middle.Y + 0.5f));
        Matrix3x2.Invert(canvas.ToWindow, out var back);
        (low, high) = (Vector2.Transform(low, back), Vector2.Transform(high, back));
        (box.Width, box.Height) = (MathF.Round(high.X - low.X), MathF.Round(high.Y - low.Y));
        Object.Position = new((low + high) / 2, 0);
    }

    /// Beside the door, where the first turret belongs.
    MapNodeCoordinate? First() =>
        tiles.Count == 0 ? null : Root!.Battle!.MainPlayer is { linkedDoorObject: [var door, ..] } side && side.GetNearestEmptyNode(door.Location) is { } free ? free.coordinate : tiles[0];

    /// Of a patient who lies in bed: his floor, the bed and the doors.
    void Gather()
    {
        tiles.Clear();
        if (Root?.MainProcessUI.Object.ActiveInTree != true || Root.Battle?.MainPlayer is not { mainPlayerObject.unitAI.unitState: UnitState.Sleep, OwnedTiles: { } floor } side) return;
        foreach (var tile in floor.Keys) tiles.Add(tile);
        foreach (var door in side.linkedDoorObject)
            if (door.IsAlive()) tiles.Add(door.Location);
    }
}
