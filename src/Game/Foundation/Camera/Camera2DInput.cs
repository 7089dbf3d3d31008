namespace ZP.Game.Common;

/// Drags the view over the board, and is what the battle talks to.
public sealed class Camera2DInput : UpdateableMonoScript
{
    public Camera2DLimitController controller;

    /// World units that the view moves when a drag crosses the whole screen.
    public float controlFactor = 4;

    [NotSaved] public bool isHoldInput = true, isHoldMove;

    /// In window pixels.
    Vector2 firstInput;

    /// Since the last fixed step, which makes one move of it: several frames may lie between two steps.
    Vector2 way;

    bool isInput;

    public float OriginCameraSize => controller.CameraOriginSize;

    protected override void FixedFrame() => way = Vector2.Zero;

    protected override void Frame()
    {
        var pointer = App.Pointer;
        if (isHoldInput) isInput = false;
        else if (pointer.PressedNow) (isInput, firstInput, way) = (!IsOnInterface(pointer), pointer.Pixel, Vector2.Zero);
        else if (!pointer.IsDown) isInput = false;
        else if (isInput) Drag(pointer.Pixel);
    }

    /// Of the board, in tiles. Drags are off until the battle allows them.
    public void Initialization(Vector3 tileBoundCenter, (int X, int Y) tilemapSize)
    {
        isHoldInput = true;
        controller.Initialization(tileBoundCenter, tilemapSize);
    }

    public void Dispose() => controller.Dispose();

    /// Drags are off while an object is followed.
    public void SetPlayerTransform(SceneObject? t)
    {
        isHoldInput = t != null;
        controller.SetPlayerTransform(t);
    }

    public void ShowToo(Area thing) => controller.ShowToo(thing);

    public void SetZoomOut(float value) => controller.SetZoomOut(value);

    public void SetZoomIn()
    {
        if (!IsZoom()) controller.SetZoomIn();
    }

    /// At its normal size.
    public bool IsZoom() => controller.IsZoom();

    /// Stops where it is.
    public void SetMoveVectorToNowCampos() => controller.SetMoveVector(Vector3.Zero);

    /// Glides to a point of the world.
    public void SetMoveVectorForced(Vector3 point) => controller.SetMoveVector((point - Object.WorldPosition) with { Z = 0 }, lerpMove: true);

    public void SetHoldMove(bool hold) => isHoldMove = hold;

    public void SetHoldInput(bool hold) => isHoldInput = hold;

    /// While moves are held the finger is still watched, so that the view does not jump after it later.
    void Drag(Vector2 to)
    {
        var moved = firstInput - to;
        firstInput = to;
        if (isHoldMove) return;
        way += moved / controller.GameCamera.Window;
        controller.SetMoveVector(new(way * controlFactor, 0));
    }

    /// A drag that begins on a button or a sheet is none of the board.
    static bool IsOnInterface(Pointer pointer) =>
        pointer.Under.Count > 0 && pointer.Under[0].Box != null && pointer.Under[0].Own<IBoardTouch>() == null;
}
