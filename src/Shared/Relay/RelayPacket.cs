using System.Net.WebSockets;

namespace Shared;

/// Messages that travel together, each behind its length.
public static class RelayPacket
{
    /// Bytes of the longest.
    public const int Most = RelayMessage.Most + sizeof(int);

    /// False when it is full: it must go before the message can join another one.
    public static bool TryAdd(MemoryStream packet, byte[] message)
    {
        if (message.Length > RelayMessage.Most) throw new ArgumentException("The message is too long.");
        if (packet.Length + sizeof(int) + message.Length > Most) return false;
        packet.Write(BitConverter.GetBytes(message.Length));
        packet.Write(message);
        return true;
    }

    /// Throws an InvalidDataException for what is no packet.
    public static IEnumerable<RelayMessage> Read(ReadOnlyMemory<byte> packet)
    {
        while (packet.Length > 0)
        {
            int length = packet.Length < sizeof(int) ? -1 : BitConverter.ToInt32(packet.Span);
            if (length < 0 || length > packet.Length - sizeof(int)) throw new InvalidDataException("It is cut off.");
            yield return RelayMessage.Read(packet.Slice(sizeof(int), length));
            packet = packet[(sizeof(int) + length)..];
        }
    }

    /// What the other side says next; none when it has closed. Throws when it is silent for too long, or says too much.
    public static async Task<IEnumerable<RelayMessage>?> Hear(WebSocket socket, byte[] buffer, TimeSpan patience, CancellationToken end)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(end);
        silence.CancelAfter(patience);
        for (int length = 0; ;)
        {
            if (length == buffer.Length) throw new InvalidDataException("It is too long.");
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), silence.Token);
            if (part.MessageType != WebSocketMessageType.Binary) return null;
            length += part.Count;
            if (part.EndOfMessage) return Read(buffer.AsMemory(0, length));
        }
    }
}
