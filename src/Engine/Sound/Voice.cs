namespace Engine;

/// A sound that plays. Its time is the clock's, so it ends when it should on a machine without a sound card too. When it is
/// over its source serves others, and this voice stays silent until whoever owns it plays something else.
public sealed class Voice
{
    readonly Sounds sounds;
    Take take = null!;
    float chance;
    Fade[] layers = [];
    ISource? source;
    Fade fade;
    double time;
    int rounds;
    bool stopsAfterFade, isHeld, isCut, hasStarted, hasLooped;
    (float, float, float, bool) told;

    public SoundClip Clip => take.Clip;

    /// From its start until its end, also while it is paused.
    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    /// Seconds into the clip.
    public float Time => (float)time;

    /// Seconds of the take that plays.
    public float Length => (float)take.Seconds;

    /// 0 to 1.
    public float Volume { get; set; } = 1;

    /// 2 is an octave up, and twice as fast. From 0.5 to 2.
    public float Pitch { get; set => field = Math.Clamp(value, 0.5f, 2); } = 1;

    public bool Mute { get; set; }

    public bool Loop { get; set; }

    /// Where in the world it sounds; none for the interface and music.
    public Vector2? Place { get; set; }

    /// It has ended, and gave everything back.
    internal bool IsFree { get; private set; } = true;

    internal Voice(Sounds sounds) => this.sounds = sounds;

    internal void Begin(Take take, float chance)
    {
        this.take = take;
        this.chance = chance;
        fade = new(1);
        time = 0;
        rounds = 0;
        told = default;
        layers = take.Clip.Layers.Length == 0 ? [] : Array.ConvertAll(take.Clip.Layers, static layer => new Fade(layer.Volume));
        (IsPlaying, IsFree, IsPaused) = (true, false, false);
        stopsAfterFade = isHeld = isCut = hasStarted = hasLooped = false;
    }

    /// Music goes on where the same piece was stopped a moment ago, and fades to its own layers.
    internal void Continue(Take take, Voice before)
    {
        const float seconds = 1.5f;
        Begin(take, before.chance);
        (layers, source, before.source) = (before.layers, before.source, null);
        time = before.time;
        rounds = before.rounds;
        isHeld = before.isHeld;
        hasStarted = true;
        for (int i = 0; i < layers.Length; i++) layers[i].To(LayerVolume(i), seconds);
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    public void Stop()
    {
        if (!IsPlaying) return;
        (IsPlaying, isCut) = (false, true);
        sounds.Tell(this);
    }

    /// Moves to a part of Volume within so many seconds.
    public void FadeTo(float part, float seconds, bool thenStop = false)
    {
        fade.To(part, seconds);
        stopsAfterFade = thenStop;
    }

    /// Brings a layer of the music in or out.
    public void FadeLayer(string name, float volume, float seconds)
    {
        for (int i = 0; i < layers.Length; i++)
            if (Clip.Layers[i].Name == name) layers[i].To(volume, seconds);
    }

    /// How loud a layer is at this moment.
    public float VolumeOf(string name) => layers[Array.FindIndex(Clip.Layers, layer => layer.Name == name)].Value;

    internal void Start(ISpeaker speaker)
    {
        source ??= Clip.Layers.Length > 0 ? sounds.OpenMusic(take, layers) : take.Open(speaker, sounds.Folder);
        Tell();
        if (!hasStarted) source?.Start();
        hasStarted = true;
    }

    internal void Move(float seconds)
    {
        if (!IsPlaying || IsPaused) return;
        time += seconds * Pitch;
        fade.Move(seconds);
        for (int i = 0; i < layers.Length; i++) layers[i].Move(seconds);
        if (stopsAfterFade && fade.Value == fade.Target) Stop();
        else if (time < take.Seconds - Clock.Rounding) return;
        else if (Loop) StartRound();
        else IsPlaying = false;
    }

    /// Brings the source in line with what this voice should be.
    internal void Tell()
    {
        if (source == null) return;
        var (near, pan) = sounds.Hear(Place);
        float volume = Mute || isCut ? 0 : Volume * fade.Value * chance * near * Clip.Volume * sounds[Clip.Bus].Gain;
        var wanted = (Volume: Math.Clamp(volume, 0, 1), Pan: pan, Pitch, Loop);
        if (wanted != told) source.Set(wanted.Volume, wanted.Pan, wanted.Pitch, wanted.Loop);
        (told, hasLooped) = (wanted, hasLooped || Loop);
        bool hold = IsPlaying && (IsPaused || sounds.Paused);
        if (hold && !isHeld) source.Pause();
        if (!hold && isHeld) source.Resume();
        isHeld = hold;
        // A card loops only what was meant to loop when it started.
        if (Loop && hasStarted && IsPlaying && !hold && !source.IsBusy) source.Start();
    }

    /// Gives the source back, a frame after it fell silent: a wave that is cut off at its height clicks. One that ended by
    /// itself may be a moment behind the clock, and plays on to its end.
    internal void Release()
    {
        IsFree = true;
        if (source == null) return;
        if (isCut || hasLooped) source.Stop();
        if (source is not MusicTrack) take.Return(source);
        source = null;
    }

    /// The card is gone.
    internal void Forget() => source = null;

    /// Stopped in this frame, so that another may go on with its music.
    internal bool IsLeaving => isCut;

    void StartRound()
    {
        time = Math.Max(0, time - take.Seconds);
        rounds++;
        for (int i = 0; i < layers.Length; i++)
            if (Clip.Layers[i].Rests) layers[i].To(LayerVolume(i), 0.2f);
    }

    float LayerVolume(int index) => Clip.Layers[index].Rests && rounds % 2 == 1 ? 0 : Clip.Layers[index].Volume;
}
