namespace Content.Sounds;

/// Music that can be faded in and out alone.
sealed record Layer(string Name, Signal Signal);

/// Plays a score: one channel for each player, human timing, a shared room, and a tail that rings on into the next round.
sealed class Performance(Score score)
{
    /// Players of equal "mix" are equally loud, whatever their patches give: so balance needs no ear.
    const double Reference = -20, Tail = 5;

    readonly int length = Signal.Samples(score.Seconds), tail = Signal.Samples(Tail);

    /// All layers, "base" first, in step and already balanced against each other.
    public List<Layer> Play()
    {
        var others = score.Layers.SelectMany(layer => layer.Players).ToHashSet();
        string[] first = [.. score.Players.Where(player => !others.Contains(player))];
        List<Layer> layers = [.. score.Layers.Select(layer => (layer.Name, layer.Players)).Prepend((Name: "base", Players: first)).AsParallel().AsOrdered()
            .Select(layer => new Layer(layer.Name, Play(layer.Players)))];
        Master(layers);
        return layers;
    }

    /// One after the other, in one place: whole pieces are large.
    Signal Play(string[] players)
    {
        Signal sum = Signal.Silence(length + tail), solo = Signal.Silence(length + tail);
        var send = new double[length + tail];
        foreach (string name in players)
        {
            var patch = score.Band[name];
            solo.Each(Array.Clear);
            new Player(score, patch, [.. score.Events.Where(one => one.Player == name).OrderBy(one => one.Beat)]).Play(solo);
            double gain = Signal.Gain(score.Mix.GetValueOrDefault(name) + Reference - Loudness.Whole(solo)), wet = gain * patch.Number("room", 0.15) / 2;
            sum.Add(solo, 0, gain);
            Signal.Add(send, solo.Left, 0, wet);
            Signal.Add(send, solo.Right, 0, wet);
        }
        sum.Add(score.Room.Reverberate(send));
        return score.Loops ? Mastering.Wrap(sum, length) : sum;
    }

    /// With all layers up the piece has its level; each layer gets the same gain.
    void Master(List<Layer> layers)
    {
        var all = Signal.Silence(layers[0].Signal.Length);
        foreach (var layer in layers) all.Add(layer.Signal);
        double gain = Signal.Gain(score.Level - Loudness.Whole(all));
        foreach (var layer in layers) Mastering.Limit(layer.Signal.Scale(gain), score.Loops);
    }
}
