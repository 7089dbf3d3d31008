namespace ZP.Game.Common;

/// Names the sounds of the interface.
public sealed class SoundManager : Component
{
    /// None where the scene has none.
    public static SoundManager? Instance => App.Current.Only<SoundManager>();

    /// Told what is asked for.
    internal event Action<UIEffectType>? Asked;

    public void PlayUIEffect(UIEffectType effectType, int audioDuplicateCount = -1) => Asked?.Invoke(effectType);

    public void PlayClickSound_Normal() => PlayUIEffect(UIEffectType.OnClick1);

    public void PlayClickSound_Confirm() => PlayUIEffect(UIEffectType.OnClick2);

    public void PlayClickSound_Dimd() => PlayUIEffect(UIEffectType.OnClick3);

    public void PlayClickSound_Close() => PlayUIEffect(UIEffectType.OnExit);
}
