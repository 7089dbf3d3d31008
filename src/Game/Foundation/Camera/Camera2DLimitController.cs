namespace ZP.Game.Common;

/// Moves the battle camera in the fixed step and keeps its view on the board. Where the view is larger than the board, the
/// board stands in its middle.
public sealed class Camera2DLimitController : UpdateableMonoScript
{
    /// Tiles between whom it follows and the window's edges that keep him clear of them, and of the stick.
    static readonly Vector2 clear = new(0.9f, 4.4f);

    /// Where it starts, and its depth. Every move adds x and y again.
    public Vector3 cameraPosition;

    /// Part of the way to a followed object or a glide's end that a second closes: at 45, nine tenths in each step.
    public float cameraMoveSpeed = 45;

    /// Half the height of the view in tiles, while nothing zooms.
    public float cameraOriginSize = 8;

    WorldCamera gameCamera = null!;
    SceneObject? playerTransform;
    Vector3 inputVector;
    bool useLerp;

    /// Tiles by which the view stands beside whom it follows, and where he was then.
    Vector3 aside, followed;

    /// What the view was to show beside him. It is forgotten with his first step.
    Area? shown;

    /// Where the view was sent last. A large window moves it away from there, a small one finds back.
    Vector3 wish;
    Vector2 window;

    public WorldCamera GameCamera => gameCamera;

    public float CameraOriginSize => cameraOriginSize;

    protected override void FixedFrame()
    {
        if (gameCamera is not { IsLive: true }) return;
        if (window != gameCamera.Window)
        {
            (window, aside) = (gameCamera.Window, default); // a narrower one would not hold him
            if (shown is { } thing) ShowToo(thing);
            MoveTo(wish);
        }
        var position = Object.WorldPosition;
        if (playerTransform.Exists) MoveTo(Glide(Follow(playerTransform!.WorldPosition)));
        else if (position == inputVector) return;
        else if (useLerp)
        {
            FixCameraPosition(Glide(inputVector));
            wish = inputVector;
        }
        else MoveTo(inputVector + cameraPosition);

        Vector3 Glide(Vector3 to) => position + (to - position) * Math.Clamp(cameraMoveSpeed * App.Clock.Delta, 0, 1);
    }

    /// Size: of the board, in tiles.
    public void Initialization(Vector3 tilemapBoundCenter, (int X, int Y) tilemapSize)
    {
        gameCamera = Object.Get<WorldCamera>();
        var (center, mapSize) = (new Vector2(tilemapBoundCenter.X, tilemapBoundCenter.Y), new Vector2(tilemapSize.X, tilemapSize.Y) / 2);
        gameCamera.Limits = new(center.X - mapSize.X, center.Y - mapSize.Y, center.X + mapSize.X, center.Y + mapSize.Y);
        gameCamera.Size = cameraOriginSize;
        Object.WorldPosition = inputVector = wish = cameraPosition;
        window = gameCamera.Window;
        UpdateManager.Instance.RegisterAtFrameUpdater(this);
    }

    public void Dispose(Action? onComplete = null) => UpdateManager.Instance.DeregisterAtFrameUpdater(this, onComplete);

    /// Jumps to an object and follows it; without one the view stays where it is.
    public void SetPlayerTransform(SceneObject? t)
    {
        (playerTransform, aside, shown) = (t, default, null);
        MoveTo(t?.WorldPosition ?? wish);
    }

    /// Steps aside as far as it takes to have this in view, too, unless that brings whom it follows too near to an edge.
    public void ShowToo(Area thing)
    {
        if (!playerTransform.Exists) return;
        shown = thing;
        followed = playerTransform!.WorldPosition;
        var (middle, half) = (gameCamera.Clamp(new(followed.X, followed.Y)), gameCamera.Half);
        var (low, high) = (thing.Corner - middle + half, thing.Corner + thing.Size - middle - half);
        var way = Vector2.Min(low, Vector2.Zero) + Vector2.Max(high, Vector2.Zero);
        var beside = middle + way - new Vector2(followed.X, followed.Y);
        if (way != Vector2.Zero && Vector2.Abs(beside) is var far && far.X <= half.X - clear.X && far.Y <= half.Y - clear.Y) aside = new(beside, 0);
    }

    public void SetZoomOut(float value)
    {
        gameCamera.Size = value;
        MoveTo(Object.WorldPosition);
    }

    public void SetZoomIn() => SetZoomOut(cameraOriginSize);

    public bool IsZoom() => gameCamera.Size == cameraOriginSize;

    /// From where the camera is now. Without a glide it is there with the next step.
    public void SetMoveVector(Vector3 moveVec, bool lerpMove = false) => (inputVector, useLerp) = (Object.WorldPosition + moveVec, lerpMove);

    /// Each step that he makes brings him nearer to the middle: on his way to what was shown, too, the view stands still until then.
    Vector3 Follow(Vector3 to)
    {
        float far = aside.Length(), walked = Vector3.Distance(to, followed);
        followed = to;
        if (walked > 0) shown = null;
        aside = far > walked ? aside * (1 - walked / far) : default;
        return to + aside;
    }

    /// And wants to be nowhere else.
    void MoveTo(Vector3 position)
    {
        FixCameraPosition(position);
        inputVector = Object.WorldPosition;
    }

    void FixCameraPosition(Vector3 position)
    {
        wish = position;
        Object.WorldPosition = new(gameCamera.Clamp(new(position.X, position.Y)), cameraPosition.Z);
    }
}
