/// The lamps of each ward. They die with its door.
public sealed class WardLamps : Component
{
    /// Seconds in which they flicker and fail, and what is left of them then.
    const double Fails = 1.1;
    const float Left = 0.14f;

    static readonly Colour dead = Colour.FromHex("6A70A0");

    readonly List<(int Ward, Light Light, float Full, SpriteLook? Look)> lamps = [];
    readonly List<(int Ward, double Since)> failing = [];

    /// Where which ward is. Corridors are 0.
    public int[,] wards = new int[0, 0];

    public void Add(int ward, Light light, SpriteLook? look = null) => lamps.Add((ward, light, light.Intensity, look));

    /// A door broke there.
    public void GoOut(MapNodeCoordinate door)
    {
        foreach (var (x, y) in MapAreas.Around(door.x, door.y))
            if (WardAt(x, y) is > 0 and var ward) failing.Add((ward, App.Clock.Now));
    }

    public bool IsSameWard(MapNodeCoordinate one, MapNodeCoordinate other) => WardAt(one.x, one.y) is > 0 and var ward && ward == WardAt(other.x, other.y);

    int WardAt(int x, int y) => x >= 0 && y >= 0 && x < wards.GetLength(0) && y < wards.GetLength(1) ? wards[x, y] : 0;

    protected override void Frame()
    {
        for (int i = failing.Count - 1; i >= 0; i--)
        {
            var (ward, since) = failing[i];
            double passed = (App.Clock.Now - since) / Fails;
            // Two last flashes.
            float now = passed >= 1 ? Left : Math.Sin(passed * 16) > 0.2 ? (float)(1 - passed * 0.6) : Left;
            foreach (var lamp in lamps)
            {
                if (lamp.Ward != ward) continue;
                lamp.Light.Intensity = lamp.Full * now;
                lamp.Look?.Colour = now == Left ? dead : Colour.White;
            }
            if (passed >= 1) failing.RemoveAt(i);
        }
    }
}
