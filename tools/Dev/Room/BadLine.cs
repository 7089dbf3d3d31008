using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine;

namespace Dev;

/// How late a line brings things, in seconds of the game: each packet by another time. One of so many is lost and sent again,
/// and every so often nothing passes for a while, as when a train goes through a tunnel.
sealed record LineQuality(double Least, double Most, int Loss = 100, double Again = 0.25, double DeafEvery = 90, double DeafFor = 3)
{
    /// "30-150", in milliseconds. None: it is not that.
    public static LineQuality? Of(string text) =>
        text.Split('-') is [var least, var most] && Read(least) is { } from && Read(most) is { } to && from <= to ? new(from / 1000, to / 1000) : null;

    static double? Read(string text) => double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out double value) ? value : null;
}

/// A bad connection between one player and the servers. It keeps the order: behind what comes late all else waits.
sealed class BadLine(INetwork servers, LineQuality quality, int seed) : INetwork
{
    readonly Random chance = new(seed);
    readonly double deafFrom = seed * 17 % quality.DeafEvery;
    readonly List<(double Due, Action Answer)> answers = [];

    /// The player's own seconds. Without them everything passes at once.
    public Func<double>? Clock { get; set; }

    public bool Reaches(string address) => servers.Reaches(address);

    /// Answered in the player's frames, once he has a lasting connection.
    public async Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end)
    {
        if (Clock is { } clock && isOpen)
        {
            var way = new TaskCompletionSource();
            answers.Add((Arrival(clock()) + quality.Least, way.SetResult));
            await way.Task;
        }
        return await servers.Send(message, end);
    }

    public ISocket Connect(Uri address, string cookies, byte[] pulse, int most)
    {
        isOpen = true;
        return new Socket(this, servers.Connect(address, cookies, pulse, most));
    }

    bool isOpen;

    void Answer(double now)
    {
        for (int i = 0; i < answers.Count; i++)
        {
            if (answers[i].Due > now) continue;
            var answer = answers[i].Answer;
            answers.RemoveAt(i--);
            answer();
        }
    }

    double Arrival(double now)
    {
        double way = quality.Least + (quality.Most - quality.Least) * chance.NextDouble(), deaf = (now + deafFrom) % quality.DeafEvery;
        if (chance.Next(quality.Loss) == 0) way += quality.Again;
        return now + way + (deaf < quality.DeafFor ? quality.DeafFor - deaf : 0);
    }

    sealed class Socket(BadLine line, ISocket far) : ISocket
    {
        readonly Way up = new(line), down = new(line);

        public SocketEnd? End => far.End;

        public void Send(byte[] packet)
        {
            up.Add(packet);
            Move();
        }

        public bool TryHear([NotNullWhen(true)] out byte[]? packet)
        {
            Move();
            while (far.TryHear(out byte[]? next)) down.Add(next);
            return down.TryTake(out packet);
        }

        public void Dispose()
        {
            line.isOpen = false;
            line.Answer(double.MaxValue);
            while (up.TryTake(out byte[]? packet, all: true)) far.Send(packet);
            far.Dispose();
        }

        void Move()
        {
            line.Answer(line.Now);
            while (up.TryTake(out byte[]? packet)) far.Send(packet);
        }
    }

    double Now => Clock?.Invoke() ?? double.MaxValue;

    /// One direction.
    sealed class Way(BadLine line)
    {
        readonly Queue<(double Due, byte[] Packet)> packets = new();
        double last;

        public void Add(byte[] packet) => packets.Enqueue((last = line.Clock is { } clock ? Math.Max(last, line.Arrival(clock())) : last, packet));

        public bool TryTake([NotNullWhen(true)] out byte[]? packet, bool all = false)
        {
            packet = packets.TryPeek(out var next) && (all || next.Due <= line.Now) ? packets.Dequeue().Packet : null;
            return packet != null;
        }
    }
}
