namespace Content.Sounds;

/// Renders the takes of an effect.
static class Effect
{
    public static readonly string[] Options = ["f", "level", "takes", "room", "mono", "press", "loop", "bus", "volume", "gap"];

    /// One take: played, put in its room, brought to the loudness of its family. Throws where the patch asks for what there is not.
    public static Signal Render(Patch patch, int take)
    {
        patch.Check(Options);
        var chance = new Chance((uint)(take * 7919 + Shared.StableHash.Of(patch.Name)));
        var signal = patch.Play(new(patch.Number("f", 440), 1, 1, chance));
        if (patch.Text("room", "") is { Length: > 0 } room) signal = Reverberate(patch, signal, room);
        if (patch.Has("mono")) signal = new(signal.Middle());
        signal.Each(static side => Filter.Apply(side, "hp", 25));
        Mastering.Press(signal, patch.Number("press", 1));
        double loop = patch.Number("loop", 0);
        if (loop > 0) signal = Mastering.Wrap(signal, Signal.Samples(loop));
        signal.Scale(Signal.Gain(patch.Number("level", -20) - Loudness.Loudest(signal)));
        Mastering.Limit(signal, loop > 0);
        return loop > 0 ? signal : Mastering.Trim(signal, 0.01);
    }

    /// "ward:.2" is the place and how much of it is heard.
    static Signal Reverberate(Patch patch, Signal dry, string text)
    {
        string[] parts = text.Split(':');
        if (parts.Length != 2 || Room.Find(parts[0]) is not { } room)
            throw new FaultyTextException(patch.Line, $"expected a room such as ward:.2 instead of '{text}'. There are {Room.Names}");
        var wet = room.Reverberate(dry.Middle()).Scale(new Words("", patch.Line).Number(parts[1]));
        wet.Add(dry);
        return wet;
    }
}
