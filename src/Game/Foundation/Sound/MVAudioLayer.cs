namespace Morvale.Audio;

/// Channels with a volume and a mute switch of their own.
public sealed class MVAudioLayer(MVAudioManager parent, int index, int channelCount)
{
    public MVAudioManager parent { get; } = parent;
    public int index { get; } = index;

    /// A slot is free when it is empty or its play has ended.
    public readonly MVAudioLayerChannel?[] channels = new MVAudioLayerChannel?[channelCount];

    public float masterVolume { get; private set; } = 1;
    public float volumeScale { get; private set; } = 1;
    public bool mute { get; private set; }

    /// The lowest free slot; with force any other where none is; else -1.
    public int FindSlot(bool force)
    {
        for (int i = 0; i < channels.Length; i++)
            if (channels[i] is null or { isEmpty: true }) return i;
        return force && channels.Length > 0 ? Random.Shared.Next(channels.Length) : -1;
    }

    public void Stop(int playIdx)
    {
        if (playIdx >= 0 && playIdx < channels.Length) channels[playIdx]?.Stop();
    }

    public void StopAll()
    {
        for (int i = 0; i < channels.Length; i++) Stop(i);
    }

    public void SetMasterVolume(float volume)
    {
        masterVolume = volume;
        ApplyVolume();
    }

    public void SetVolumeScale(float scale)
    {
        volumeScale = scale;
        ApplyVolume();
    }

    public void SetMute(bool mute)
    {
        this.mute = mute;
        foreach (var channel in channels) channel?.audioSource?.mute = mute;
    }

    public void SetFade(float fadeTime, float fadeEndRate)
    {
        foreach (var channel in channels) channel?.SetFade(fadeTime, fadeEndRate);
    }

    /// Each play's own volume and fade begin to count again with its next fade.
    void ApplyVolume()
    {
        foreach (var channel in channels) channel?.audioSource?.volume = masterVolume * volumeScale;
    }
}
