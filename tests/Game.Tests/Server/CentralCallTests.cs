/*
 * Checks the calls to the central server: how an app version is judged against the one on offer,
 * where a build ahead of the live one is sent, and what the sign-in bodies hold. The constructor
 * gives the same address to the settings and to the central API. Each call test sets the server's
 * answer, makes its calls, waits with Until for the callbacks and then compares.
 */
using TQ.ServerApis.Responses.Central;
using static TQVersionUtil.CompareResult;

namespace Game.Tests.Server;

public sealed class CentralCallTests : ServerStage
{
    readonly TQServerApiCentral central;
    readonly TQSettings settings = new() { version = "1.2.0" };

    public CentralCallTests()
    {
        central = TQRootV2.Instance.serverApiManager.central;
        settings.centralUrl = server.Address;
        central.Connect(server.Address, 10);
    }

    /// <summary>
    /// Parts are compared as numbers, so 1.2.10 is newer than 1.2.9, and a missing part counts as
    /// zero, so 1.2 equals 1.2.0 even with 9 in the other two fields. For an older app, being below
    /// coerceVersion forces the update and being below recommendVersion adds the notice; being
    /// equal to them does neither.
    /// </summary>
    [Theory]
    [InlineData("1.2.10", "1.2.9", "", "", NOT_AVAILABLE)]
    [InlineData("1.2", "1.2.0", "9", "9", EQUAL)]
    [InlineData("1.2", "1.10", "", "1.3", SOFT_UPDATE_WITH_NOTI)]
    [InlineData("1.2", "1.3", "", "", SOFT_UPDATE_WITHOUT_NOTI)]
    [InlineData("1.2", "1.3", "1.2", "1.2", SOFT_UPDATE_WITHOUT_NOTI)]
    [InlineData("1.2", "1.3", "1.2.1", "1.3", HARD_UPDATE)]
    public void VersionsAreComparedPartByPart(string app, string offered, string least, string recommended, TQVersionUtil.CompareResult result) =>
        Assert.Equal(result, TQVersionUtil.GetCompareResult(app, new() { currentVersion = offered, coerceVersion = least, recommendVersion = recommended }));

    [Theory]
    [InlineData("1.2.0", true, EQUAL, TQServerStage.DEV)]
    [InlineData("1.1.9", false, NOT_AVAILABLE, TQServerStage.DEV)]
    [InlineData("1.1.9", true, EQUAL, TQServerStage.REVIEW)]
    [InlineData(null, false, NOT_AVAILABLE, TQServerStage.DEV)]
    public void ABuildThatIsNotOutYetGoesToItsReviewers(string? live, bool hasReview, TQVersionUtil.CompareResult result, TQServerStage stage)
    {
        using var review = new LoopbackServer();
        review.Answer = _ => review.Send("appversion", Reply("1.2.0", "http://nowhere.invalid/"));
        // Where there is no review server, the list names the central address itself, and the
        // result must stay NOT_AVAILABLE.
        server.Answer = _ => server.Send("appversion", Reply(live, hasReview ? review.Address : settings.centralUrl));
        TQVersionUtil.CompareResult? found = null;
        central.GetAppVersion(settings, answer => found = answer, null, null);
        Until(() => found != null);
        // The live version stays in currentVersion, even when the review server's 1.2.0 decided
        // the result.
        Assert.Equal((result, stage, live), (found, settings.currentServerStage, central.currentVersion?.currentVersion));

        static ResponseAppVersion Reply(string? version, string reviewUrl) => new()
        {
            header = new() { result = ResponseCentralHeader.Status.Success },
            appVersions = version == null ? [] : [new() { platform = "IOS", currentVersion = "9" }, new() { platform = "AOS", currentVersion = version }],
            reviewServers = [new() { platform = "AOS", url = reviewUrl }]
        };
    }

    [Fact]
    public void OnlyGivenConsentsAreSent()
    {
        server.Answer = asked => server.Send(asked.Path, new ResponseCentral { header = new() { result = ResponseCentralHeader.Status.BannedAccount } });
        var consents = new RequestVerifyPrivacyParam();
        central.VerifyGuest("me", consents, null, Note, null);
        // Changed after the first call, whose body must still lack it: the body is fixed before
        // VerifyGuest returns.
        consents.pushConsent = 1;
        central.VerifyGuest("me", consents, null, Note, null);
        central.VerifyFirebase(TQPlatformType.AOS, "token", null, null, Note, null);
        central.CreateGuest(null, Note, null);
        Until(() => events.Count == 4);
        Assert.Equal(["""{"accountId":"me"}""", """{"accountId":"me","pushConsent":1}""", """{"platform":"AOS","idToken":"token"}""", ""], server.Requests.Select(one => one.Plain));

        void Note(ResponseCentralHeader header) => events.Add(header.result.ToString());
    }
}
