using Morvale.ObjectPooling;

namespace ZP.Game.Common;

/// Opens every popup by its class and keeps the open ones as a stack, with a dim layer right below the top one.
public sealed partial class PopupManager : SingletonComponent<PopupManager>, IPopups
{
    const int WrappersAhead = 4;

    static readonly string popupPath = "Prefabs/Popups/{0}";

    /// Holds the dim layer and the wrappers of the open popups, and nothing else.
    public SceneObject popupParentTrans;
    public SceneObject dimdObject;
    public PopupItemWapper wrapperSample;
    public PopupTransitionProperties transitionProperties = new();

    MVGameObjectPool<PopupItemWapper> wrapperPool = null!;

    /// Frames in which a popup opened and closed last: one that follows another comes under the same hand.
    long openedAt = -1, closedAt = -1;

    /// The top one last. There is none before Initialization.
    public List<PopupItem> popupItems { get; private set; } = null!;

    /// Once; its host calls it.
    public void Initialization()
    {
        if (popupItems != null) return;
        popupItems = [];
        dimdObject.Active = false;
        wrapperPool = new(wrapperSample, WrappersAhead, Object);
    }

    /// The caller then fills it.
    public T OpenPopup<T>() where T : PopupItem
    {
        App.Keys.StopTyping(); // Enter would ask again and again
        var wrapper = wrapperPool.Pop().Get<PopupItemWapper>();
        wrapper.Object.MoveUnder(popupParentTrans);
        var popup = Fill<T>(wrapper);
        popupItems.Add(popup);
        App.Focus.Open(wrapper.Object);
        wrapper.Play(transitionProperties);
        if (!App.Hand.Acts || popup.isUnexpected || closedAt == App.Clock.Frames) wrapper.Startle(isAnswer: !popup.isUnexpected && App.Hand.Waits);
        openedAt = App.Clock.Frames;
        PlaceDimd();
        popup.Object.Find<TextField>()?.Focus(); // Who is asked to write can write at once
        return popup;
    }

    /// Only a popup's own OnClose calls this.
    public void RemovePopup(PopupItem popup)
    {
        if (!popupItems.Contains(popup)) return;
        wrapperPool.Push(popup.wrapper!.Object);
        popupItems.Remove(popup);
        closedAt = App.Clock.Frames;
        if (openedAt == closedAt && popupItems is [.., var next]) next.wrapper!.Startle(isAnswer: true);
        try { popup.Dispose(); }
        finally
        {
            popup.Object.Destroy();
            PlaceDimd();
        }
    }

    /// Somebody touched the dim layer.
    public void CloseLastPopup()
    {
        if (popupItems is [.., { isCloseableFromOutSideClick: true, IsStartling: false } top]) top.OnClose();
    }

    /// The back key. True when there was a popup, whether or not it closed.
    public bool CloseLastPopupForce()
    {
        if (popupItems is not [.., var top]) return false;
        if (top.IsStartling) return true;
        top.OnBackKey();
        if (!popupItems.Contains(top)) App.Pointer.Answer("back");
        return true;
    }

    /// Also takes off those that would rather stay.
    public void CloseAllPopup()
    {
        while (popupItems is [.., var top])
        {
            top.OnClose();
            RemovePopup(top);
        }
    }

    /// A wrapper whose popup cannot be made goes back: left in the stack, it would put the dim layer in the wrong place.
    T Fill<T>(PopupItemWapper wrapper) where T : PopupItem
    {
        try { return wrapper.SetItem<T>(string.Format(popupPath, typeof(T).FullName)); }
        catch
        {
            wrapperPool.Push(wrapper.Object);
            foreach (var half in wrapper.Object.Children) half.Destroy();
            throw;
        }
    }

    void PlaceDimd()
    {
        dimdObject.Active = popupItems.Count > 0;
        if (dimdObject.Active) dimdObject.Index = popupItems.Count - 1;
    }
}
