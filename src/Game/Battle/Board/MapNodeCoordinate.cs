using System.Globalization;

namespace ZP.Game.Battle.Logic.BoardMap;

/// A place on the board. Everything on it lies at z 0; only a text can name another z.
public readonly struct MapNodeCoordinate : IEquatable<MapNodeCoordinate>
{
    public static readonly MapNodeCoordinate Zero = new(0, 0), Null = Zero;

    public readonly int x, y, z;

    public MapNodeCoordinate(int x, int y) => (this.x, this.y) = (x, y);

    /// The z is not taken over.
    public MapNodeCoordinate(int x, int y, int z) : this(x, y) { }

    MapNodeCoordinate((int X, int Y, int Z) place) => (x, y, z) = place;

    /// Reads "x|y" and "x|y|z"; any other number of parts is the origin.
    public static MapNodeCoordinate MakeCoordinate(string str)
    {
        string[] parts = str.Split('|');
        return parts.Length is 2 or 3 ? new((Read(0), Read(1), parts.Length == 3 ? Read(2) : 0)) : Zero;

        int Read(int part) => int.Parse(parts[part], CultureInfo.InvariantCulture);
    }

    /// Squared, in tiles.
    public static float SqtDistance(MapNodeCoordinate a, MapNodeCoordinate b)
    {
        double right = (double)b.x - a.x, up = (double)b.y - a.y;
        return (float)(right * right + up * up);
    }

    public static MapNodeCoordinate operator +(MapNodeCoordinate a, MapNodeCoordinate b) => new(a.x + b.x, a.y + b.y);

    public static MapNodeCoordinate operator -(MapNodeCoordinate a, MapNodeCoordinate b) => new(a.x - b.x, a.y - b.y);

    public static bool operator ==(MapNodeCoordinate a, MapNodeCoordinate b) => a.Equals(b);

    public static bool operator !=(MapNodeCoordinate a, MapNodeCoordinate b) => !a.Equals(b);

    public bool Equals(MapNodeCoordinate other) => x == other.x && y == other.y && z == other.z;

    public override bool Equals(object? other) => other is MapNodeCoordinate coordinate && Equals(coordinate);

    public override int GetHashCode() => x ^ y ^ z;

    public override string ToString() => FormattableString.Invariant($"x: {x}, y: {y}, z: {z}");

    /// As MakeCoordinate reads it: the form that goes over the network.
    public string GetString() => FormattableString.Invariant($"{x}|{y}|{z}");
}
