/*
 * Tries out requests to the central server and a Firebase sign-in by buttons, and logs the
 * replies. Started connects a server manager of its own, adds the buttons and then begins the
 * sign-in, which Frame keeps going. Replies leave their results in fields that later buttons need:
 * Create Guest gives the account for Login Guest, which gives the access info and versions for Get
 * BookDatas. The Firebase buttons need the token that the sign-in delivers. Guest login and book
 * loading also change the shared TQRootV2.
 */
using Morvale.Utils;
using TQ.ServerApis.Responses.Central;
using static TQAccountAuthInfo.AuthType;

/// The central server and the ways to sign in, over connections of its own.
public sealed class TestVerify : Component
{
    /// Two versions, and how they compare.
    static readonly (string A, string B)[] versions =
    [
        ("0.0.1", "0.0.1"), ("0.0.1", "0.0.2"), ("0.0.2", "0.0.10"), ("0.1.0", "0.0.1"), ("0.1.0", "0.1.10"), ("1.1.0", "0.1.10"),
        ("0.10.0", "0.1.10"), ("0.10", "0.10.1"), ("0.10.10", "1.0"), ("2.0", "1.0"), ("2.10.0", "2.21")
    ];

    public TestApiView testApiView;

    TQServerApiManager servers = null!;
    TQSigning signing = null!;
    string firebaseToken = "", accountId = "";
    EntityCloudFrontAccessInfo? cloudFront;
    List<EntityBookDataVersion> bookDataVersions = [];

    public TQAccountAuthInfo.AuthType authType { get; private set; } = FirebaseGooglePlayGames;

    static TQSettings Settings => TQRootV2.Instance.settings;

    protected override void Started()
    {
        // A manager of its own, so that connecting it to another address leaves the connections of
        // TQRootV2 as they are.
        servers = new(Settings.logTypes, Settings.logOutputTypes);
        servers.central.Connect(Settings.centralUrl, Settings.httpTimout);
        testApiView.ClearLog(nameof(TestVerify));
        testApiView.AddButton(new("Clear Log", () => testApiView.ClearLog(nameof(TestVerify))));
        testApiView.AddButton(new("App Version", AppVersion));
        testApiView.AddButton(new("Create Guest", CreateGuest) { displayLoginedType = [Guest] });
        testApiView.AddButton(new("Login Guest", LoginGuest) { displayLoginedType = [Guest] });
        testApiView.AddButton(new("Get BookDatas", GetBookDatas) { displayLoginedType = [Guest] });
        testApiView.AddButton(new("Login Firebase", LoginFirebase) { displayLoginedType = [FirebaseGooglePlayGames, FirebaseAppleId] });
        // Whoever has the token is the player.
        if (!Settings.isReal) testApiView.AddButton(new("Save FirebaseToken to Clipboard", SaveToken) { displayLoginedType = [FirebaseGooglePlayGames, FirebaseAppleId] });
        signing = TestSigning.Make(testApiView.Log);
        signing.onFirebaseToken = OnFirebaseToken;
        signing.onFirebaseError = OnFirebaseError;
        // Comes last, so that both handlers are in place before a token or an error can arrive.
        signing.Login();
    }

    protected override void Frame() => signing.Update();

    public void CompareVersions()
    {
        // Pairs such as 0.0.2 and 0.0.10 tell a comparison by numbers from one by text, which
        // would put 10 before 2. A result other than -1, 0 or 1 is shown as "??".
        foreach (var (a, b) in versions)
            testApiView.Log($"- {a} {TQVersionUtil.VersionCompare(a, b) switch { -1 => "<", 0 => "==", 1 => ">", _ => "??" }} {b}");
    }

