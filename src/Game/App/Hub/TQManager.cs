using Morvale.Templates;
using ZP.Game.Common;

namespace Morvale.TQ;

/// Starts what every scene uses. In its file the fields name prefabs; once it runs they are its own copies.
public sealed class TQManager : MonoSingleton<TQManager>
{
    public PopupManager popupManager;
    public SoundManager soundManager;
    public TQTooltipManager tooltipManager;
    public ToastMessageManager toastMsgManager;
    public TQBadgeManager? badgeManager;

    /// Frames the interface in windows that are wider or higher than it.
    public SceneObject letterBox;
    public TQPostProccessManager postProccessManager;

    /// How interfaces that grow with the window follow it.
    public Match screenMatchMode;

    public TQBadgeManager? BadgeManager => badgeManager;
    public TQPostProccessManager PostProccessManager => postProccessManager;

    protected override void OnAwake()
    {
        HideLetterBox();
        App.SceneLoaded += FitCanvases;
        popupManager = Place(popupManager);
        soundManager = Place(soundManager);
        popupManager.Initialization();
        soundManager.Initialization();
        tooltipManager.Initialization();
        toastMsgManager.Initialization();
        badgeManager?.Initialization();
    }

    protected override void Destroyed() => App.SceneLoaded -= FitCanvases;

    public void ShowLetterBox() => letterBox.Active = true;

    public void HideLetterBox() => letterBox.Active = false;

    void FitCanvases(Scene scene)
    {
        foreach (var canvas in App.All<Canvas>(inactiveToo: true))
            if (canvas.Match is not (Match.Pixels or Match.Grow)) canvas.Match = screenMatchMode;
    }

    T Place<T>(T prefab) where T : Component => prefab.Object.Clone(Object).Get<T>();
}
