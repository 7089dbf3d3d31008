using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Morvale;
using Morvale.IO;
using Servers;
using TQ.Player;
using TQ.ServerApis.Responses.Entities;

namespace WindowTests;

/// What the player keeps, at home and elsewhere.
public sealed class HouseTests : Entrance
{
    [Fact]
    public async Task EachHouseHasItsOwnAccountAndNights()
    {
        await using var home = await ServerHost.Start(Settings());
        await using var friend = await ServerHost.Start(Settings("friend"));
        string port = new Uri(friend.Url).Port.ToString();
        string mine = Play(null, null, 7), theirs = Play($"http://127.0.0.1:{port}/central/", null, 3);
        Assert.NotEqual(mine, theirs);
        Assert.Equal(mine, Play(null, 7, 8));
        Assert.Equal(theirs, Play($"LOCALHOST:{port}", 3, 3));
        Assert.Equal(mine, Play(null, 8, 8));
        Assert.Empty(Faults);

        string Play(string? house, int? before, int after)
        {
            using var app = Start(home.CentralUrl, house: house);
            Enter(app);
            using var turn = app.Use();
            var player = TQRootV2.Instance.player;
            var saved = TQPlayerLocalSavedDataSetBattleResultParam.GetInstance();
            Assert.Equal(before, (saved.ResultParam as PopupBattleResultParamCampaign)?.campaignId);
            saved.Update(new PopupBattleResultParamCampaign(default, 1, 0, 0, after, default, "", 60, new()));
            return player.publicId;
        }
    }

    /// Routers give a house another address, and theirs to somebody else. A copy of it has guests of its own.
    [Fact]
    public async Task AHouseIsKnownWhereverItIsFound()
    {
        string first;
        await using (var friend = await ServerHost.Start(Settings("friend"))) first = Visit(friend.Url, isNew: true);
        CopyFolder("friend", "copy");
        await using (var friend = await ServerHost.Start(Settings("friend")))
        await using (var copy = await ServerHost.Start(Settings("copy")))
        {
            Assert.Equal(first, Visit(friend.Url, isNew: false));
            Assert.Equal(first, Visit(copy.Url, isNew: false));
            Assert.Equal(2, Directory.GetDirectories(Path.Combine(Folder, "houses")).Length);
            using (var fraud = new Between(friend.Url)) Assert.NotEqual(first, Visit(fraud.Url, isNew: true));
            Assert.Equal(first, Visit(friend.Url, isNew: false));
        }
        Assert.Empty(Faults);
    }

    /// Until it answers, it passes for the house that was there before. That one's terms are not its own.
    [Fact]
    public async Task AnotherHouseThatAnswersLateIsAgreedToAsWell()
    {
        string place;
        await using (var friend = await ServerHost.Start(Settings("friend"))) Visit(place = friend.Url, isNew: true);
        VisitLate("other", place, isNew: true);
        VisitLate("friend", place, isNew: false);
    }

    /// It was told no name, and only knows the number where it is heard.
    [Fact]
    public async Task AHouseIsKnownByTheNameOfItsMachine()
    {
        string name = Dns.GetHostName();
        Assert.SkipUnless(Dns.GetHostAddresses(name).Contains(IPAddress.Loopback), $"{name} does not lead to where the house stands.");
        await using var friend = await ServerHost.Start(Settings("friend"));
        string first = Visit(friend.Url, isNew: true);
        Assert.Equal(first, Visit($"http://{name}:{new Uri(friend.Url).Port}/", isNew: false));
        Assert.Empty(Faults);
    }

