using System.Security.Cryptography;
using Morvale.Enc;

namespace ZP.Game.Common;

/// Plays every sound of the game. Callers name a sound by its value; one without a clip is not heard.
public sealed partial class SoundManager : Component
{
    const string MuteBGMKey = "MUTE_BGM", MuteSFXKey = "MUTE_SFX";

    static readonly PerApp<SoundManager?> instance = new();

    public BGMDictionary bgmDictionary = [];
    public AmbientDictionary ambientDictionary = [];
    public UIEffectDictionary uiEffectDictionary = [];
    public InGameSFXDictionary inGameSfxDictionary = [];

    public SoundPlayer BgmPlayer, AmbientPlayer;
    public SoundLayer UIEffectPlayer, UIEffectPlayerSolid;

    /// Found when it is first asked for, never made: there may be none.
    public static SoundManager? Instance => instance.Value.Exists ? instance.Value : instance.Value = App.Current.Only<SoundManager>();

    public bool IsPause { get; private set; }

    /// Of music and ambient sounds.
    public bool MuteBGM { get; private set; }

    public bool MuteSFX { get; private set; }

    protected override void Frame()
    {
        float time = App.Clock.Delta;
        BgmPlayer.OnUpdate(time);
        AmbientPlayer.OnUpdate(time);
        UIEffectPlayer.OnUpdate(time);
        UIEffectPlayerSolid.OnUpdate(time);
        UpdateBattle(time);
        UpdateResult();
    }

    protected override void Destroyed() => App.Pointer.Answered -= OnAnswered;

    /// Once; its host calls it.
    public void Initialization()
    {
        InitializeBattle();
        IsPause = false;
        MuteBGM = IsStoredMute(MuteBGMKey);
        MuteSFX = IsStoredMute(MuteSFXKey);
        ApplyMute();
        App.Pointer.Answered -= OnAnswered;
        App.Pointer.Answered += OnAnswered;
    }

    /// Music that plays already goes on.
    public void PlayBGM(BGMType bgmType)
    {
        afterSting = null;
        Play(BgmPlayer, bgmDictionary.GetValueOrDefault(bgmType), isLoop: true);
    }

    public void StopBGM()
    {
        afterSting = null;
        BgmPlayer.Stop();
    }

    public void PlayAmbient(AmbientType ambientType, bool isLoop = false) => Play(AmbientPlayer, ambientDictionary.GetValueOrDefault(ambientType), isLoop);

    public void StopAmbient() => AmbientPlayer.Stop();

    public void Pause()
    {
        if (IsPause) return;
        IsPause = true;
        BgmPlayer.Pause();
        AmbientPlayer.Pause();
        UIEffectPlayer.Pause();
        UIEffectPlayerSolid.Pause();
        foreach (var player in activatedPlayers) player.Pause();
    }

    public void Resume()
    {
        if (!IsPause) return;
        IsPause = false;
        BgmPlayer.Resume();
        AmbientPlayer.Resume();
        UIEffectPlayer.Resume();
        UIEffectPlayerSolid.Resume();
        foreach (var player in activatedPlayers) player.Resume();
    }

    public void SetMuteBGM(bool isMute)
    {
        MuteBGM = isMute;
        ApplyMute();
        EncryptPrefs.SetInt(MuteBGMKey, isMute ? 1 : 0);
    }

    /// Battle sounds that play already are heard to their end.
    public void SetMuteSFX(bool isMute)
    {
        MuteSFX = isMute;
        ApplyMute();
        EncryptPrefs.SetInt(MuteSFXKey, isMute ? 1 : 0);
    }

    static void Play(SoundPlayer player, SoundClip? clip, bool isLoop)
    {
        if (clip != null && player.AudioSource.clip != clip) player.Initialization(clip, isLoop, null, autoPlay: true);
    }

    void ApplyMute()
    {
        BgmPlayer.SetMute(MuteBGM);
        AmbientPlayer.SetMute(MuteBGM);
        UIEffectPlayer.SetMute(MuteSFX);
        UIEffectPlayerSolid.SetMute(MuteSFX);
    }

    /// Who once asked for silence keeps it, even if the value is damaged.
    static bool IsStoredMute(string key)
    {
        try { return EncryptPrefs.HasKey(key) && EncryptPrefs.GetInt(key, int.MinValue) != 0; }
        catch (Exception error) when (error is CryptographicException or FormatException)
        {
            Log.Warning($"The preference '{key}' cannot be read and counts as muted: {error.Message}");
            return true;
        }
    }
}
