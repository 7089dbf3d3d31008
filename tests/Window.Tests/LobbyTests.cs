using Dev;

namespace WindowTests;

/// Everything in the lobby is pressed, on every screen and in every popup, over the real servers.
public sealed class LobbyTests
{
    const int Endless = 5000;

    [Theory]
    [InlineData(false, 720, 1280, "SignIn RouletteByProduct")]
    [InlineData(true, 720, 1280, "CapsuleMachine CharacterLevelUp MultiplayRankingV2 PayCost")]
    [InlineData(true, 1280, 720, "CapsuleMachine CharacterLevelUp MultiplayRankingV2 PayCost")]
    public void Every_control_does_something(bool rich, int width, int height, string popups)
    {
        Assert.NotEqual("", Repository.Content);
        Explorer? explorer = null;
        using var stage = new LobbyStage((level, text) => { if (level != LogLevel.Info) explorer?.Hear(text); }, new NoCard(width, height));
        if (rich) stage.GrowRich();
        explorer = new(stage) { IsPatient = width > height }; // keys begin at the same things in both forms
        explorer.Run(Endless);
        Assert.Equal("", string.Join("\n", explorer.Faults));
        Assert.Empty(popups.Split(' ').Select(static name => "Popup" + name).Except(explorer.Popups)); // it came so deep
    }

    /// From the first start to the first box and the first card in the deck, and on to the lab.
    [Fact]
    public void A_new_player_is_led_by_the_hand()
    {
        Assert.NotEqual("", Repository.Content);
        var faults = new List<string>();
        using var stage = new LobbyStage((level, text) => { if (level == LogLevel.Error) faults.Add(text); });
        var player = TQRootV2.Instance.player;
        var apprentice = new Apprentice(stage);
        Assert.True(apprentice.FollowUntil(() => player.skillCards.GetAllItems().Count > 1), string.Join('\n', apprentice.Heard));
        Assert.True(apprentice.FollowUntil(() => player.skillCardDeckPresets.CurrentPreset.isEquipped(1)), string.Join('\n', apprentice.Heard));
        Assert.True(apprentice.FollowUntil(() => player.passiveStats.GetAllItems().Exists(static stat => stat.level > 1)), string.Join('\n', apprentice.Heard));
        Assert.Equal(2, player.newbieLevel);
        Assert.Empty(faults);
    }
}