    /// What earlier versions kept under an address belongs to the house that is there.
    [Fact]
    public async Task WhatWasKeptUnderAnAddressMovesToTheHouse()
    {
        string first, houses = Path.Combine(Folder, "houses");
        await using (var friend = await ServerHost.Start(Settings("friend")))
        {
            first = Visit(friend.Url, isNew: true);
            string older = Path.Combine(houses, $"localhost%3A{new Uri(friend.Url).Port}");
            Directory.Move(Assert.Single(Directory.GetDirectories(houses)), older);
            using (var app = new App(new Host { Content = Repository.Content, Data = Folder }))
            using (app.Use())
            {
                MVLocalDataManager.SetHouseAt(Path.GetFileName(older), Path.GetFileName(older));
                House.Visit(friend.CentralUrl);
                MVLocalDataManager.SetTermVersion(1);
            }
            Assert.Equal(first, Visit(friend.Url, isNew: false));
            Assert.NotEqual(older, Assert.Single(Directory.GetDirectories(houses)));
        }
        await using (var friend = await ServerHost.Start(Settings("friend"))) Assert.Equal(first, Visit(friend.Url, isNew: false));
    }

    /// The player's own, as the program opens them. He goes on with the copy that the last start made, and hears of it.
    [Fact]
    public void DamagedRecordsAreToldOfAndTheirPlayerIsKnown()
    {
        string records = Path.Combine(Folder, "servers", "server.db"), first = PlayAtHome(_ => { });
        Assert.Equal(first, PlayAtHome(_ => { }));
        using (var file = new FileStream(records, FileMode.Open)) file.Write(new byte[100]);
        string told = "";
        Assert.Equal(first, PlayAtHome(app =>
        {
            Until(app, () => app.Only<PopupConfirm>() != null);
            told = app.Only<PopupConfirm>()!.txtContent.Value;
            app.Only<PopupConfirm>()!.OnConfirm();
        }));
        Assert.Matches($@" \d+ [A-Z][a-z]+ {DateTime.Now.Year}, \d\d:\d\d\. ", told);
    }

    /// Its host plays there without a word, and whoever writes http reads what is wrong.
    [Fact]
    public async Task AHouseWithACertificateIsFoundByItsHostAndExplainedToOthers()
    {
        string file = Path.Combine(Folder, "house.pem");
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var made = new CertificateRequest("CN=friend.example", key, HashAlgorithmName.SHA256).CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        File.WriteAllText(file, made.ExportCertificatePem() + "\n" + key.ExportPkcs8PrivateKeyPem());
        var host = new Host { Data = Folder };
        Assert.Null(OwnServers.Open(host));
        string program = Path.Combine(Repository.Root, "artifacts/bin/App/release/Morvale.dll");
        using var house = Process.Start(new ProcessStartInfo("dotnet", [program, "serve", "--data", Folder, "--certificate", file]) { RedirectStandardOutput = true })!;
        try
        {
            string address = (await house.StandardOutput.ReadLineAsync(TestContext.Current.CancellationToken))!.Split(' ')[^1];
            var sign = OwnServers.Open(host)!;
            Assert.True(OwnServers.AreAt(host, sign.url));
            var network = new Internet(X509CertificateLoader.LoadCertificate(Convert.FromBase64String(sign.certificate!)));
            Assert.Equal(HttpStatusCode.OK, (await network.Send(new(HttpMethod.Get, sign.url.Replace("central/", "terms")), TestContext.Current.CancellationToken)).StatusCode);
            using var app = Start(address.Replace("https", "http"));
            Until(app, () => app.Only<PopupTerms>() != null);
            app.Only<PopupTerms>()!.OnSelectAll();
            app.Only<PopupTerms>()!.OnConfirm();
            Until(app, () => app.Only<PopupConfirm>() != null);
            Assert.StartsWith("No safe way", app.Only<PopupConfirm>()!.txtContent.Value);
        }
        finally
        {
            house.Kill();
            house.WaitForExit();
        }
        Assert.Null(OwnServers.Open(host));
    }

    /// Games that start at the same time look at the same sign.
    [Fact]
    public void AHouseIsOpenOnlyWhileItStandsOpen()
    {
        using (HouseSign.Light(Folder)) Assert.True(HouseSign.IsLit(Folder));
        int seen = 0;
        Parallel.For(0, 5000, _ => Interlocked.Add(ref seen, HouseSign.IsLit(Folder) ? 1 : 0));
        Assert.Equal(0, seen);
    }

