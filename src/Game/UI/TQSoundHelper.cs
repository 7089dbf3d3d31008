using ZP.Game.Common;

/// Sounds for clips and buttons of a file, by their numbers.
public sealed class TQSoundHelper : Component
{
    public void PlayBGM(int type) => SoundManager.Instance?.PlayBGM((BGMType)type);

    public void PlayAmbient(int type) => SoundManager.Instance?.PlayAmbient((AmbientType)type);

    public void PlayUIEffect(int type) => SoundManager.Instance?.PlayUIEffectSolid((UIEffectType)type);

    public void PlayBattleSFX(int type) => SoundManager.Instance?.PlayBattleSFX((InGameSFX)type, Vector3.Zero);
}
