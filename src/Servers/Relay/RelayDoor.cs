using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Servers;

/// Opens a lasting connection to the relay for whoever is logged in, and shows those out who may not play any more.
sealed class RelayDoor(Relay relay, GameServer game)
{
    /// By it both sides know that the other one speaks this protocol.
    const string Proof = "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";

    /// Between two looks at who was banned.
    static readonly TimeSpan pause = TimeSpan.FromSeconds(2);

    /// The same without a network.
    public RelaySeat? Enter(string? session, Action<byte[]> hears)
    {
        return Know() is { } guest ? new(relay, guest, Know, hears) : null;

        RelayGuest? Know() => game.Store.Together(() => game.Guest(session));
    }

    public async Task Open(HttpContext context, string? session)
    {
        var guest = await Know();
        string key = context.Request.Headers.SecWebSocketKey.ToString();
        if (guest == null) context.Response.StatusCode = StatusCodes.Status401Unauthorized;
        else if (key == "" || context.Features.Get<IHttpUpgradeFeature>() is not { IsUpgradableRequest: true } upgrade) context.Response.StatusCode = StatusCodes.Status400BadRequest;
        else
        {
            context.Response.Headers.Connection = "Upgrade";
            context.Response.Headers.Upgrade = "websocket";
            context.Response.Headers.SecWebSocketAccept = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + Proof)));
            await using var stream = await upgrade.UpgradeAsync();
            using var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
            await new RelayLine(relay, socket, guest, Know).Stay(context.RequestAborted);
        }

        Task<RelayGuest?> Know() => game.Store.Later(() => game.Guest(session));
    }

    /// Bans come from another process. Without one the store has nothing to read here.
    public async Task Watch(CancellationToken end)
    {
        using var timer = new PeriodicTimer(pause);
        try
        {
            while (await timer.WaitForNextTickAsync(end))
            {
                if (relay.Guests() is not { Count: > 0 } guests) continue;
                foreach (var guest in await game.Store.Later(() => game.Store.WasChangedOutside() ? guests.FindAll(one => !game.MayPlay(one.AccountId)) : [])) relay.Dismiss(guest);
            }
        }
        catch (Exception error) when (error is OperationCanceledException or ObjectDisposedException) { }
    }
}
