using Dev;

namespace WindowTests;

/// Everything in the lobby is pressed, on every screen and in every popup, over the real servers.
public sealed class LobbyTests
{
    const int Endless = 5000;

    [Theory]
    [InlineData(false, "SignIn RouletteByProduct")]
    [InlineData(true, "CapsuleMachine CharacterLevelUp MultiplayRankingV2 PayCost")]
    public void Every_control_does_something(bool rich, string popups)
    {
        Assert.NotEqual("", Repository.Content);
        Explorer? explorer = null;
        using var stage = new LobbyStage((level, text) => { if (level != LogLevel.Info) explorer?.Hear(text); });
        if (rich) stage.GrowRich();
        explorer = new(stage);
        explorer.Run(Endless);
        Assert.Equal("", string.Join("\n", explorer.Faults));
        Assert.Empty(popups.Split(' ').Select(static name => "Popup" + name).Except(explorer.Popups)); // it came so deep
    }
}
