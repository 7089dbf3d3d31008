using Morvale.Templates;
using Morvale.Utils;

namespace Morvale.Audio;

/// Plays clips by their names in numbered layers. A play returns a number by which it can be stopped; 0 is none. Clips that
/// nobody holds are unloaded after a while.
public sealed class MVAudioManager : MonoSingleton<MVAudioManager>
{
    readonly Dictionary<int, MVAudioInfo> infoPool = [];
    readonly List<int> unhandledInfoNames = [];
    readonly List<SoundSource> audioSourcePool = [];
    readonly Dictionary<int, MVAudioLayer> layers = [];
    readonly List<int> idle = [];
    string[] resourcePaths = [];
    int[]? channelByLayer;
    int defaultChannel, _maxChannel = -1;

    /// Seconds between two passes that unload, and for which a clip must have been idle.
    float flushMemorySec = 110, flushInfoAccessSec = 30;

    MVTimer? flushTimer;

    /// Told of names that nothing has.
    [NotSaved] public MVAudioManagerDebugger? debugger;

    public bool isInitialized { get; private set; }

    protected override void OnAwake() => Object.Name = "[MVAudioManager]";

    protected override void Frame()
    {
        if (flushMemorySec <= 0) return;
        flushTimer ??= new(flushMemorySec, 0);
        if (flushTimer.Update(App.Clock.Delta) > 0) FlushMemory(ignoreAccessTime: false);
    }

    /// Paths: folders that are searched for a name, in order. A layer beyond channelByLayer has the default number of channels.
    public void Initialization(string[] resourcePaths, int[]? channelByLayer, int defaultChannel = 10, float flushMemorySec = 180, float flushInfoAccessSec = 30)
    {
        if (isInitialized)
        {
            Log.Warning("already Initialized");
            return;
        }
        this.resourcePaths = resourcePaths;
        this.channelByLayer = channelByLayer;
        this.defaultChannel = defaultChannel;
        this.flushMemorySec = flushMemorySec;
        this.flushInfoAccessSec = flushInfoAccessSec;
        flushTimer = null;
        _maxChannel = Math.Max(channelByLayer is { Length: > 0 } ? channelByLayer.Max() : -1, defaultChannel);
        isInitialized = true;
    }

    /// Repeat: 0 or less until it is stopped. Force: takes the place of another play where the layer is full.
    public int Play(int layerIdx, string name, int repeatCount, MVAudioLayerChannel.Effect effect, float effectTime,
        float delayTime = 0, bool forcePlay = false, float volumeScale = 1, Action<int>? onStop = null)
    {
        var layer = LayerOf(layerIdx);
        int playIdx = layer.FindSlot(forcePlay);
        if (playIdx < 0 || FindInfo(name) is not { } info) return 0;
        int playSeq = playIdx + layerIdx * (_maxChannel + 1) + 1;
        layer.Stop(playIdx);
        var channel = layer.channels[playIdx] = new(layer, playIdx, playSeq, info)
        {
            repeatCount = repeatCount, effect = effect, effecTime = effectTime, delayTime = delayTime, volumeScale = volumeScale, onStop = onStop
        };
        channel.Start();
        return playSeq;
    }

    public void Stop(int playSeq)
    {
        if (playSeq > 0 && isInitialized) LayerOf(playSeq / (_maxChannel + 1)).Stop(playSeq % (_maxChannel + 1) - 1);
    }

    public void StopAll()
    {
        foreach (var layer in layers.Values.ToArray()) layer.StopAll(); // whoever is told may play in a new one
    }

    public void StopLayer(int layerIdx) => LayerOf(layerIdx).StopAll();

    public void SetMasterVolume(int layerIdx, float volume) => LayerOf(layerIdx).SetMasterVolume(volume);

    public float GetMasterVolume(int layerIdx) => LayerOf(layerIdx).masterVolume;

    public void SetVolumeScale(int layerIdx, float volumeScale) => LayerOf(layerIdx).SetVolumeScale(volumeScale);

    public void SetMute(int layerIdx, bool mute) => LayerOf(layerIdx).SetMute(mute);

    public bool GetMute(int layerIdx) => LayerOf(layerIdx).mute;

    public void SetFade(int layerIdx, float fadeTime, float fadeEndRate) => LayerOf(layerIdx).SetFade(fadeTime, fadeEndRate);

    /// Unloads the clips that no play holds.
    public void FlushMemory(bool ignoreAccessTime)
    {
        idle.Clear();
        foreach (var (key, info) in infoPool)
            if (info.retainCount <= 0 && (ignoreAccessTime || App.Clock.Real - info.accessTimestamp > flushInfoAccessSec)) idle.Add(key);
        foreach (int key in idle)
            if (infoPool.Remove(key, out var info)) info.Unload();
    }

    public void DeleteAllAudioSource()
    {
        StopAll();
        foreach (var source in audioSourcePool) source.Destroy();
        audioSourcePool.Clear();
    }

    public List<SoundSource> GetAudioSourcePool() => audioSourcePool;

    public Dictionary<int, MVAudioLayer> GetLayers() => layers;

    public Dictionary<int, MVAudioInfo> GetInfoPool() => infoPool;

    /// One without a clip.
    internal SoundSource GetFreeSource()
    {
        if (audioSourcePool.Find(static source => source.clip == null) is { } free) return free;
        var source = Object.Add<SoundSource>();
        audioSourcePool.Add(source);
        return source;
    }

    MVAudioLayer LayerOf(int index)
    {
        if (layers.TryGetValue(index, out var layer)) return layer;
        return layers[index] = new(this, index, index >= 0 && index < channelByLayer?.Length ? channelByLayer[index] : defaultChannel);
    }

    /// A name that was not found once is never looked up again.
    MVAudioInfo? FindInfo(string name)
    {
        int key = StableHash.Of(name);
        if (unhandledInfoNames.Contains(key)) return null;
        if (infoPool.TryGetValue(key, out var known)) return known;
        foreach (string path in resourcePaths)
            if (App.Assets.Load<SoundClip>(path + name) is { } clip) return infoPool[key] = new(name, clip, path + name);
        unhandledInfoNames.Add(key);
        debugger?.AddUnhandledClip(name);
        return null;
    }
}