    void AppVersion() => servers.central.Request<ResponseAppVersion>("appversion", null, null, reply =>
    {
        LogReply(reply.header);
        var platform = Settings.GetCurrentPlatform();
        var offered = reply.GetAppVersionByPlatform(platform);
        testApiView.Log($"{offered}");
        var result = TQVersionUtil.GetCompareResult(Settings.version, offered);
        testApiView.Log($"- compareResult: {result}");
        // Goes on only when the version is NOT_AVAILABLE and the reply names a review server with
        // an address that isn't empty. From then on this component's central requests go there.
        if (result != TQVersionUtil.CompareResult.NOT_AVAILABLE || reply.GetReviewServerByPlatform(platform)?.url is not { Length: > 0 } review) return;
        testApiView.Log($"- After use with sub central url: {review}");
        servers.central.Connect(review, Settings.httpTimout);
    }, LogReply, LogError);

    void CreateGuest() => servers.central.CreateGuest(reply =>
    {
        // Kept for LoginGuest, which has no other source for the account.
        accountId = reply.accountId;
        LogReply(reply.header);
    }, LogReply, LogError);

    void LoginGuest() => servers.central.VerifyGuest(accountId, null, reply =>
    {
        LogReply(reply.header);
        (cloudFront, bookDataVersions) = (reply.cloudFrontAccessInfo, reply.bookDataVersions ?? []);
        var root = TQRootV2.Instance;
        // These go to the shared root, not to fields here, so the rest of the game sees them as
        // well. A missing list becomes an empty one.
        root.assetBundleContentVersions = reply.assetBundleContentVersions ?? [];
        root.langPackVersions = reply.langPackVersions ?? [];
        servers.game.Connect(reply.gameServerUrl, Settings.httpTimout);
    }, LogReply, LogError);

    void GetBookDatas()
    {
        // Covers both a login that hasn't happened, where cloudFront is null, and a reply without
        // an address. Past this check cloudFront is not null.
        if (string.IsNullOrEmpty(cloudFront?.baseUrl)) testApiView.Log("ERROR:: this.cloudFrontUrl is Empty");
        else if (bookDataVersions.Count == 0) testApiView.Log("ERROR:: this.bookDataVersions is null or Empty");
        else
        {
            var books = TQRootV2.Instance.gameDataManagerRemote!;
            books.Initialization(Settings, cloudFront, bookDataVersions);
            // The index counts from 0 and is shown from 1: index 0 of 5 reads 1/5.
            books.Load((id, index, count) => testApiView.Log($"OnRemoteDataBookProgress() {id} {index + 1}/{count}"), () => testApiView.Log("OnRemoteDataComplete()"));
        }
    }

    void LoginFirebase()
    {
        if (!HasToken()) return;
        testApiView.Log("- auth/verify/firebase is sent");
        servers.central.Request<ResponseVerifyAccount>("auth/verify/firebase", null, new() { ["idToken"] = firebaseToken }, reply => LogReply(reply.header), LogReply, LogError);
    }

    void SaveToken()
    {
        if (HasToken()) App.Keys.Clipboard.Text = firebaseToken;
    }

    bool HasToken()
    {
        // Logs the lack of a token itself, so callers need only return.
        if (firebaseToken == "") testApiView.Log("- Error! this.firebaseToken is empty");
        return firebaseToken != "";
    }

    void OnFirebaseToken(string token)
    {
        firebaseToken = token;
        // Says only that a token came, not what it is, since the log is on view.
        testApiView.Log("[TestVerify.OnFirebaseToken()] A token arrived.");
    }

    void OnFirebaseError(TQSigning.ErrorType error, string message)
    {
        testApiView.Log($"[TestVerify.OnFirebaseError(error= {error})]");
        testApiView.Log($" - errorMessage= {message})]");
        // Without a Firebase sign-in only the guest's way is left, so the buttons are switched to
        // that type.
        authType = Guest;
        testApiView.SetActiveButtons(authType);
    }

    void LogReply(ResponseCentralHeader header) => testApiView.Log($"- {header.result} ({(int)header.result}) {header.errorBody}");

    void LogError(TQHttpError error) => testApiView.Log(MVLogger.LogType.Error, $"{error.state} ({error.responseCode}) {error.message}");
}
