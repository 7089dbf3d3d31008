using Morvale.ObjectPooling;

namespace ZP.Game.Common;

/// Frames one open popup and carries its transition.
public sealed class PopupItemWapper : Component, IMVGameObjectPoolable
{
    /// Seconds in which a press may still have been meant for what was there before.
    const double Surprise = 1;

    /// The same where a popup answers what the player did last, or follows one that he closed: he waits for it, and only a double click goes astray.
    const double Answer = 0.35;

    public Group canvasGroup;
    [NotSaved] public PopupItem? popup;

    public void OnCreated() { }

    public void OnPop()
    {
        Clear();
        canvasGroup.Startle(0);
    }

    public void OnPush()
    {
        Clear();
        Unlink();
    }

    public void OnDispose()
    {
        Clear();
        Unlink();
    }

    public T SetItem<T>(string path) where T : PopupItem
    {
        var item = App.Prefabs.Load(path).Clone(Object).Get<T>();
        (popup, item.wrapper) = (item, this);
        item.Init();
        return item;
    }

    public void Play(PopupTransitionProperties properties)
    {
        if (popup!.useOpenSfx) SoundManager.Instance?.PlayUIEffect(UIEffectType.APPEAR_POPUP);
        switch (popup.openTransition)
        {
            case PopupItem.OpenTransition.NONE:
                Clear();
                break;
            case PopupItem.OpenTransition.PUNCH:
                Appear(properties, App.Tweens.Punch(Object, properties.punch, properties.duration, properties.vibrator, properties.elasticity));
                break;
            case PopupItem.OpenTransition.SLIDE_UP:
                var end = Object.Position;
                Object.Position += new Vector3(properties.slideUp, 0);
                Appear(properties, App.Tweens.Move(Object, end, properties.duration));
                break;
        }
    }

    /// Neither mouse nor keys press anything in it for a moment, unless the player's hand has rested.
    public void Startle(bool isAnswer = false)
    {
        if (App.Hand.IsBusy) canvasGroup.Startle(isAnswer ? Answer : Surprise);
    }

    /// Back to rest, without jumping to a movement's end.
    public void Clear()
    {
        App.Tweens.StopAll(canvasGroup);
        App.Tweens.StopAll(Object);
        (canvasGroup.Alpha, canvasGroup.Hears) = (1, true);
        (Object.Scale, Object.Position) = (Vector3.One, Vector3.Zero);
    }

    /// Deaf until the movement ends, but never open to a touch on what lies below. In real time: a paused game has popups too.
    void Appear(PopupTransitionProperties properties, Tween movement)
    {
        (canvasGroup.Alpha, canvasGroup.Hears) = (0, false);
        App.Tweens.Fade(canvasGroup, 1, properties.duration).InRealTime();
        movement.InRealTime().Then(() => canvasGroup.Hears = true);
    }

    void Unlink()
    {
        popup?.wrapper = null;
        popup = null;
    }
}
