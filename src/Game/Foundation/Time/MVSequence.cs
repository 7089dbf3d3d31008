namespace Morvale.Utils;

/// Numbers at equal steps. After the largest one it starts again.
public sealed class MVSequence(int start, int step = 1)
{
    readonly int _start = start, _step = step;
    int _current = start;

    public int Current => _current;

    public int Next() => _current = _current == int.MaxValue ? _start : unchecked(_current + _step);

    public void Reset() => _current = _start;
}
