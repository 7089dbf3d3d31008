namespace Morvale.Audio;

/// A clip that was asked for by name, and how many plays hold it.
public sealed class MVAudioInfo(string clipName, SoundClip clip, string path)
{
    int _retainCount;

    public string clipName { get; } = clipName;
    public SoundClip clip { get; } = clip;

    /// Real seconds since the start when the count last changed.
    public float accessTimestamp { get; private set; }

    public int retainCount
    {
        get => _retainCount;
        set => (_retainCount, accessTimestamp) = (value, (float)App.Current.Clock.Real);
    }

    public void Unload()
    {
        clip.Unload();
        App.Current.Assets.Unload<SoundClip>(path);
    }
}