    /// Tomorrow the number by which guests came may lead to another house, where the host's own account is nobody's business.
    [Fact]
    public void TheHostIsAtHomeOnHisMachineAlone()
    {
        string servers = Path.Combine(Folder, "servers");
        using var light = HouseSign.Light(servers);
        new HouseSign { ways = ["192.0.2.1%3A7000", "friend.example%3A7000", "localhost%3A7000"] }.Hang(servers);
        var host = new Host { Data = Folder };
        Assert.True(OwnServers.AreAt(host, "http://localhost:7000/central/"));
        Assert.True(OwnServers.AreAt(host, "http://friend.example:7000/central/"));
        Assert.False(OwnServers.AreAt(host, "http://192.0.2.1:7000/central/"));
    }

    string PlayAtHome(Action<App> hear)
    {
        ServerHost? servers = null;
        try
        {
            using var app = Start(app =>
            {
                var starting = ServerHost.Start(OwnServers.SettingsOf(app));
                servers = starting.GetAwaiter().GetResult();
                return OwnServers.Enter(app, starting);
            });
            using var turn = app.Use();
            hear(app);
            Enter(app);
            return TQRootV2.Instance.player.publicId;
        }
        finally { servers?.DisposeAsync().AsTask().GetAwaiter().GetResult(); }
    }

    /// Who plays there. New: whoever has to agree to its terms.
    string Visit(string house, bool isNew)
    {
        using var app = Start("", house: house);
        Until(app, () => app.Only<PopupTerms>() != null || IsInLobby(app));
        Assert.Equal(isNew, !IsInLobby(app));
        Enter(app);
        using var turn = app.Use();
        return TQRootV2.Instance.player.publicId;
    }

    /// It opens when the game has given up waiting for it.
    void VisitLate(string house, string place, bool isNew)
    {
        using var app = Start("", house: place);
        var late = ServerHost.Start(Settings(house) with { Port = new Uri(place).Port }).GetAwaiter().GetResult();
        try
        {
            using var turn = app.Use();
            Until(app, () => app.Only<PopupTerms>() != null || IsInLobby(app));
            Assert.Equal(isNew, !IsInLobby(app));
            Enter(app);
            Assert.Equal(EntityPrivacy.Status.Agree, TQRootV2.Instance.accountManager.privacy.agreeToTermsAndConditions);
        }
        finally { late.DisposeAsync().AsTask().GetAwaiter().GetResult(); }
    }

    void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(Path.Combine(Folder, to));
        foreach (string file in Directory.GetFiles(Path.Combine(Folder, from))) File.Copy(file, Path.Combine(Folder, to, Path.GetFileName(file)));
    }

    /// Somebody who passes on what he is asked, and so speaks with another's voice.
    sealed class Between : IDisposable
    {
        readonly HttpListener door = new();
        readonly HttpClient client = new();

        public Between(string house)
        {
            using (var free = new TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                Url = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
            }
            door.Prefixes.Add(Url);
            door.Start();
            _ = PassOn(house);
        }

        public string Url { get; }

        public void Dispose()
        {
            door.Close();
            client.Dispose();
        }

        async Task PassOn(string house)
        {
            while (door.IsListening)
            {
                var visit = await door.GetContextAsync();
                var message = new HttpRequestMessage(new(visit.Request.HttpMethod), house.TrimEnd('/') + visit.Request.RawUrl) { Content = new StreamContent(visit.Request.InputStream) };
                foreach (string name in visit.Request.Headers.AllKeys.OfType<string>()) message.Headers.TryAddWithoutValidation(name, visit.Request.Headers[name]);
                using var answer = await client.SendAsync(message);
                visit.Response.StatusCode = (int)answer.StatusCode;
                if (answer.Headers.TryGetValues("Set-Cookie", out var cookies)) foreach (string one in cookies) visit.Response.Headers.Add("Set-Cookie", one);
                await answer.Content.CopyToAsync(visit.Response.OutputStream);
                visit.Response.Close();
            }
        }
    }
}
