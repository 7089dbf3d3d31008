using System.Text.Json;

namespace Servers.Tests;

public sealed class AccountTests : IDisposable
{
    readonly Night night = new();
    readonly string player;

    public AccountTests() => player = night.Player();

    public void Dispose() => night.Dispose();

    [Fact]
    public void ConsentsChangeWhereTheyAreGiven()
    {
        var first = Agree(1, 1, 0).privacy!;
        Assert.Equal((EntityPrivacy.Status.Agree, EntityPrivacy.Status.Reject), (first.pushConsent, first.marketingConsent));
        night.Now += TimeSpan.FromDays(1);
        var second = Agree(-1, -1, 1).privacy!;
        Assert.Equal((EntityPrivacy.Status.Agree, EntityPrivacy.Status.Agree), (second.pushConsent, second.marketingConsent));
        Assert.Equal((first.lastModifiedAgreeToTermsAndConditionsTime, night.Now.ToUnixTimeMilliseconds()), (second.lastModifiedAgreeToTermsAndConditionsTime, second.lastModifiedPushConsentTime));
        Assert.Equal("INVALID_REQUEST", night.Refusal("account/update/privacy", player, new { agreeToTermsAndConditions = 7 }));

        ResponsePrivacy.Body Agree(int terms, int push, int marketing) => night.Ask<ResponsePrivacy>("account/update/privacy", player, new
        {
            agreeToTermsAndConditions = terms, optInOutConsent = -1, pushConsent = push, marketingConsent = marketing, pushNightTimeConsent = -1
        }).body;
    }

    [Fact]
    public void ANameStaysForAWhile()
    {
        Assert.Equal("Ann", Rename(" Ann ").nickname);
        Rename("Ann");
        night.Now += TimeSpan.FromDays(6);
        var refused = night.Server.Answer("player/changenickname", player, new { nickname = "Bob" });
        Assert.Equal("NICKNAME_LOCKED", refused.header.errorCode);
        Assert.Equal(night.Now.AddDays(1).ToUnixTimeMilliseconds(), refused.header.ParseErrorBody<EntityNicknameLocked>()!.nicknameLockTime);
        night.Now += TimeSpan.FromDays(1);
        Rename("Bob");

        ResponseChangeNickname.Body Rename(string nickname) => night.Ask<ResponseChangeNickname>("player/changenickname", player, new { nickname }).body;
    }

    [Theory]
    [InlineData("잠꾸러기", null, "")]
    [InlineData("ABCDEFGHIJKL", null, "")]
    [InlineData("", "NICKNAME_REQUIRE_INPUT", "")]
    [InlineData("ABCDEFGHIJKLM", "NICKNAME_COND_1", "")]
    [InlineData("a b_c", "NICKNAME_COND_2", "")]
    [InlineData("a\u200Bb", "NICKNAME_COND_2", "")]
    [InlineData("a\u202Eb", "NICKNAME_COND_2", "")]
    [InlineData("a\u0001", "NICKNAME_COND_2", "")]
    [InlineData("\u3164", "NICKNAME_COND_2", "")]
    [InlineData("a_b<c", "NICKNAME_COND_3", "_")]
    [InlineData("a\\b", "NICKNAME_COND_3", "\\")]
    [InlineData("a😴", "NICKNAME_COND_3", "😴")]
    [InlineData("a☂", "NICKNAME_COND_3", "☂")]
    [InlineData("xNURSEx", "NICKNAME_COND_4", "nurse")]
    public void WhatANameMayNotHold(string name, string? key, string part)
    {
        var fault = Nickname.FaultOf(name, text => text.Contains("nurse", StringComparison.OrdinalIgnoreCase) ? "nurse" : null);
        Assert.Equal(key == null ? null : (key, part), fault);
        Assert.Equal(key == null ? "" : "INVALID_REQUEST", night.Server.Answer("player/changenickname", player, new { nickname = name }).header.errorCode);
    }

