namespace Engine;

/// All that a camera shows, in drawing order: by layer; those that stand, by their feet; then by order; effects then by their
/// atlas page, so that each is drawn from only once; then the older first.
sealed class Lineup(App app)
{
    internal struct Entry
    {
        internal Thing Thing;
        internal Matrix3x2 Place;
        internal Vector2 Feet;
    }

    /// A key: 24 bits for the index, 10 for the order, 27 for the feet, 3 for the layer.
    const int IndexBits = 24, FeetAt = 34, LayerAt = 61;

    const int Digit = 11, Digits = 1 << Digit;

    readonly int[] places = new int[Digits];
    readonly List<(List<Component> All, int At)> kinds = [];
    SceneObject? parent;
    Matrix3x2 above;
    Entry[] entries = new Entry[256];
    ulong[] keys = new ulong[256], spare = new ulong[256];
    int count;

    /// Where each layer begins, and the end of the last.
    readonly int[] starts = new int[Enum.GetValues<Layer>().Length + 1];

    internal ref Entry this[int place] => ref entries[(int)(keys[place] & (1 << IndexBits) - 1)];

    internal (int Start, int End) Of(Layer layer) => (starts[(int)layer], starts[(int)layer + 1]);

    internal void Collect(in Area seen)
    {
        count = 0;
        parent = null;
        kinds.Clear();
        foreach (int kind in Covered<Thing>.Kinds)
            if (app.Known(kind) is { Count: > 0 } all) kinds.Add((all, 0));
        while (kinds.Count > 0) TakeOldest(seen);
        Sort();
        int at = 0;
        for (int layer = 0; layer < starts.Length; layer++)
        {
            while (at < count && (int)(keys[at] >> LayerAt) < layer) at++;
            starts[layer] = at;
        }
    }

    /// Takes from the list whose next one is the oldest, up to where another list has an older one.
    void TakeOldest(in Area seen)
    {
        int first = 0;
        for (int i = 1; i < kinds.Count; i++)
            if (Next(i) < Next(first)) first = i;
        long next = long.MaxValue;
        for (int i = 0; i < kinds.Count; i++)
            if (i != first) next = Math.Min(next, Next(i));
        var (all, at) = kinds[first];
        for (; at < all.Count && all[at].Serial < next; at++)
        {
            var thing = (Thing)all[at];
            if (thing.Object.Box == null && thing.IsLive) Take(thing, seen);
        }
        if (at < all.Count) kinds[first] = (all, at);
        else kinds.RemoveAt(first);
    }

    long Next(int kind) => kinds[kind].All[kinds[kind].At].Serial;

    void Take(Thing thing, in Area seen)
    {
        var place = WorldOf(thing.Object);
        if (!thing.IsIn(seen, place)) return;
        if (count == entries.Length) Grow();
        ref var entry = ref entries[count];
        (entry.Thing, entry.Place) = (thing, place);
        var ground = thing.Ground;
        entry.Feet = ground == thing.Object ? place.Translation : ground.World.Translation;
        ulong key = (ulong)thing.Layer << LayerAt | (uint)count, order = (ulong)(Math.Clamp(thing.Order, -512, 511) + 512);
        key |= thing.Layer == Layer.Effects ? order << FeetAt | (ulong)(thing.Page & 1023) << IndexBits : order << IndexBits;
        if (thing.Layer == Layer.Things) key |= (ulong)(Math.Clamp((seen.Top - entry.Feet.Y) / seen.Height + 1, 0, 3.999f) * (1 << 25)) << FeetAt;
        keys[count++] = key;
    }

    /// Neighbours in the list mostly have the same parent.
    Matrix3x2 WorldOf(SceneObject one)
    {
        if (one.Parent == null) return one.Local;
        if (one.Parent != parent) (parent, above) = (one.Parent, one.Parent.World);
        return one.Local * above;
    }

    /// By digits of 11 bits above the index, which keeps the older ones first. A digit that is the same for all costs only its count.
    void Sort()
    {
        for (int shift = IndexBits; shift < 64; shift += Digit)
        {
            Array.Clear(places);
            for (int i = 0; i < count; i++) places[(int)(keys[i] >> shift) & Digits - 1]++;
            if (count == 0 || places[(int)(keys[0] >> shift) & Digits - 1] == count) continue;
            int sum = 0;
            for (int i = 0; i < Digits; i++) (places[i], sum) = (sum, sum + places[i]);
            for (int i = 0; i < count; i++) spare[places[(int)(keys[i] >> shift) & Digits - 1]++] = keys[i];
            (keys, spare) = (spare, keys);
        }
    }

    void Grow()
    {
        Array.Resize(ref entries, count * 2);
        Array.Resize(ref keys, count * 2);
        spare = new ulong[count * 2];
    }
}
