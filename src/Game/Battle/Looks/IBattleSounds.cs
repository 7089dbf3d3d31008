/// The sounds of battles. None without a speaker.
public interface IBattleSounds
{
    static IBattleSounds? Instance => App.Current.Only<IBattleSounds>();

    bool MuteSFX { get; }

    /// None where nothing plays. A count limits how many copies sound at once; -1 does not.
    IBattleSound? PlayBattleSFX(InGameSFX gameSFX, Vector3 worldPos, bool isLoop = false, bool autoPlay = true, int simultaneousCount = -1);

    void StopAmbient();
}

/// One that plays.
public interface IBattleSound
{
    bool IsPlaying { get; }
    void Stop();

    /// Ends it after so many seconds.
    void SetPlaySec(float seconds);
}
