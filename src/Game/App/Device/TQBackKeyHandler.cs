using TQ.Ads;
using ZP.Game.Common;

public enum BackKeyStatus { ACTIVE = 0, DEACTIVE = 1, DEACTIVE_AND_EXIT = 2 }

/// Where the back key goes: whatever lies on top takes it, and when nothing does, the player is asked whether to quit.
public sealed class TQBackKeyHandler : Component
{
    /// Nothing asks it.
    public BackKeyStatus backKeyStatus { get; set; }

    protected override void Shown() => App.Back += OnBackKey;

    protected override void Hidden() => App.Back -= OnBackKey;

    public void Init() => Object.Active = true;

    public static void QuitApp() => PopupManager.Instance.OpenConfirm("COM_TITLE".GetML(), "QUITAPP_MESSAGE".GetML(),
        static () => TQRootV2.Instance.Quit(), static () => { });

    bool OnBackKey()
    {
        bool hasTip = App.Only<TQTooltip>() != null; // one that was touched away still counts for its manager
        bool taken =
            App.Only<TQAdDummyView>() is { } ad && ad.OnBackKey() ||
            App.Only<TQLoadingLayer>() is { IsActivating: true } ||
            App.Only<TQTooltipManager>() is { } tooltips && tooltips.OnBackKey() && hasTip ||
            App.Only<TQRewardGettingLayer>() is { } rewards && rewards.OnBackKey() ||
            App.Only<BattlePreviewUILayerV2>() is { } announcement && announcement.OnBackKey() ||
            App.Only<PopupManager>() is { } popups && popups.CloseLastPopupForce() ||
            IBattleUI.Instance is { } battle && battle.OnBackKey() ||
            App.Only<TQScene>() is { } scene && scene.OnBackKey();
        if (!taken) QuitApp();
        return true;
    }
}
