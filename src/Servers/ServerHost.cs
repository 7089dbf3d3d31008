using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Servers;

/// All servers of the game, on one port. They run until they are disposed of.
public sealed class ServerHost : IAsyncDisposable
{
    /// Below the address.
    public const string Central = "central/", Game = "game/", Content = "content/", Relay = "game/relay", Terms = "terms", Reports = "reports";

    const long MostBytes = 1 << 20;

    readonly KestrelServer web;
    readonly Store store;
    readonly Task works;
    readonly CancellationTokenSource end;
    readonly string? publicUrl;

    ServerHost(KestrelServer web, Store store, Task works, CancellationTokenSource end, string? publicUrl)
    {
        this.web = web;
        this.store = store;
        this.works = works;
        this.end = end;
        this.publicUrl = publicUrl;
        Url = web.Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";
    }

    public static async Task<ServerHost> Start(ServerSettings settings)
    {
        var options = new KestrelServerOptions { AddServerHeader = false };
        if (settings.Certificate != null) options.ApplicationServices = new HostBuilder().ConfigureWebHost(static web => web.UseKestrelCore().Configure(static _ => { })).Build().Services;
        options.Limits.MaxRequestBodySize = MostBytes;
        options.Listen(settings.Address, settings.Port, door =>
        {
            door.Protocols = HttpProtocols.Http1;
            if (settings.Certificate is not { } certificate) return;
            door.Use(static next => connection => HouseCertificate.Turn(connection, next));
            door.UseHttps(new TlsHandshakeCallbackOptions { OnConnection = _ => new(certificate.Options) });
        });
        var web = new KestrelServer(Options.Create(options), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance), NullLoggerFactory.Instance);
        var rescue = Rescue.Of(settings.Records);
        if (rescue != null) settings.Log($"The players' records {(File.Exists(rescue.Aside) ? $"were damaged. They are kept as {rescue.Aside}." : "are gone.")} {(rescue.CopyTime is { } time ? $"A copy of {time:yyyy-MM-dd HH:mm} takes their place." : "There is no copy.")}");
        var store = settings.Open();
        try
        {
            var reception = new Reception(settings, store, Secrets.Of(Path.Combine(settings.Folder, "server.keys")));
            await web.StartAsync(new Site(reception.Answer), default);
            var end = new CancellationTokenSource();
            return new(web, store, Task.WhenAll(Task.Run(reception.WarmUp), reception.Watch(end.Token), Task.Run(() => Copy(settings, end.Token))), end, settings.PublicUrl) { Rescue = rescue };
        }
        catch
        {
            web.Dispose();
            store.Dispose();
            throw;
        }
    }

    /// What became of damaged records, or none where all was well.
    public Rescue? Rescue { get; private init; }

    /// Where they are, ending in "/".
    public string Url { get; }

    /// The address that clients begin with.
    public string CentralUrl => Url + Central;

    /// The same for clients on other machines. Servers that listen everywhere are at none of the addresses that they listen to.
    public string GuestUrl => (publicUrl ?? (new Uri(Url) is { Host: "0.0.0.0" or "[::]", Port: var port } ? $"{new Uri(Url).Scheme}://{OwnAddress()}:{port}/" : Url)) + Central;

    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
        await web.StopAsync(patience.Token);
        web.Dispose();
        end.Cancel();
        await works;
        store.Dispose();
    }

    /// At the start, once a day, and at the end. As long as there is none, because nobody had come yet, it is tried again soon.
    static async Task Copy(ServerSettings settings, CancellationToken end)
    {
        while (!end.IsCancellationRequested)
        {
            Rescue.MakeCopy(settings.Records, settings.Log);
            await Task.Delay(Rescue.HasCopy(settings.Records) ? TimeSpan.FromDays(1) : TimeSpan.FromMinutes(5), end).ContinueWith(static _ => { }, TaskScheduler.Default);
        }
        Rescue.MakeCopy(settings.Records, settings.Log);
    }

    /// In the network that leads outside, or in any where none does, or else the machine's name.
    static string OwnAddress()
    {
        try
        {
            using var way = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, 0);
            way.Connect("192.0.2.1", 9); // sends nothing: it only asks which way it would go
            return ((IPEndPoint)way.LocalEndPoint!).Address.ToString();
        }
        catch (SocketException)
        {
            var own = NetworkInterface.GetAllNetworkInterfaces().Where(static one => one.OperationalStatus == OperationalStatus.Up).SelectMany(static one => one.GetIPProperties().UnicastAddresses);
            return own.Select(static one => one.Address).FirstOrDefault(static one => one.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(one))?.ToString() ?? Dns.GetHostName();
        }
    }

    sealed class Site(RequestDelegate answer) : IHttpApplication<HttpContext>
    {
        public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);
        public Task ProcessRequestAsync(HttpContext context) => answer(context);
        public void DisposeContext(HttpContext context, Exception? fault) { }
    }
}
