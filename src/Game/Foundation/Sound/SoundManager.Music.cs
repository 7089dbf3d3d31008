namespace ZP.Game.Common;

/// How the music answers what happens.
public sealed partial class SoundManager
{
    /// Seconds in which a layer of the march comes and goes.
    const float Rise = 1.5f, Fall = 6;

    /// What begins when the sting is over.
    BGMType? afterSting;

    (bool IsNear, bool IsDire) tension;

    bool Plays(BGMType music) => BgmPlayer.AudioSource.clip is { } clip && clip == bgmDictionary.GetValueOrDefault(music);

    /// The piece that plays goes on, with all that it has.
    public void PlayLastMinute() =>
        PlayBGM(Plays(BGMType.Battle_BGM2) || Plays(BGMType.Battle_BGM2_Critical) ? BGMType.Battle_BGM2_Critical : BGMType.Ashmoor_Critical_Bgm);

    /// The music falls silent, a sting tells how it went, and then other music begins: by itself that of the result.
    public void PlayResult(bool hasWon, BGMType? next = null)
    {
        StopBGM();
        PlayAmbient(hasWon ? AmbientType.Battle_Result_Win : AmbientType.Battle_Result_Lose);
        afterSting = next ?? (hasWon ? BGMType.Ashmoor_Win_Bgm : BGMType.Ashmoor_Defeat_Bgm);
    }

    /// Drums join the music of the night while monsters are near, and all the rest when the player's own door is failing.
    public void SetTension(bool isNear, bool isDire)
    {
        if (tension == (isNear, isDire) || !Plays(BGMType.Battle_BGM1) && !Plays(BGMType.Battle_BGM2)) return;
        Fade("pulse", tension.IsNear || tension.IsDire, isNear || isDire);
        Fade("danger", tension.IsDire, isDire);
        tension = (isNear, isDire);

        void Fade(string layer, bool before, bool now)
        {
            if (before != now) BgmPlayer.AudioSource.Voice?.FadeLayer(layer, now ? 1 : 0, now ? Rise : Fall);
        }
    }

    void UpdateResult()
    {
        if (afterSting is { } next && AmbientPlayer.AudioSource.clip == null) PlayBGM(next);
    }
}
