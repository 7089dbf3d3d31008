namespace Content.Sounds;

/// What a patch is played with: pitch, force 0 to 1, and how long the note is held, in seconds.
sealed record Note(double Hertz, double Force, double Seconds, Chance Chance)
{
    /// The pitch of every sample, where notes are slurred.
    public double[]? Path { get; init; }

    /// Each hit of a bounce or scatter has a pitch of its own.
    public double Bend { get; init; } = 1;
}
