using ZP.Game.Common;

namespace Morvale.Debugging;

/// Stands where the lobby will be: it leads from night to night, and remembers how far the player got.
public sealed class NightEnd : Component
{
    /// Where battles go when they are over.
    public const string Scene = "TQMainScene";

    const string Reached = "night";

    /// The table's last row only announces what comes next.
    static int Last => CampaignDataManager.Instance.GetMaxCampaignId() - 1;

    protected override void Started()
    {
        var result = IBattleAccount.Current.battleResultParam;
        IBattleAccount.Current.battleResultParam = null;
        if (result == null)
        {
            Open(Math.Max(1, App.Preferences.Get(Reached, 1)));
            return;
        }
        PopupManager.Instance.OpenPopup<PopupNightOver>().Show(result, Next(result), App.Quit);
    }

    /// The night after one that was won, else the same once more. A challenge can always be tried again.
    Action? Next(PopupBattleResultParam result)
    {
        if (result is PopupBattleResultParamMission call) return () => App.LoadScene($"Call-{call.challengeId}");
        if (result is not PopupBattleResultParamCampaign night) return () => Open(1);
        if (night.campaignResult != CampaignResult.Victory) return () => Open(night.campaignId);
        if (night.campaignId >= Last) return null;
        App.Preferences.Set(Reached, Math.Max(App.Preferences.Get(Reached, 1), night.campaignId + 1));
        App.Preferences.Save();
        return () => Open(night.campaignId + 1);
    }

    void Open(int night) => App.LoadScene($"Night-{night}");
}
