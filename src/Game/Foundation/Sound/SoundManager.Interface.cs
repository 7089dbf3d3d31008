namespace ZP.Game.Common;

/// Sounds of the interface. Whatever a click presses is heard: screens only say so where it should sound otherwise.
public sealed partial class SoundManager
{
    /// The last frame in which somebody gave a click its sound.
    long clickFrame;

    public void PlayUIEffect(UIEffectType effectType, int audioDuplicateCount = -1)
    {
        if (effectType is >= UIEffectType.OnClick1 and <= UIEffectType.OnExit) clickFrame = App.Clock.Frames;
        Play(UIEffectPlayer, effectType, audioDuplicateCount);
    }

    /// On channels of its own, which clicks do not fill.
    public void PlayUIEffectSolid(UIEffectType effectType, int audioDuplicateCount = -1) => Play(UIEffectPlayerSolid, effectType, audioDuplicateCount);

    public void PlayClickSound_Normal() => PlayUIEffect(UIEffectType.OnClick1);

    public void PlayClickSound_Confirm() => PlayUIEffect(UIEffectType.OnClick2);

    /// Beside a popup, or on what cannot be had.
    public void PlayClickSound_Dimd() => PlayUIEffect(UIEffectType.OnClick3);

    public void PlayClickSound_Close() => PlayUIEffect(UIEffectType.OnExit);

    void Play(SoundLayer layer, UIEffectType effectType, int audioDuplicateCount) =>
        layer.Initialization(uiEffectDictionary.GetValueOrDefault(effectType), isLoop: false, audioDuplicateCount);

    /// By the button's tone, unless its own code has just played a click.
    void OnAnswered(string tone)
    {
        if (clickFrame == App.Clock.Frames) return;
        PlayUIEffect(tone switch
        {
            "amber" or "mint" or "sky" => UIEffectType.OnClick2,
            "beside" => UIEffectType.OnClick3,
            "back" => UIEffectType.OnExit,
            _ => UIEffectType.OnClick1
        });
    }
}
