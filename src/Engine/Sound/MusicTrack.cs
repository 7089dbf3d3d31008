namespace Engine;

/// A piece of music in the mixer: its layers in step, each as loud as its voice says. A second is always decoded
/// ahead, on a thread of its own, so that neither a frame nor other work makes it wait.
sealed class MusicTrack(string[] files, int length, Fade[] layers) : ISource
{
    const int Ahead = Mixer.Block * 25;

    readonly float[] gains = new float[files.Length];
    VorbisLoop[]? readers;
    float[][] front = Room(files.Length), back = Room(files.Length);
    Task? filling;
    float volume;
    int at = Ahead * 2, left = length * 2;
    bool loop, paused, stopped;

    public bool IsBusy => !stopped && (loop || left > 0);

    /// Silent, and never to be heard again.
    public bool IsOver => !IsBusy && Array.TrueForAll(gains, static gain => gain == 0);

    public Exception? Error => filling?.Exception?.InnerException;

    public void Start() => Decode();
    public void Pause() => paused = true;
    public void Resume() => paused = false;
    public void Stop() => stopped = true;
    public void Set(float volume, float pan, float pitch, bool loop) => (this.volume, this.loop) = (volume, loop);

    /// Adds its next samples. Volumes move evenly within the block, so that nothing clicks.
    public void AddTo(float[] sum)
    {
        bool silent = paused || !IsBusy;
        if (silent && Array.TrueForAll(gains, static gain => gain == 0)) return;
        for (int done = 0; done < sum.Length;)
        {
            if (at == Ahead * 2 && !Turn()) return;
            int count = Math.Min(sum.Length - done, Ahead * 2 - at);
            for (int k = 0; k < files.Length; k++)
            {
                float wanted = silent ? 0 : volume * layers[k].Value, gain = gains[k], step = (wanted - gain) / (sum.Length - done);
                if (gain != 0 || step != 0)
                    for (int i = 0; i < count; i++) sum[done + i] += front[k][at + i] * (gain += step);
                gains[k] = done + count == sum.Length ? wanted : gain;
            }
            (done, at) = (done + count, at + count);
            if (!loop) left -= count;
        }
    }

    /// Goes on to what was decoded meanwhile; false when that is not ready, as in the first moments.
    bool Turn()
    {
        if (filling is not { IsCompletedSuccessfully: true }) return false;
        (front, back, at) = (back, front, 0);
        Decode();
        return true;
    }

    void Decode() => filling = Task.Factory.StartNew(() =>
    {
        readers ??= [.. files.Select(file => new VorbisLoop(file, length))];
        for (int k = 0; k < readers.Length; k++) readers[k].Read(back[k], loop);
    }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    static float[][] Room(int layers) => [.. Enumerable.Range(0, layers).Select(_ => new float[Ahead * 2])];
}
