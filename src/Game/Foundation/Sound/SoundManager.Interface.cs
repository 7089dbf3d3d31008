namespace ZP.Game.Common;

/// Sounds of the interface. Whatever a click presses is heard: screens only say so where it should sound otherwise.
public sealed partial class SoundManager
{
    /// What the presses of this frame sound like, once: heard at its end, unless something was built, sold or picked up with them.
    (UIEffectType Effect, int DuplicateCount) press;
    bool isDone;

    /// The last frame in which somebody gave a click its sound.
    long clickFrame;

    public void PlayUIEffect(UIEffectType effectType, int audioDuplicateCount = -1)
    {
        if (IsClick(effectType)) clickFrame = App.Clock.Frames;
        if (IsClick(effectType) || effectType == UIEffectType.APPEAR_POPUP)
        {
            if (press.Effect < effectType) press = (effectType, audioDuplicateCount);
            return;
        }
        isDone |= effectType is >= UIEffectType.BUILD_TOWER and <= UIEffectType.PICKUP_ORB_CANT;
        Play(UIEffectPlayer, effectType, audioDuplicateCount);
    }

    /// On channels of its own, which clicks do not fill.
    public void PlayUIEffectSolid(UIEffectType effectType, int audioDuplicateCount = -1) => Play(UIEffectPlayerSolid, effectType, audioDuplicateCount);

    public void PlayClickSound_Normal() => PlayUIEffect(UIEffectType.OnClick1);

    public void PlayClickSound_Confirm() => PlayUIEffect(UIEffectType.OnClick2);

    /// Beside a popup, or on what cannot be had.
    public void PlayClickSound_Dimd() => PlayUIEffect(UIEffectType.OnClick3);

    public void PlayClickSound_Close() => PlayUIEffect(UIEffectType.OnExit);

    protected override void LateFrame()
    {
        if (press.Effect != UIEffectType.NONE && !isDone) Play(UIEffectPlayer, press.Effect, press.DuplicateCount);
        (press, isDone) = (default, false);
    }

    static bool IsClick(UIEffectType effect) => effect is >= UIEffectType.OnClick1 and <= UIEffectType.OnExit;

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
