namespace Engine;

/// Sounds that are turned down and muted together.
public sealed class Bus
{
    /// 0 to 1.
    public float Volume { get; set; } = 1;

    public bool Mute { get; set; }

    internal float Gain => Mute ? 0 : Volume;
}

public enum BusKind : byte { Effects, Music, Ambient }
