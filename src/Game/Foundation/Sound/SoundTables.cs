using ZP.Inspector;

namespace ZP.Game.Common;

/// From a value to its clip. Files list in 'clips' those that are called like their value, and write out the others.
public abstract class SoundTable<T> : VisibleDictionary<T, SoundClip> where T : struct, Enum
{
    [Saved] SoundClip[]? clips;

    public override void OnAfterDeserialize()
    {
        base.OnAfterDeserialize();
        foreach (var clip in clips ?? [])
            if (Enum.TryParse<T>(clip.Name, out var value)) TryAdd(value, clip);
            else Log.Error($"{typeof(T).Name} has no '{clip.Name}': it is never heard.");
        clips = null;
    }
}

[Saved]
public sealed class BGMDictionary : SoundTable<BGMType>;

[Saved]
public sealed class AmbientDictionary : SoundTable<AmbientType>;

[Saved]
public sealed class UIEffectDictionary : SoundTable<UIEffectType>;

[Saved]
public sealed class InGameSFXDictionary : SoundTable<InGameSFX>;
