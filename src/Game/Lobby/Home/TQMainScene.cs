using Morvale.Net;
using Morvale.TQ;
using ZP.Game.Common;

/// The lobby. It shows one of its layers, and whatever waits for the player when he comes.
public sealed partial class TQMainScene : TQScene, ITQRootV2InitDelegator
{
    public UILayerMain layerMain;
    public UILayerCampaign layerCampaign;
    public UILayerReady layerReady;
    public UILayerMultiReady layerReadyMulti;
    public UILayerChallenge layerChallenge;

    /// How deep the player is, by its number "Depth": 0 at home, 1 in the battle tab, 2 in one of the modes.
    public ClipPlayer sceneAnimator;

    /// For those who have won a night.
    public List<SceneObject> hideObjectsForNewbie = [];

    /// No offer opens by itself.
    [NotSaved] public bool isLockOpenRecommendProducts = true;

    /// The card whose first skill mends doors. -1: not looked up yet.
    [NotSaved] public int skillCardIdActiveSkillRepair = -1;

    /// In milliseconds.
    const long Day = 24 * 60 * 60 * 1000;

    static TQRootV2 Root => TQRootV2.Instance;

    public int SceneDepth
    {
        get => sceneAnimator["Depth"];
        set => sceneAnimator["Depth"] = value;
    }

    protected override void Started()
    {
        base.Started();
        isLockOpenRecommendProducts = true;
        layerMain.onChangedMenu += OnMainChangedMenu;
        SceneMoveStep0(true);
        ShowLayer(null);
        Root.Init(this, null);
        TQManager.Instance.ShowLetterBox();
    }

    protected override void Frame() => UpdateTutorial();

    protected override void Destroyed()
    {
        ShowLayer(null);
        if (App.Only<MVServerTimeManager>() is { } clock) Forget(clock);
        if (_owner is not { } player) return;
        player.mainSceneEvent.outMillisecondsFromMainScene = (long)MVServerTimeManager.Instance.ServerTimeMilliseconds - (isDayOver ? Day : 0);
        Forget(player);
    }

    public override bool OnBackKey()
    {
        foreach (var layer in Layers)
            if (layer.GetActive()) return layer.OnBackKey();
        return false;
    }

    public void OnInitProgress(float ratio, string message) => Root.Log($"OnInitProgress(): {ratio} / {message}");

    public void OnComparedAppVersion() { }

    public void OnInitAds() => Root.Log("OnInitAds()");

    public void OnInit()
    {
        Root.Log("OnInit()");
        OnReturnToMain();
        RunPlayerMainSceneEvent();
        var clock = MVServerTimeManager.Instance;
        Forget(clock);
        clock.onChangedDay += OnChangedDay;
        clock.onErrorModifiedLocalTime += OnWokenUp;
        Forget(_owner!);
        _owner!.reviewTracker.onChangedPoint += OnChangedReviewTrackerPoint;
        _owner.shopProducts.onAddedNewProduct += OnAddedNewProduct;
        _owner.onPurchasedProduct += OnPurchasedProduct;
    }

    UILayer[] Layers => field ??= [layerMain, layerCampaign, layerReady, layerReadyMulti, layerChallenge];

    void ShowLayer(UILayer? wanted)
    {
        foreach (var layer in Layers) layer.SetActive(layer == wanted);
    }

    void Forget(MVServerTimeManager clock)
    {
        clock.onChangedDay -= OnChangedDay;
        clock.onErrorModifiedLocalTime -= OnWokenUp;
    }

    void Forget(TQPlayer player)
    {
        player.reviewTracker.onChangedPoint -= OnChangedReviewTrackerPoint;
        player.shopProducts.onAddedNewProduct -= OnAddedNewProduct;
        player.onPurchasedProduct -= OnPurchasedProduct;
    }

    /// Guides new players.
    partial void UpdateTutorial();
}