    /// A free sign-in is linked at once. For one that leads elsewhere the player chooses, once and only between these two.
    [Fact]
    public void ASignInThatSomebodyHasIsAChoiceBetweenTwoAccounts()
    {
        string tablet = night.Player(), stranger = night.Player();
        Assert.False(Link(tablet, "ann").isLinkSuccessful);
        Assert.False(Link(tablet, "ann").isLinkSuccessful);
        Assert.Equal("INVALID_REQUEST", night.Refusal(LinkPath, tablet, new { loginType = 3, idToken = "ben" }));
        Assert.Equal("INVALID_REQUEST", night.Refusal(LinkPath, player, new { loginType = 5, idToken = "ann" }));
        Assert.Equal("INVALID_REQUEST", night.Refusal(LinkPath + "/switch", player, Choice(player, tablet)));

        var choice = Link(player, "ann");
        Assert.Equal((true, tablet, player), (choice.isLinkSuccessful, choice.linkedAccount!.accountId, choice.currentAccount!.accountId));
        Assert.Equal("INVALID_REQUEST", night.Refusal(LinkPath + "/switch", player, Choice(player, stranger)));
        Assert.Equal("INVALID_REQUEST", night.Refusal(LinkPath + "/switch", player, Choice(stranger, tablet)));
        Assert.Equal(tablet, night.Ask<ResponseLinkFirebaseSwitch>(LinkPath + "/switch", player, Choice(player, tablet)).body.disabledAccountId);
        Assert.Equal("INVALID_REQUEST", night.Refusal(LinkPath + "/switch", player, Choice(player, tablet)));

        var accounts = night.Server.Accounts;
        Assert.Equal([Account.Standing.Good, Account.Standing.Disabled, Account.Standing.Good], new[] { player, tablet, stranger }.Select(id => accounts.Find(id)!.standing));
        Assert.Equal(player, accounts.OfIdentity(3, "ann")!.id);
    }

    [Fact]
    public void AChoiceEndsWithTheLoginItWasOfferedTo()
    {
        string tablet = night.Player();
        Link(tablet, "ann");
        Link(player, "ann");
        night.Now += TimeSpan.FromMinutes(1);
        night.Ask<ResponseLogin>("auth/login/guest", player);
        Assert.Equal("INVALID_REQUEST", night.Refusal(LinkPath + "/switch", player, Choice(player, tablet)));
    }

    [Fact]
    public void ADeletedAccountIsLeftAndItsSignInIsFree()
    {
        Link(player, "ann");
        string session = "secret", other = night.Player();
        night.Server.Sessions.Begin(player, session);
        night.Ask<ResponseSignOff>("account/disable", player);
        Assert.Null(night.Server.Sessions.Find(session));
        Assert.Equal(Account.Standing.Disabled, night.Server.Accounts.Find(player)!.standing);
        Assert.False(Link(other, "ann").isLinkSuccessful);
    }

    /// Games sign in again at midnight. Whoever never hears the answer plays on.
    [Fact]
    public void ASecondLoginKeepsTheSession()
    {
        var gate = new GameGate(night.Server, 0, static _ => { });
        string session = Ask("auth/login/guest", null, "1", new { accountId = player, language = 2, byReconnect = false }).Session!;
        Ask("auth/login/guest", session, "2", new { accountId = player, language = 2, byReconnect = true });
        Assert.True(ServerJson.Read<ResponseGame>(Ask("mail/get/all", session, "3", new { }).Json!).isSuccess);

        GameGate.Answer Ask(string path, string? by, string id, object body) => gate.Ask(path, JsonSerializer.Serialize(new { header = new { bookDataTotalVersion = 0 }, body }), by, id);
    }

    [Fact]
    public void RollCallPaysAgainForAnAdvertisement()
    {
        Assert.Equal("INVALID_REQUEST", night.Refusal("loginreward/flag", player));
        night.Ask<ResponseLogin>("auth/login/guest", player);
        Assert.Equal("NOT_AVAILABLE_ADS", night.Refusal("loginreward/cost", player));
        night.Ask<ResponseLoginRewardFlag>("loginreward/flag", player);
        var reward = night.Ask<ResponseLoginRewardCost>("loginreward/cost", player).body;
        Assert.True(reward.loginInfo!.isAdRewardReceived);
        Assert.Equal((40, 200, ItemTag.Login), reward.itemDetails!.Select(one => (one.itemId, one.amount, one.itemTag)).Single());
        Assert.Equal("ALREADY_RECEIVED", night.Refusal("loginreward/flag", player));
        Assert.Equal("ALREADY_RECEIVED", night.Refusal("loginreward/cost", player));
    }

    const string LinkPath = "account/link/firebase";

    static object Choice(string alive, string disabled) => new { loginType = 3, selectedAccountIdWillBeAlive = alive, notSelectedAccountIdWillBeDisabled = disabled };

    ResponseLinkFirebase.Body Link(string account, string person) => night.Ask<ResponseLinkFirebase>(LinkPath, account, new { loginType = 3, idToken = person }).body;
}
