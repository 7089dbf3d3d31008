namespace ZP.Game.Common;

/// What every popup builds on. Its prefab lies in Popups and is called like its class.
public abstract class PopupItem : Component
{
    public enum OpenTransition { NONE = 0, PUNCH = 1, SLIDE_UP = 2 }

    public OpenTransition openTransition;
    public bool useOpenSfx = true;

    /// What holds it while it is open.
    [NotSaved] public PopupItemWapper? wrapper;

    /// A touch beside the popup closes it.
    public virtual bool isCloseableFromOutSideClick => true;

    /// It opens by itself, or under a press that was meant for something else.
    public virtual bool isUnexpected => false;

    /// Right after it was made, before its opener fills it.
    public virtual void Init() { }

    /// It was taken off the stack and is about to be destroyed. Callbacks are dropped here.
    public virtual void Dispose() { }

    /// Asked to close. One that has something to do first does it and then calls this.
    public virtual void OnClose() => PopupManager.Instance.RemovePopup(this);

    public virtual void OnCancel() => OnClose();

    public virtual void OnBackKey() => OnClose();

    /// A press now was still meant for what was there before.
    public bool IsStartling => wrapper?.canvasGroup.IsStartling == true;

    /// Something to press has just appeared in it, or it has itself.
    protected void Startle() => wrapper?.Startle();
}
