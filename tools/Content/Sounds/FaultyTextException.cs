namespace Content.Sounds;

/// A patch or score that cannot be understood: where, and what was expected.
sealed class FaultyTextException(int line, string what) : Exception(what)
{
    public int Line => line;
}
