/// The hand that points. It lives above popups, whatever it points at.
public sealed partial class BattleUITutorialLayer
{
    /// Units of the screen's edges that a pull stays away from.
    const float Edge = 90;

    static UITutorialCursor? Cursor => App.Current.Only<TQTutorialManager>()?.cursor;

    public void SetCursorClick(string? tip, TargetLayer layer, Vector3 position, UITutorialCursor.FocusStyle focusStyle)
    {
        Cursor?.Show(tip);
        Cursor?.ActionClick(ToPopups(layer, position), focusStyle, thingSize: SizeOf(layer, position));
    }

    public void SetCursorClick(string? tip, UITutorialMarker marker, UITutorialCursor.FocusStyle focusStyle)
    {
        Cursor?.Show(tip);
        marker.PointAt();
        Cursor?.ActionClick(ToPopups(marker.Pixel), focusStyle, TQCameraManager.Instance.PopupCamera is { } canvas ? marker.SizeOn(canvas) : default);
    }

    public void SetCursorDrag(string? tip, TargetLayer layer, Vector3 start, Vector3 end)
    {
        Cursor?.Show(tip);
        var (from, to) = (ToPopups(layer, start), ToPopups(layer, end));
        // A bed is two tiles high, and its mark stands over it.
        if (isActivated && viewContainer.Parent != mainPlace && PanelInPopups().Grown(Edge / 2, Edge).Contains(new(to.X, to.Y)))
        {
            isAside = !isAside;
            Settle();
        }
        Cursor?.ActionDrag(from, Vector3.Lerp(from, to, SeenPart(from, to)), SizeOf(layer, end));
    }

    /// It lies neither off the screen nor behind what hangs there.
    public bool Sees(Vector3 place) => SeenPart(Vector3.Zero, ToPopups(TargetLayer.BATTLE, place)) == 1;

    /// The player's own.
    void FindTowers(List<Area> found)
    {
        if (owner?.Battle is not { IsGone: false, MainPlayer: { } side } battle || TQCameraManager.Instance.PopupCamera is not { } canvas) return;
        foreach (var tower in side.towerManager.battleObjects.Values)
        {
            var (place, half) = (battle.WorldOf(tower.Location), SizeOf(TargetLayer.BATTLE, default) / 2);
            var at = ToPopups(TargetLayer.BATTLE, place) - canvas.Object.WorldPosition;
            found.Add(new(at.X - half.X, at.Y - half.Y, at.X + half.X, at.Y + half.Y));
        }
    }

    /// Of what stands on a tile.
    static Vector2 SizeOf(TargetLayer layer, Vector3 position)
    {
        if (layer != TargetLayer.BATTLE) return default;
        var size = ToPopups(layer, position + new Vector3(1, 1, 0)) - ToPopups(layer, position);
        return new(size.X, size.Y);
    }

    Area PanelInPopups()
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        viewContainer.Box!.WorldCorners(corners);
        Vector3 a = ToPopups(TargetLayer.BATTLE_UI, new(corners[0], 0)), b = ToPopups(TargetLayer.BATTLE_UI, new(corners[2], 0));
        return new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y));
    }

    public void HideCursor() => Cursor?.Hide();

    /// Of a way that may lead off the screen or behind what hangs from above: there nobody would see the hand.
    static float SeenPart(Vector3 from, Vector3 to)
    {
        if (TQCameraManager.Instance.PopupCamera is not { } canvas) return 1;
        var (window, way) = (canvas.Window.Grown(-Edge, -Edge), to - from);
        float top = MathF.Min(window.Top, canvas.Object.Box!.Size.Y / 2 - BattleUIManager.CeilingOn(canvas) - Edge / 2);
        return Math.Clamp(MathF.Min(Part(way.X, from.X, window.Left, window.Right), Part(way.Y, from.Y, window.Bottom, top)), 0, 1);

        static float Part(float way, float from, float low, float high) => way == 0 ? 1 : ((way > 0 ? high : low) - from) / way;
    }

    static Vector3 ToPopups(TargetLayer layer, Vector3 position)
    {
        var (cameras, place) = (TQCameraManager.Instance, new Vector2(position.X, position.Y));
        return layer switch
        {
            TargetLayer.BATTLE when cameras.BattleCamera is { } camera => ToPopups(camera.ToScreen(place)),
            TargetLayer.BATTLE_UI when cameras.BattleUICamera is { } canvas => ToPopups(Vector2.Transform(place, Down(canvas.Object.World) * canvas.ToWindow)),
            _ => position
        };
    }

    static Vector3 ToPopups(Vector2 pixel) => TQCameraManager.Instance.PopupCamera is { } canvas
        ? new(Vector2.Transform(pixel, Down(canvas.ToWindow) * canvas.Object.World), 0) : new(pixel, 0);

    static Matrix3x2 Down(Matrix3x2 up)
    {
        Matrix3x2.Invert(up, out var down);
        return down;
    }
}
