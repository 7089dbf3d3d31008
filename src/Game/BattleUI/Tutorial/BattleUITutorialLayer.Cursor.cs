/// The hand that points. It lives above popups, whatever it points at.
public sealed partial class BattleUITutorialLayer
{
    static UITutorialCursor? Cursor => App.Current.Only<TQTutorialManager>()?.cursor;

    public void SetCursorClick(string? tip, TargetLayer layer, Vector3 position, UITutorialCursor.FocusStyle focusStyle)
    {
        Cursor?.Show(tip);
        Cursor?.ActionClick(ToPopups(layer, position), focusStyle);
    }

    public void SetCursorClick(string? tip, UITutorialMarker marker, UITutorialCursor.FocusStyle focusStyle)
    {
        Cursor?.Show(tip);
        Cursor?.ActionClick(ToPopups(marker.Pixel), focusStyle);
    }

    public void SetCursorDrag(string? tip, TargetLayer layer, Vector3 start, Vector3 end)
    {
        Cursor?.Show(tip);
        Cursor?.ActionDrag(ToPopups(layer, start), ToPopups(layer, end));
    }

    public void HideCursor() => Cursor?.Hide();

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
