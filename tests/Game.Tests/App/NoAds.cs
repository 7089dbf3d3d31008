using TQ.Ads;

namespace Game.Tests;

/// The game without any advertisement: whoever wants to see one is told so at once.
sealed class NoAds
{
    public NoAds()
    {
        var ads = TQRootV2.Instance.adManager = new SceneObject("ads").Add<TQAdManager>();
        ads.Init(new(), TQAdManager.ModuleType.DISABLED, null, static _ => { });
        ads.onNotAvailableAds += () => Wanted++;
    }

    public int Wanted { get; private set; }
}
