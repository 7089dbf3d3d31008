using Morvale.Templates;
using ZP.Game.Common;

namespace Morvale.TQ;

/// Starts what every scene uses. In its file the fields name prefabs; once it runs they are its own copies.
public sealed class TQManager : MonoSingleton<TQManager>
{
    public PopupManager popupManager;
    public SoundManager soundManager;

    protected override void OnAwake()
    {
        popupManager = Place(popupManager);
        soundManager = Place(soundManager);
        popupManager.Initialization();
        soundManager.Initialization();
    }

    T Place<T>(T prefab) where T : Component => prefab.Object.Clone(Object).Get<T>();
}
