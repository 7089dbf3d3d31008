using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Servers;

/// Opens a lasting connection to the relay for whoever is logged in.
sealed class RelayDoor(Relay relay, Func<string?, string?> publicIdOf)
{
    /// By it both sides know that the other one speaks this protocol.
    const string Proof = "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";

    /// The same without a network.
    public RelaySeat? Enter(string? session, Action<byte[]> hears) => publicIdOf(session) is { } id ? new(relay, id, hears) : null;

    public async Task Open(HttpContext context, string? session)
    {
        string? id = publicIdOf(session);
        string key = context.Request.Headers.SecWebSocketKey.ToString();
        if (id == null) context.Response.StatusCode = StatusCodes.Status401Unauthorized;
        else if (key == "" || context.Features.Get<IHttpUpgradeFeature>() is not { IsUpgradableRequest: true } upgrade) context.Response.StatusCode = StatusCodes.Status400BadRequest;
        else
        {
            context.Response.Headers.Connection = "Upgrade";
            context.Response.Headers.Upgrade = "websocket";
            context.Response.Headers.SecWebSocketAccept = Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + Proof)));
            await using var stream = await upgrade.UpgradeAsync();
            using var socket = WebSocket.CreateFromStream(stream, new WebSocketCreationOptions { IsServer = true });
            await new RelayLine(relay, socket, id).Stay(context.RequestAborted);
        }
    }
}
