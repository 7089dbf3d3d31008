/*
 * Plays clips on channels that are cloned from one sample at first use. A channel without a clip
 * is free: Initialization fills one, and OnUpdate empties it when its clip has ended or its
 * looping time is up. OnUpdate must therefore keep running, or finished channels stay taken and
 * new clips are dropped unless forced.
 */
namespace ZP.Game.Common;

/// A fixed number of channels that play short clips side by side. What finds none free is not heard.
public sealed class SoundLayer : UpdateableMonoScript
{
    /// What the channels are copied from.
    public SoundLayerRunner audioSample;

    public int channelCount = 1;

    List<SoundLayerRunner>? _audioSources;

    public bool isPause { get; private set; }

    public bool IsMute { get; private set; }

    /// <summary>
    /// The sample and channelCount are read at the first access; changing them later has no effect.
    /// </summary>
    List<SoundLayerRunner> AudioSources => _audioSources ??= MakeChannels();

    public override void OnUpdate(float time)
    {
        if (isPause) return;
        foreach (var channel in AudioSources)
        {
            if (channel.clip == null) continue;
            bool isBounded = channel.loop && channel.playSec > 0;
            if (isBounded) channel.passedTime += time;
            // A loop with playSec 2.5 stops at the first update that brings passedTime to 2.5 or
            // more; with 0 or less it has no time limit.
            if (!channel.isPlaying || isBounded && channel.passedTime >= channel.playSec) channel.Stop();
        }
    }

    /// Plays a clip, unless so many channels hold it already. Force: cuts off the one that is nearest to its end where none is free.
    public void Initialization(SoundClip? audioClip, bool isLoop, int audioDuplicateCount = -1, float playSec = -1, bool force = false)
    {
        // -1 skips the count. With 2, a clip that two channels already hold is refused, even with
        // force.
        if (audioClip == null || audioDuplicateCount != -1 && IsHeldBy(audioClip, audioDuplicateCount)) return;
        if (FindAudioSource(force) is { } channel && channel.clip != audioClip) channel.Play(audioClip, isLoop, playSec);
    }

    /// The first free one.
    public SoundLayerRunner? FindAudioSource(bool force)
    {
        SoundLayerRunner? furthest = null;
        foreach (var channel in AudioSources)
        {
            if (channel.clip == null) return channel;
            // Strictly greater, so among channels of equal progress the earliest in the list is
            // chosen.
            if (furthest == null || channel.progress > furthest.progress) furthest = channel;
        }
        if (!force) return null;
        // Stopping also clears the clip, so the caller receives a free channel.
        furthest?.Stop();
        return furthest;
    }

    public void Stop()
    {
        foreach (var channel in AudioSources)
            if (channel.isPlaying) channel.Stop();
    }

    public void SetMute(bool isMute)
    {
        IsMute = isMute;
        // Playing a clip leaves the channel's mute alone, so this holds for later clips too.
        foreach (var channel in AudioSources) channel.mute = isMute;
    }

    public void Pause()
    {
        isPause = true;
        foreach (var channel in AudioSources) channel.Pause();
    }

    public void Resume()
    {
        isPause = false;
        foreach (var channel in AudioSources) channel.UnPause();
    }

    public void SetVolume(float volume)
    {
        foreach (var channel in AudioSources) channel.volume = volume;
    }

    /// A limit of 0 counts as 1.
    bool IsHeldBy(SoundClip clip, int limit)
    {
        int count = 0;
        foreach (var channel in AudioSources)
            if (channel.clip == clip && ++count >= limit) return true;
        return false;
    }

    List<SoundLayerRunner> MakeChannels()
    {
        var sample = audioSample.Object;
        sample.Name = "SoundLayerRunner - original";
        // The sample stays inactive and is not in the list; only its clones are switched on.
        sample.Active = false;
        var channels = new List<SoundLayerRunner>(channelCount);
        for (int i = 0; i < channelCount; i++)
        {
            var channel = sample.Clone(Object);
            (channel.Name, channel.Active) = ($"SoundLayerRunner #{i}", true);
            channels.Add(channel.Get<SoundLayerRunner>());
        }
        return channels;
    }
}
