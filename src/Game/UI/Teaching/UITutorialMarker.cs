/// Registers the control that it lies on, so that a lesson can find it and point at it.
public sealed class UITutorialMarker : Component, IMain
{
    public enum Type
    {
        UNDEFINED = 0, TOWER_UPGRADE_BUTTON = 1, TOWER_BUILD_TABMENU_BUTTON = 2, TOWER_BUILD_BUTTON = 3, TUTORIAL_COMPLETE = 4, MAIN_START = 5,
        ENTER_CAMPAIGN = 6, SELECT_CAMPAIGN_BATTLE = 7, EQUIP_CARD = 8, USE_ACTIVE_SKILL = 9, CARD_UNLOCK = 10, USE_BOX_KEY = 11,
        UPGRADE_PLAYER_PASSIVE_STAT = 12, ENTER_CALLS = 13, ENTER_ROOMS = 14, MAIN_HOME = 30, MAIN_CARD = 31, MAIN_LAB = 32,
        MAIN_CHARACTER = 33
    }

    /// Frames.
    const int Moment = 10;

    static readonly PerApp<Dictionary<Type, List<UITutorialMarker>>> registry = new(static () => []);

    /// Where the hand went last, and in which frame it was there.
    static readonly PerApp<(UITutorialMarker? Marker, long Frame)> pointed = new(static () => default);

    public Type type;

    /// Which one of its type: a tower, a menu's group, a kind of skill.
    public int value = -1;

    /// What belongs to the control, such as a tab's toggle.
    public SceneObject? valueInstance;

    /// The control has a frame of its own, with a tag on it: the hand lays none over them.
    public bool isFramed;

    /// Something pointed here.
    public bool triggerValue1;

    public bool IsMain => false;

    /// The hand lies on it, or did a moment ago.
    public bool IsPointedAt => pointed.Value is var (marker, frame) && marker == this && App.Clock.Frames - frame <= Moment;

    /// Seen only while a screen is laid out.
    public SceneObject? markerClip;

    public static Dictionary<Type, List<UITutorialMarker>> pool => registry.Value;

    public Box rectTransform { get; private set; } = null!;
    public Canvas? rootCanvas { get; private set; }

    /// The middle, in window pixels, y up from the lower left corner.
    public Vector2 Pixel => Vector2.Transform(rectTransform.Corner + rectTransform.Size / 2, Canvas.PlaceOf(Object) ?? Matrix3x2.Identity);

    /// Its width and height in units of another canvas.
    public Vector2 SizeOn(Canvas canvas)
    {
        if (!Matrix3x2.Invert(canvas.ToWindow, out var back)) return rectTransform.Size;
        var place = (Canvas.PlaceOf(Object) ?? Matrix3x2.Identity) * back;
        return new(new Vector2(place.M11, place.M12).Length() * rectTransform.Size.X, new Vector2(place.M21, place.M22).Length() * rectTransform.Size.Y);
    }

    bool IsOnScreen
    {
        get
        {
            if (!Object.ActiveInTree || rootCanvas is not { IsGone: false, Object.Box: { } screen } || !Matrix3x2.Invert(rootCanvas.ToWindow, out var back)) return false;
            var at = Vector2.Transform(Pixel, back) - screen.Corner;
            return at.X >= 0 && at.Y >= 0 && at.X < screen.Size.X && at.Y < screen.Size.Y;
        }
    }

    public void PointAt() => pointed.Value = (this, App.Clock.Frames);

    protected override void Created()
    {
        if (!pool.TryGetValue(type, out var same)) pool.Add(type, same = []);
        same.Add(this);
        markerClip?.Active = false;
        (rectTransform, rootCanvas) = (Object.MakeBox(), Canvas.Of(Object));
    }

    protected override void Destroyed() => pool.GetValueOrDefault(type)?.Remove(this);

    /// The first one that can be seen. None when there is none.
    public static UITutorialMarker? FindMarker(Type type, int value)
    {
        foreach (var marker in FindMarkers(type) ?? [])
            if (marker.value == value && marker.IsOnScreen) return marker;
        return null;
    }

    /// Hidden ones too, in the order in which they came. None when no such marker ever came.
    public static List<UITutorialMarker>? FindMarkers(Type type) => pool.GetValueOrDefault(type);
}
