using Morvale.ObjectPooling;
using ZP.Game.Common;
using ZP.Inspector;

/// Short texts that come and go by themselves: one of each type at a time, and different types side by side.
public sealed class ToastMessageManager : SingletonComponent<ToastMessageManager>, IToasts
{
    const int Ahead = 2;

    /// How each type looks.
    public ToastMeaageDictionary toastMessageItems = [];

    public SceneObject objectPoolTransform, objectTransform;

    readonly Dictionary<ToastMessageType, MVGameObjectPool> toastItemPools = [];

    /// On the screen and not yet replaced.
    readonly Dictionary<ToastMessageType, ToastMessageItem> activatedItems = [];

    readonly List<ToastMessageItem> updated = [];

    public static ToastMessageManager Instansce => Instance;

    /// Its host calls it.
    public void Initialization()
    {
        toastItemPools.Clear();
        activatedItems.Clear();
        foreach (var (type, sample) in toastMessageItems)
            toastItemPools.Add(type, new(sample.Object, Ahead, objectPoolTransform, isPrefabSample: true));
    }

    public void ToastMessage(ToastMessageType type, string text) => ToastMessage(type, text, ToastMessageItemAlign.Center, default);

    /// The place counts from the middle of the screen or of its upper edge, y up. Ceiling: units below that edge above which it must not lie.
    public void ToastMessage(ToastMessageType type, string text, ToastMessageItemAlign align, Vector3 anchorPosition, float ceiling = float.NegativeInfinity)
    {
        Log.Info($"{type}: {text}");
        var item = toastItemPools[type].Pop().Get<ToastMessageItem>();
        item.Object.MoveUnder(objectTransform);
        if (align is ToastMessageItemAlign.Top or ToastMessageItemAlign.Center)
            item.Object.MakeBox().Hang(new(0.5f, align == ToastMessageItemAlign.Top ? 1 : 0.5f));
        item.Object.Position = new(anchorPosition.X, anchorPosition.Y, 0);
        item.Hangs = align == ToastMessageItemAlign.Top;
        item.SetText(type, text);
        if (activatedItems.Remove(type, out var before)) before.SkipAnimation();
        // Others that leave can still be read.
        item.GiveWayTo(objectTransform.All<ToastMessageItem>().Where(one => one.GetMsgType() != type), (item.Hangs ? 0 : objectTransform.Box!.Size.Y / 2) - anchorPosition.Y, item.Hangs, ceiling);
        activatedItems.Add(type, item);
    }

    /// Something else is to be read now.
    public void SendAway()
    {
        foreach (var item in objectTransform.All<ToastMessageItem>()) item.ReleaseItem();
    }

    /// Where messages lie, from the middle of their canvas.
    public void FindPlaces(List<Area> found)
    {
        if (activatedItems.Count == 0 || Canvas.Of(Object) is not { } canvas || !Matrix3x2.Invert(canvas.ToWindow, out var back)) return;
        foreach (var item in activatedItems.Values)
            if (item.plate != null) found.Add(Canvas.AreaOf(item.plate).In(back));
    }

    public void OnEndAnimate(ToastMessageItem item)
    {
        var type = item.GetMsgType();
        toastItemPools[type].Push(item.Object);
        if (activatedItems.GetValueOrDefault(type) == item) activatedItems.Remove(type);
    }

    protected override void Frame()
    {
        if (activatedItems.Count == 0) return;
        updated.Clear();
        updated.AddRange(activatedItems.Values);
        foreach (var item in updated) item.OnUpdate(App.Clock.RealDelta);
    }
}

[Saved]
public sealed class ToastMeaageDictionary : VisibleDictionary<ToastMessageType, ToastMessageItem>;
