using System.Net;
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Status = TQ.ServerApis.Responses.Central.ResponseCentralHeader.Status;

namespace Servers.Tests;

/// Who gets in, and who doesn't.
public sealed class EntryTests : IAsyncLifetime
{
    sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }

    readonly string folder = Directory.CreateTempSubdirectory("servers").FullName;
    readonly Clock clock = new();
    ServerSettings settings = null!;
    ServerHost host = null!;
    Client client = null!;

    public async ValueTask InitializeAsync()
    {
        settings = new() { Folder = folder, Books = Content.Book, Constants = Content.Tables.Constants, AppVersion = "1.0.0", Clock = clock };
        host = await ServerHost.Start(settings);
        client = new(host.CentralUrl);
    }

    public async ValueTask DisposeAsync()
    {
        client.Dispose();
        await host.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task ASignInLeadsToTheSameAccountUntilItsTokenExpires()
    {
        string? token = await client.SignIn(host.Url, "Bomi", "cast", 3);
        var first = await Verify(token!);
        Assert.True(first.accountLink!.isLinked);
        Assert.Equal(EntityPrivacy.Status.Agree, first.privacy!.pushConsent);
        Assert.Equal(EntityPrivacy.Status.None, first.privacy.optInOutConsent);
        Assert.Equal(first.accountId, (await Verify((await client.SignIn(host.Url, " bomi", "cast", 3))!)).accountId);
        Assert.NotEqual(first.accountId, (await Verify((await client.SignIn(host.Url, "Doha", "cast", 3))!)).accountId);
        Assert.True((await client.Ask<ResponseLogin>("auth/login/firebase", new { idToken = token, language = 2, byReconnect = false })).isSuccess);
        Assert.Null(await client.SignIn(host.Url, "Bomi", "wrong", 3));

        string[] parts = token!.Split('.');
        string other = (await client.SignIn(host.Url, "Doha", "cast", 3))!.Split('.')[1];
        foreach (string forged in (string[])["", "a.b.c", $"{parts[0]}.{other}.{parts[2]}", $"{parts[0]}.{parts[1]}.", token + "A"])
            Assert.Equal(Status.ReauthenticationRequired, (await Verify(forged)).header.result);
        clock.Now += TimeSpan.FromHours(1);
        Assert.Equal(Status.ReauthenticationRequired, (await Verify(token)).header.result);
        Assert.Equal("NO_SUCH_PLAYER_DATA", (await client.Ask<ResponseLogin>("auth/login/firebase", new { idToken = token, language = 2, byReconnect = false })).header.errorCode);

        Task<ResponseVerifyAccount> Verify(string idToken) => client.Central<ResponseVerifyAccount>("auth/verify/firebase", new { platform = "AOS", idToken, pushConsent = 1 });
    }

    /// He is asked for the hash of his password once. After that nobody is, and the old hash opens nothing.
    [Fact]
    public void WhoSignedUpBeforeThereWereKeysKeepsHisAccount()
    {
        using var store = new Store();
        using var signer = ECDsa.Create();
        var people = new LocalIdentity(store, Convert.ToBase64String(signer.ExportPkcs8PrivateKey()));
        string salt = Convert.ToBase64String(new byte[16]), key = PasswordKey.Of("Bomi", "cast"), old = PasswordKey.Hash("cast", salt);
        store.Write("person", "bomi", new Dictionary<string, string> { ["subject"] = "her", ["salt"] = salt, ["hash"] = old });
        Assert.Equal(new(null, salt), people.SignIn("Bomi", key, null, 3, clock.Now));
        Assert.Equal(new(), people.SignIn("Bomi", key, PasswordKey.Hash("caste", salt), 3, clock.Now));
        Assert.Equal("her", people.Verify(people.SignIn("Bomi", key, old, 3, clock.Now).idToken!, clock.Now)!.Value.Subject);
        Assert.Equal("her", people.Verify(people.SignIn(" bomi", key, null, 3, clock.Now).idToken!, clock.Now)!.Value.Subject);
        Assert.Equal(new(), people.SignIn("Bomi", old, old, 3, clock.Now));
    }

    [Fact]
    public async Task WhatPlayersDidCanBeSummedUp()
    {
        using var http = new HttpClient();
        foreach (string body in (string[])["""{"name":"tq_campaign_end","values":{"tq_id":"3"}}""", """{"name":"tq_campaign_end","values":{"tq_id":"3"}}""", """{"name":"a b","values":{}}""", "nonsense", "null"])
            await http.PostAsync(host.Url + "reports", new StringContent(body), TestContext.Current.CancellationToken);
        Assert.Equal("     2  tq_campaign_end  tq_id=3 2", Operator.Run(settings, "events"));
        clock.Now += TimeSpan.FromDays(7);
        Assert.Equal("Nothing was reported.", Operator.Run(settings, "events"));
        Assert.Contains("tq_id=3 2", Operator.Run(settings, "events", "8"));
    }

    [Fact]
    public async Task AnOperatorFindsPlayersByName()
    {
        var (_, login) = await client.Enter();
        string id = login.body.publicId;
        Assert.StartsWith($"{id}  {login.body.nickname}, last here 2030-01-01 12:00", Operator.Run(settings, "find", login.body.nickname[1..].ToUpperInvariant()));
        Assert.Equal("Nobody is called Bomi.", Operator.Run(settings, "find", "Bomi"));
        string token = (await client.SignIn(host.Url, "Bomi", "cast", 3))!;
        Assert.True((await client.Ask<ResponseLinkFirebase>("account/link/firebase", new { loginType = 3, idToken = token })).isSuccess);
        Assert.StartsWith(id, Operator.Run(settings, "find", "bomi"));
    }

    /// As PEM with its key, and as PKCS #12. Whoever calls without encryption is told so, and no more. The house answers for the name in its certificate.
    [Theory]
    [InlineData(true, "localhost")]
    [InlineData(false, "friend.example")]
    public async Task AHouseWithACertificateSpeaksHttps(bool isPem, string name)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256);
        using var made = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        string file = Path.Combine(folder, "house.certificate");
        if (isPem) File.WriteAllText(file, made.ExportCertificatePem() + "\n" + key.ExportPkcs8PrivateKeyPem());
        else File.WriteAllBytes(file, made.Export(X509ContentType.Pkcs12));
        await using var safe = await ServerHost.Start(new()
        {
            Folder = Path.Combine(folder, "safe"), Books = Content.Book, Constants = Content.Tables.Constants, AppVersion = "1.0.0", Certificate = new(file)
        });
        Assert.StartsWith("https://", safe.Url);
        using var stranger = new Client(safe.CentralUrl);
        await Assert.ThrowsAsync<HttpRequestException>(() => stranger.Enter());
        using var guest = new Client(safe.CentralUrl.Replace("127.0.0.1", "localhost"), shown => shown.GetCertHashString() == made.GetCertHashString());
        Assert.True((await guest.Enter()).Login.isSuccess);
        Assert.StartsWith("https://localhost:", guest.Game);
        var question = JsonContent.Create(new { message = "" });
        question.Headers.Add(HouseProof.Question, "0123");
        string place = ServerJson.Read<ResponseAppVersion>(await guest.Raw(safe.CentralUrl.Replace("127.0.0.1", "localhost"), "appversion", question)).place!;
        Assert.Equal(name == "localhost" ? name : "127.0.0.1", new Uri(place).Host);
        using var open = new HttpClient();
        Assert.Equal(HttpStatusCode.UpgradeRequired, (await open.PostAsync(safe.CentralUrl.Replace("https", "http") + "appversion", new ByteArrayContent(new byte[100_000]), TestContext.Current.CancellationToken)).StatusCode);
    }

    /// Visitors know only the first issuer: the house tells them of those between.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHouseShowsWhoVouchesForItsCertificate(bool isPem)
    {
        ECDsa[] keys = [.. Enumerable.Range(0, 3).Select(static _ => ECDsa.Create(ECCurve.NamedCurves.nistP256))];
        var (from, to) = (DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        using var first = Ask("first", 0).CreateSelfSigned(from, to);
        using var second = Ask("second", 1).Create(first, from, to, [2]);
        using var signer = second.CopyWithPrivateKey(keys[1]);
        using var own = Ask("friend.example", 2).Create(signer, from, to, [3]).CopyWithPrivateKey(keys[2]);
        string file = Path.Combine(folder, "house.certificate");
        if (isPem) File.WriteAllText(file, new X509Certificate2Collection { own, second }.ExportCertificatePems() + "\n" + keys[2].ExportPkcs8PrivateKeyPem());
        else File.WriteAllBytes(file, new X509Certificate2Collection { second, own }.Export(X509ContentType.Pkcs12)!);
        var house = new HouseCertificate(file);
        Assert.Equal(own.RawData, house.Shown);
        Assert.Equal("CN=second", Assert.Single(house.Options.ServerCertificateContext!.IntermediateCertificates).Subject);

        CertificateRequest Ask(string name, int number)
        {
            var request = new CertificateRequest($"CN={name}", keys[number], HashAlgorithmName.SHA256);
            request.CertificateExtensions.Add(new X509BasicConstraintsExtension(number < 2, false, 0, true));
            return request;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-9)] // the date was wrong
    public void WhoTriedTooOftenMayTryAgainLater(int hours)
    {
        var limiter = new Limiter(1, TimeSpan.FromMinutes(1), clock);
        Assert.Equal((true, false), (limiter.Allows("her"), limiter.Allows("her")));
        clock.Now += TimeSpan.FromHours(hours);
        Assert.True(limiter.Allows("her"));
    }

    /// Clients set their clocks by it.
    [Fact]
    public async Task AnAnswerThatIsToldAgainHasTheTimeOfItsTelling()
    {
        var (account, _) = await client.Enter();
        long first = (await client.Login(account, "again")).header.serverTimestamp;
        clock.Now += TimeSpan.FromMinutes(5);
        Assert.Equal(first + 300_000, (await client.Login(account, "again")).header.serverTimestamp);
    }

    /// Two purchases were made, and then the first answer to each is asked for, the second one first.
    [Fact]
    public async Task AnAnswerThatIsToldAgainTellsWhatThePlayerHasNow()
    {
        await client.Enter();
        Operator.Run(settings, "mail", "all", "SORRY", "802"); // 50 Gems
        await client.Ask<ResponseGame>("mail/receive/all");
        long before = await Buy(10), after = await Buy(4);
        Assert.NotEqual(before, after);
        Assert.Equal((after, after), (await Buy(4), await Buy(10)));

        async Task<long> Buy(long productId) =>
            (await client.Ask<ResponsePurchaseCost>("shop/purchase/cost", new { productId, costSlot = 1 }, $"{productId}")).body.effectToPlayer!.currency!.freeCash;
    }

    [Fact]
    public async Task ARecoveryCodeWorksOnceAndGuessingEnds()
    {
        var (account, login) = await client.Enter();
        string code = Operator.Run(settings, "recovery", login.body.publicId);
        Assert.Equal(account, (await Recover(code.ToLowerInvariant())).accountId);
        Assert.Equal(Status.NoSuchKey, (await Recover(code)).header.result);

        code = Operator.Run(settings, "recovery", login.body.publicId);
        for (int i = 0; i < 8; i++) Assert.Equal(Status.NoSuchKey, (await Recover("GUESS" + i)).header.result);
        Assert.Equal(Status.Forbidden, (await Recover(code)).header.result);
        clock.Now += TimeSpan.FromMinutes(10);
        Assert.Equal(account, (await Recover(code)).accountId);

        Task<ResponseVerifyAccount> Recover(string recoveryCode) => client.Central<ResponseVerifyAccount>("auth/verify/recoverycode", new { recoveryCode });
    }

    [Fact]
    public async Task WhoIsBannedStaysOutsideUntilHeIsForgiven()
    {
        var (account, login) = await client.Enter();
        Operator.Run(settings, "ban", login.body.publicId);
        Assert.Equal("BANNED_ACCOUNT", (await client.Ask<ResponseGame>("nothing")).header.errorCode);
        Assert.Equal("BANNED_ACCOUNT", (await client.Login(account)).header.errorCode);
        Assert.Equal(Status.BannedAccount, (await client.Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account })).header.result);
        Operator.Run(settings, "unban", login.body.publicId);
        Assert.True((await client.Login(account)).isSuccess);
    }

    /// Without a secret, or with a wrong one, nobody gets privileges. With them one plays while the servers rest.
    [Fact]
    public async Task OnlyThePrivilegedPlayDuringAMaintenance()
    {
        Assert.Equal(Status.Forbidden, (await Create("")).header.result);
        Operator.Run(settings, "secret", "lullaby");
        Assert.Equal(Status.Forbidden, (await Create("lullabies")).header.result);
        string privileged = (await Create("lullaby")).accountId;
        var (account, _) = await client.Enter();

        Operator.Run(settings, "maintenance", "2030-01-01T13:00", "2030-01-01T14:00");
        Assert.Equal(new DateTimeOffset(2030, 1, 1, 13, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds(), (await client.Login(account)).reservedMaintenance!.startDate);
        clock.Now += TimeSpan.FromMinutes(90);
        var refused = await client.Login(account);
        Assert.Equal(("UNDER_CONSTRUCT", "MAINTENANCE_NOTICE"), (refused.header.errorCode, refused.header.ParseErrorBody<EntityMaintenance>()!.template));
        Assert.Equal(Status.UnderConstruct, (await client.Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account })).header.result);
        Assert.True((await client.Login(privileged)).isSuccess);

        Operator.Run(settings, "maintenance", "off");
        Assert.Null((await client.Login(account)).reservedMaintenance);

        Task<ResponseCreateAccount> Create(string secret) => client.Central<ResponseCreateAccount>("auth/create/guest/super", new { secret });
    }

    [Fact]
    public async Task ALetterFromTheOperatorIsAnnounced()
    {
        var (account, login) = await client.Enter();
        Assert.Equal("1 sent", Operator.Run(settings, "mail", "all", "SORRY", "802"));
        var again = await client.Login(account);
        Assert.True(again.isMailReceived);
        Assert.Contains(again.body.mails!, mail => mail is { titleTemplate: "LETTER_SORRY", rewardId: 802, hasReward: true });
        Assert.Equal("There is no player NOBODY.", Operator.Run(settings, "ban", "NOBODY"));
        Assert.StartsWith("find", Operator.Run(settings, "mail", "all", "NONSENSE", "1"));
    }

    [Fact]
    public async Task ACopyHoldsAllThatPlayersHave()
    {
        string file = Path.Combine(folder, "copy's.db");
        var (account, login) = await client.Enter();
        Assert.StartsWith(file, Operator.Run(settings, "backup", file));
        Assert.EndsWith("is there already.", Operator.Run(settings, "backup", file));
        Assert.Contains("no copy", Operator.Run(settings, "backup", Path.Combine(folder, "nowhere/copy.db")));
        using var copy = new Store(file);
        Assert.Equal(login.body.publicId, copy.Read<PlayerData>("player", account)!.publicId);
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }
}
