using System.Net;
using System.Net.Http.Json;
using System.Text;

namespace Servers.Tests;

public sealed class HostTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("servers").FullName;
    readonly List<string> log = [];
    readonly TQServerApiEncryptor encryptor = new();
    ServerHost host = null!;
    Client client = null!;

    public async ValueTask InitializeAsync()
    {
        Directory.CreateDirectory(Path.Combine(folder, "downloads/LangPack/EN"));
        File.WriteAllText(Path.Combine(folder, "downloads/LangPack/EN/EN_3.txt"), "COM37,OK");
        File.WriteAllText(Path.Combine(folder, "downloads/LangPack/EN/EN_12.txt"), "COM37,Fine");
        Directory.CreateDirectory(Path.Combine(folder, "downloads/Book/SHOP"));
        File.WriteAllText(Path.Combine(folder, "downloads/Book/SHOP/SHOP_4.json"), "[{\"id\":1}]\n"); // as editors end it
        host = await ServerHost.Start(new() { Folder = folder, Books = Content.Book, Constants = Content.Tables.Constants, AppVersion = "1.0.0", Log = log.Add });
        client = new(host.CentralUrl) { Books = 4 };
    }

    public async ValueTask DisposeAsync()
    {
        client.Dispose();
        await host.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        Assert.Empty(log);
    }

    [Fact]
    public async Task ANewPlayerComesInAndFindsHisThingsAgain()
    {
        Assert.Equal("1.0.0", Assert.Single((await client.Central<ResponseAppVersion>("appversion")).appVersions!).currentVersion);
        var (account, first) = await client.Enter();
        var again = await client.Login(account);

        Assert.True(first.isSuccess, first.header.errorCode);
        Assert.True(first.body.isDayChanged);
        Assert.Equal((40, 200L, ItemTag.Login), first.body.itemDetails!.Select(one => (one.itemId, one.amount, one.itemTag)).Single());
        Assert.False(again.body.isDayChanged);
        Assert.Empty(again.body.itemDetails!);
        Assert.Equal((first.body.publicId, 200L), (again.body.publicId, again.body.currency!.chip));
        var verified = await Verify(account);
        Assert.Equal((4, 12), (verified.bookDataVersions!.Single().version, verified.langPackVersions!.Single().version));
    }

    [Theory]
    [InlineData("terms", "Terms of Service")]
    [InlineData("terms/ko", "이용약관")]
    public async Task WhatPlayersAgreeToCanBeRead(string page, string title)
    {
        var (status, text) = await client.Load(host.Url + page, null);
        Assert.Equal(HttpStatusCode.OK, status);
        Assert.Contains(title, Encoding.UTF8.GetString(text));
    }

    /// The client repeats what it got no answer to. The second login must tell of the reward too.
    [Fact]
    public async Task ARepeatedRequestHearsTheFirstAnswer()
    {
        string account = (await client.Central<ResponseCreateAccount>("auth/create/guest", id: "a")).accountId;
        Assert.Equal(account, (await client.Central<ResponseCreateAccount>("auth/create/guest", id: "a")).accountId);
        Assert.NotEqual(account, (await client.Central<ResponseCreateAccount>("auth/create/guest", id: "b")).accountId);

        await Verify(account);
        var replies = await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => client.Login(account, "c")));
        Assert.All(replies, reply => Assert.Single(reply.body.itemDetails!));
        Assert.True((await client.Ask<ResponseMailReceive>("mail/receive/all")).isSuccess);
        Assert.All(await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => Buy("d"))), reply => Assert.Equal(80, reply.body.effectToPlayer!.currency!.freeCash));
        Assert.Equal(60, (await Buy("e")).body.effectToPlayer!.currency!.freeCash);

        Task<ResponsePurchaseCost> Buy(string id) => client.Ask<ResponsePurchaseCost>("shop/purchase/cost", new { productId = 4, costSlot = 1 }, id);
    }

    /// As people type it, and as friends can use it.
    [Theory]
    [InlineData(null, @"^http://[\w.-]+:\d+/central/$")]
    [InlineData("http://house.example:7000", "^http://house.example:7000/central/$")]
    public async Task GuestsHearAnAddressThatLeadsSomewhere(string? publicUrl, string expected)
    {
        string place = Path.Combine(folder, "guests");
        await using var open = await ServerHost.Start(new() { Folder = place, Books = Content.Book, Constants = Content.Tables.Constants, AppVersion = "1.0.0", Address = IPAddress.Any, PublicUrl = publicUrl });
        Assert.Matches(expected, open.GuestUrl);
        Assert.DoesNotContain("0.0.0.0", open.GuestUrl);
        using var guest = new Client(open.Url.Replace("0.0.0.0", "127.0.0.1") + ServerHost.Central);
        string account = (await guest.Central<ResponseCreateAccount>("auth/create/guest")).accountId;
        string game = (await guest.Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account })).gameServerUrl;
        Assert.StartsWith(publicUrl == null ? "http://127.0.0.1:" : publicUrl + "/game/", game);
    }

    /// Not every network knows the house's name. What came another way was sent by somebody who knows where the house is.
    [Fact]
    public async Task WhoeverCameByTheMachinesAddressStaysThere()
    {
        var own = System.Net.NetworkInformation.NetworkInterface.GetAllNetworkInterfaces()
            .Where(static one => one.OperationalStatus == System.Net.NetworkInformation.OperationalStatus.Up).SelectMany(static one => one.GetIPProperties().UnicastAddresses).Select(static one => one.Address)
            .FirstOrDefault(static one => one.AddressFamily == System.Net.Sockets.AddressFamily.InterNetwork && !IPAddress.IsLoopback(one));
        if (own == null) return; // a machine without a network
        using var free = new System.Net.Sockets.TcpListener(IPAddress.Any, 0);
        free.Start();
        int port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Stop();
        foreach (var (known, expected) in ((string, string)[])[($"http://house.example:{port}", $"http://{own}:{port}/game/"), ("http://house.example:1", "http://house.example:1/game/")])
        {
            await using var open = await ServerHost.Start(new()
            {
                Folder = Path.Combine(folder, "straight"), Books = Content.Book, Constants = Content.Tables.Constants, AppVersion = "1.0.0", Address = IPAddress.Any, Port = port, PublicUrl = known
            });
            using var guest = new Client($"http://{own}:{port}/{ServerHost.Central}");
            string account = (await guest.Central<ResponseCreateAccount>("auth/create/guest")).accountId;
            Assert.StartsWith(expected, (await guest.Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account })).gameServerUrl);
        }
    }

    /// A number that it was told may lead to another house by now, which would pass the question on.
    [Theory]
    [InlineData("http://house.example:7000/", "http://house.example:7000/")]
    [InlineData("http://192.0.2.1:7000/", null)]
    public async Task AHouseAnswersForItsNameAndForNoOldNumber(string known, string? expected)
    {
        await using var open = await ServerHost.Start(new() { Folder = Path.Combine(folder, "told"), Books = Content.Book, Constants = Content.Tables.Constants, AppVersion = "1.0.0", PublicUrl = known });
        using var guest = new Client(open.CentralUrl);
        var question = JsonContent.Create(new { message = "" });
        question.Headers.Add(HouseProof.Question, "0123");
        Assert.Equal(expected ?? open.Url, ServerJson.Read<ResponseAppVersion>(await guest.Raw(open.CentralUrl, "appversion", question)).place);
    }

    /// A repeated key in it would lock everybody out. A file that cannot be read keeps the house no more from opening than that.
    [Fact]
    public void AFaultyTableLeavesTheOneBeforeItInForce()
    {
        string place = Path.Combine(folder, "downloads/Book/SHOP");
        File.WriteAllText(Path.Combine(place, "SHOP_10.json"), """[{"id":1},{"id":1}]""");
        using var held = new FileStream(Path.Combine(folder, "downloads/LangPack/EN/EN_13.txt"), FileMode.Create, FileAccess.Write, FileShare.None); // by an editor
        var told = new List<string>();
        var settings = new ServerSettings
        {
            Folder = folder, Books = _ => """{"Items":[{"id":7}]}""", Constants = [], AppVersion = "1.0.0", Log = told.Add,
            BookVersions = new Dictionary<string, long> { ["SHOP"] = 5 }, BookFault = static (_, rows) => rows.Contains("},{") ? "'1' is there twice" : null
        };
        var published = settings.Published();
        Assert.Equal((4, 12), (published.Books.Single().version, published.LangPacks.Single().version));
        Assert.Equal(["Book/SHOP/SHOP_10.json", "LangPack/EN/EN_13.txt"], told.Select(static line => line.Split(' ')[0]));
        Assert.Contains("tables 1, ", Operator.Run(settings, "publish"));
        Assert.Equal((11, """[{"id":7}]"""), (settings.Published().Books.Single().version, settings.Published().Book("SHOP")));

        // Players keep what they loaded as number 11: whatever comes next has another.
        Directory.Delete(place, recursive: true);
        Operator.Run(settings, "publish");
        Assert.Equal(12, settings.Published().Books.Single().version);
    }

    [Fact]
    public async Task OnlyTheLastLoginPlays()
    {
        var (account, _) = await client.Enter();
        Assert.Equal(Refused.Invalid, (await client.Ask<ResponseGame>("nothing")).header.errorCode);
        using var other = new Client(host.CentralUrl) { Books = 4 };
        await other.Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account });
        Assert.Equal("DISMATCH_SESSION", (await other.Ask<ResponseGame>("nothing")).header.errorCode);

        await other.Login(account);
        Assert.Equal("DISMATCH_SESSION", (await client.Ask<ResponseGame>("nothing")).header.errorCode);
        other.Books = 3;
        Assert.Equal("BOOK_VERSION_UPDATED", (await other.Ask<ResponseGame>("nothing")).header.errorCode);
        Assert.Equal("NO_SUCH_PLAYER_DATA", (await other.Login("somebody")).header.errorCode);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("""{"message":5}""")]
    [InlineData("""{"message":null}""")]
    [InlineData("""{"message":"@"}""")]
    [InlineData("""{"message":"AAAA"}""")]
    [InlineData(null, "null")]
    [InlineData(null, "[[[]]]")]
    [InlineData(null, """{"header":7,"body":"x"}""")]
    [InlineData(null, """{"header":{"bookDataTotalVersion":4},"body":{"accountId":{}}}""")]
    [InlineData(null, """{"header":{"bookDataTotalVersion":4},"body":{"accountId":"\uD800"}}""")]
    [InlineData(null, """{"\uD800":4,"body":{"\uDC00":1,"accountId":"a"}}""")]
    public async Task NonsenseIsRefused(string? raw, string plain = "")
    {
        const string path = "auth/login/guest";
        string body = raw ?? ServerJson.Write(new ResponseEncrypted { message = encryptor.Encrypt(path, plain) });
        var game = ServerJson.Read<ResponseGame>(await client.Raw(host.Url + ServerHost.Game, path, new StringContent(body)));
        var central = ServerJson.Read<ResponseCentral>(await client.Raw(host.CentralUrl, "auth/verify/guest", new StringContent(body.Replace(path, "auth/verify/guest"))));

        Assert.Contains(game.header.errorCode, (string[])[Refused.Invalid, "NO_SUCH_PLAYER_DATA"]);
        Assert.Equal(ResponseCentralHeader.Status.Failed, central.header.result);
    }

    [Fact]
    public async Task AHugeBodyIsRefused()
    {
        try
        {
            var reply = await client.Raw(host.Url + ServerHost.Game, "auth/login/guest", new ByteArrayContent(Encoding.ASCII.GetBytes(new string(' ', 3 << 20))));
            Assert.Contains(Refused.Invalid, reply);
        }
        catch (HttpRequestException) { } // it answered and hung up while we still spoke
        Assert.True((await client.Enter()).Login.isSuccess);
    }

    /// Whatever was there when the house began, until it ends.
    [Fact]
    public async Task DownloadsOpenToWhoeverWasGivenAccess()
    {
        Directory.Delete(Path.Combine(folder, "downloads"), recursive: true);
        var (account, _) = await client.Enter();
        var verified = await Verify(account);
        var access = verified.cloudFrontAccessInfo!;
        string pack = verified.langPackVersions!.Single().GetUrl(access.baseUrl), book = verified.bookDataVersions!.Single().GetUrl(access.baseUrl);

        var (status, bytes) = await client.Load(pack, access.CookieValue);
        Assert.Equal((HttpStatusCode.OK, "COM37,Fine"), (status, Encoding.UTF8.GetString(bytes)));
        (_, bytes) = await client.Load(book, access.CookieValue);
        Assert.Equal("""[{"id":1}]""", TQEncryptUtil.GetAesDecryptedString(Encoding.UTF8.GetString(bytes), TQEncryptUtil.ConvertEncryptKey("4SHOP")));

        foreach (string name in (string[])["../server.keys", "..%2Fserver.keys", "%2e%2e/server.db", "LangPack/EN/..%2f..%2f..%2fserver.keys", "/etc/passwd", "LangPack/EN/EN_99.txt"])
            Assert.Equal(HttpStatusCode.NotFound, (await client.Load(access.baseUrl + name, access.CookieValue)).Item1);
        string cookie = access.CookieValue, forged = cookie.Replace(access.policy.Value, access.policy.Value[..^4] + "AAAA");
        foreach (string? wrong in (string?[])[null, forged, .. cookie.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(part => cookie.Replace(part + ";", ""))])
            Assert.Equal(HttpStatusCode.Forbidden, (await client.Load(pack, wrong)).Item1);
    }

    [Fact]
    public void NobodyElseReadsWhatIsSecret()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Folders guard files there.");
        foreach (string file in (string[])["server.keys", "server.db"])
#pragma warning disable CA1416
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(folder, file)));
#pragma warning restore CA1416
    }

    Task<ResponseVerifyAccount> Verify(string account) => client.Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account });
}
