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
    SceneObject? parent;
    Matrix3x2 above;
    Entry[] entries = new Entry[256];
    ulong[] keys = new ulong[256], spare = new ulong[256], ages = new ulong[256];
    int count;

    /// Where each layer begins, and the end of the last.
    readonly int[] starts = new int[Enum.GetValues<Layer>().Length + 1];

    internal ref Entry this[int place] => ref entries[(int)(keys[place] & (1 << IndexBits) - 1)];

    internal (int Start, int End) Of(Layer layer) => (starts[(int)layer], starts[(int)layer + 1]);

    internal void Collect(in Area seen)
    {
        count = 0;
        parent = null;
        foreach (int kind in Covered<Thing>.Kinds)
            if (app.Known(kind) is { } all)
                foreach (var one in all)
                    if (one.IsLive && one.Object.Box == null) Take((Thing)one, seen);
        SortByAge();
        Sort(ref keys, ref spare);
        int at = 0;
        for (int layer = 0; layer < starts.Length; layer++)
        {
            while (at < count && (int)(keys[at] >> LayerAt) < layer) at++;
            starts[layer] = at;
        }
    }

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
        ages[count] = (ulong)thing.Serial << IndexBits | (uint)count;
        keys[count++] = key;
    }

    /// Neighbours in the list mostly have the same parent.
    Matrix3x2 WorldOf(SceneObject one)
    {
        if (one.Parent == null) return one.Local;
        if (one.Parent != parent) (parent, above) = (one.Parent, one.Parent.World);
        return one.Local * above;
    }

    /// They came one class after the other.
    void SortByAge()
    {
        Sort(ref ages, ref spare);
        for (int i = 0; i < count; i++) spare[i] = keys[(int)(ages[i] & (1 << IndexBits) - 1)];
        (keys, spare) = (spare, keys);
    }

    /// By digits of 11 bits above the index, equal ones as they were. A digit that is the same for all costs only its count.
    void Sort(ref ulong[] all, ref ulong[] other)
    {
        for (int shift = IndexBits; shift < 64; shift += Digit)
        {
            Array.Clear(places);
            for (int i = 0; i < count; i++) places[(int)(all[i] >> shift) & Digits - 1]++;
            if (count == 0 || places[(int)(all[0] >> shift) & Digits - 1] == count) continue;
            int sum = 0;
            for (int i = 0; i < Digits; i++) (places[i], sum) = (sum, sum + places[i]);
            for (int i = 0; i < count; i++) other[places[(int)(all[i] >> shift) & Digits - 1]++] = all[i];
            (all, other) = (other, all);
        }
    }

    void Grow()
    {
        Array.Resize(ref entries, count * 2);
        Array.Resize(ref keys, count * 2);
        Array.Resize(ref ages, count * 2);
        spare = new ulong[count * 2];
    }
}
