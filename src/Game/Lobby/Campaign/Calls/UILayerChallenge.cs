using Morvale.UI;
using ZP.Game.Common;

/// All challenges.
public sealed class UILayerChallenge : UILayer
{
    /// Of the preferences, with the player's public id behind it: he has read the help and wants no more of it.
    const string HelpRead = "DONT_SHOW_CHALLENGE_HELP@";

    public Button backButton;
    public UICurrency freeStaminaText, pricedStaminaText;
    public UICurrency? chipText;
    public MVList challengeList;

    public void Init()
    {
        var player = _owner!;
        freeStaminaText.text = $"{player.challengeStamina.freeStamina} / {TQRootV2.Instance.constManager.GetInt("CHALLENGE_STAMINA_CHARGE_MAX_AMT", 0)}";
        pricedStaminaText.text = $"{player.challengeStamina.pricedStamina}";
        pricedStaminaText.Object.Active = player.challengeStamina.pricedStamina > 0;
        chipText?.SyncCostValue();
        challengeList.SetData(ChallengeModeDataManager.Instance.GetAllObjects().ConvertAll(static mode => (object)new UIChallengeStageData(mode.id)));
        string read = HelpRead + player.publicId;
        if (App.Preferences.Has(read)) return;
        ShowHelp(new()
        {
            label = "COM87".GetML(),
            onClosed = isOn =>
            {
                if (!isOn) return;
                App.Preferences.Set(read, "N");
                App.Preferences.Save();
            }
        });
    }

    public override bool OnBackKey()
    {
        if (backButton.onClick.BoundCount == 0) return false;
        backButton.onClick.Raise();
        return true;
    }

    public void OnSelectChallenge(MVListBase<object> list, MVListItemBase<object>? item)
    {
        if (item?.GetData() is not UIChallengeStageData challenge) return;
        if (challenge.isComingSoon) ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "CHALLENGE_COMING_SOON".GetML());
        else PopupManager.Instance.OpenPopup<PopupChallengeStageSelect>().Show(challenge.Clone());
    }

    public void OnHelp() => ShowHelp(null);

    public void OnOpenChallengeBoxShop() => PopupManager.Instance.OpenPopup<PopupChallengeCardBoxShop>().Show(static () => { });

    public static void ShowHelp(PopupContentNoticeToggle? toggleOption) => PopupManager.Instance.OpenPopup<PopupContentNotice>().Show("COM67",
    [
        Section("CHALLENGE_HELP_TITLE", "CHALLENGE_HELP01", "CHALLENGE_HELP02", "CHALLENGE_HELP03"),
        Section("CHALLENGE_TICKET_HELP_TITLE", "CHALLENGE_TICKET_HELP01", "CHALLENGE_TICKET_HELP02")
    ], toggleOption);

    static UISectionViewData Section(string title, params string[] lines) => new(title.GetML(), lines.Select(static line => line.GetML()));
}
