namespace Morvale.Collections;

/// Shared comparers for the keys of hash maps.
public static class MVComparers
{
    public static readonly IntComparer intComparer = new();
    public static readonly UIntComparer uintComparer = new();
    public static readonly StringComparer stringComparer = new();

    public class IntComparer : IEqualityComparer<int>
    {
        public virtual bool Equals(int x, int y) => x == y;
        public virtual int GetHashCode(int value) => value;
    }

    public class UIntComparer : IEqualityComparer<uint>
    {
        public virtual bool Equals(uint x, uint y) => x == y;
        public virtual int GetHashCode(uint value) => unchecked((int)value);
    }

    /// Ordinal.
    public class StringComparer : IEqualityComparer<string>
    {
        public virtual bool Equals(string? x, string? y) => string.Equals(x, y);
        public virtual int GetHashCode(string value) => value.GetHashCode();
    }
}
