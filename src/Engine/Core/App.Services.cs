namespace Engine;

/// What a host gives the engine. A test needs none of it.
public sealed record Host
{
    /// Draws on nothing where it is missing.
    public IGraphics? Graphics { get; init; }

    /// Plays in time, but silently, where it is missing.
    public ISpeaker? Speaker { get; init; }

    /// Way to the servers.
    public INetwork Network { get; init; } = Internet.Instance;

    /// Opens web and mail addresses in place of the system's own program.
    public Action<string>? Browser { get; init; }

    /// Folder of the built content.
    public string Content { get; init; } = "";

    /// The player's own folder: nothing clears it.
    public string Data { get; init; } = "";
}

public sealed partial class App
{
    Sounds? sounds;
    Atlases? atlases;

    public Host Host { get; }

    public Tweens Tweens => field ??= new(this);
    public Pointer Pointer => field ??= new(this);
    public Keys Keys => field ??= new(this);
    public Focus Focus => field ??= new(this);
    public Hand Hand => field ??= new(this);
    public Prefabs Prefabs => field ??= new(this);
    public Assets Assets => field ??= new(this);
    public Preferences Preferences => field ??= new(this);
    public Fonts Fonts => field ??= new(this);
    public Sounds Sounds => sounds ??= new(this);
    public Atlases Atlases => atlases ??= new(this);
    public Painter Painter => field ??= new(this);

    void DisposeServices()
    {
        Preferences.Save();
        sounds?.Dispose();
        atlases?.Pages.Dispose();
    }
}
