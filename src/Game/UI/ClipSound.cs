using ZP.Game.Common;

/// Lets clips be heard: an event of theirs names the effect.
public sealed class ClipSound : Component
{
    public void OnSound(UIEffectType effect) => SoundManager.Instance?.PlayUIEffect(effect);
}
