using Morvale.TQ;

namespace Game.Tests.Lobby;

/// What the hand tells new players in the lobby.
public sealed class GuideTests : LobbyStage
{
    const int Plaster = 1, Other = 2;

    readonly TQMainScene lobby;

    public GuideTests()
    {
        SkillCardDataManager.Instance.Fill(new() { id = Other }, new() { id = Plaster });
        SkillCardLevelDataManager.Instance.Fill();
        List<string> faults = [];
        App.Logged = (level, text) => { if (level == LogLevel.Error) faults.Add(text); };
        App.LoadScene("TQMainScene");
        App.Frame(1 / 60.0);
        lobby = App.Only<TQMainScene>() ?? throw new InvalidOperationException(string.Join('\n', faults));
        Popups.CloseAllPopup();
        lobby.OnReturnToMain();
    }

    /// What the hand points at, and what it says.
    string Hint
    {
        get
        {
            for (int i = 0; i < 60; i++) App.Frame(1 / 60.0);
            var hand = TQTutorialManager.Instance;
            if (!hand.cursor.Object.Active) return "";
            var at = hand.cursor.Object.WorldPosition;
            string said = hand.tip.Object.Active ? hand.tip.txtLabel.Value : "";
            return $"{UITutorialMarker.pool.Values.SelectMany(all => all).Where(one => one.Object.ActiveInTree).MinBy(one => Vector2.Distance(new(at.X, at.Y), Middle(one)))!.type} {said}".Trim();
        }
    }

    static Vector2 Middle(UITutorialMarker one)
    {
        var canvas = Canvas.Of(TQTutorialManager.Instance.cursor.Object)!;
        Matrix3x2.Invert(canvas.ToWindow, out var back);
        return Vector2.Transform(one.Pixel, back * canvas.Object.World);
    }

    [Fact]
    public void BeginnersAreLedToTheirFirstNight()
    {
        Assert.Equal("MAIN_START NEWBIE_GUIDE_002", Hint);
        lobby.layerMain.OnBottomToggle(UIMainMenuButton.ButtonId.SHOP);
        Assert.Equal("MAIN_HOME NEWBIE_GUIDE_001", Hint);
        lobby.layerMain.OnBottomToggle(UIMainMenuButton.ButtonId.BATTLE);
        Assert.Equal("ENTER_CAMPAIGN", Hint);
        lobby.SceneMoveStep2(true);
        lobby.OnEnterCampaign();
        Assert.Equal("SELECT_CAMPAIGN_BATTLE", Hint);
        Popups.OpenConfirm("", "");
        Assert.Equal("", Hint);
    }

    [Fact]
    public void WhoKnowsTheWayIsLeftAlone()
    {
        Player.Set(won: 2);
        Assert.Equal("", Hint);
    }
}
