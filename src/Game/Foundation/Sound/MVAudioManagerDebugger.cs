/*
 * Mirrors the layers, clips and sources of a bound, initialized manager into lists of its own,
 * about once a second. Bind links both ways, so a name that the manager fails to find arrives at
 * once through AddUnhandledClip.
 */
using Morvale.Utils;

namespace Morvale.Audio;

/// Shows once a second what an audio manager holds.
public sealed class MVAudioManagerDebugger : Component
{
    public readonly List<MVAudioInfo> infos = [];
    public readonly List<string> unhandledClips = [];
    public readonly List<SoundSource> audioSourcePool = [];
    public readonly List<MVAudioLayer> layers = [];

    readonly MVTimer redrawTimer = new(1, 0);
    MVAudioManager? source;

    protected override void Frame()
    {
        // The timer advances only while an initialized manager is bound, because the left test
        // ends the condition first.
        if (source is not { isInitialized: true } || redrawTimer.Update(App.Clock.Delta) == 0) return;
        Copy(source.GetLayers().Values.OrderBy(layer => layer.index), layers);
        Copy(source.GetInfoPool().Values, infos);
        Copy(source.GetAudioSourcePool(), audioSourcePool);
    }

    public void Bind(MVAudioManager source)
    {
        this.source = source;
        source.debugger = this;
    }

    public void AddUnhandledClip(string clipName) => unhandledClips.Add(clipName);

    static void Copy<T>(IEnumerable<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(from);
    }
}
