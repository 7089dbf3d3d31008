using System.Security.Cryptography;
using Morvale.Enc;
using Morvale.Templates;

/// Lets the player feel what happens, unless that is switched off.
public sealed class TQVibrateManager : MonoSingleton<TQVibrateManager>
{
    const string PREF_KEY = "MUTE_VIBRATE_20230616";

    /// Seconds from one to the next.
    const float VIBRATE_COOLTIME_SEC = 0.3f;

    float _vibrateRemainTimeSec;

    /// Until the stored choice is read.
    public bool MuteVibrate { get; private set; } = true;

    protected override void OnAwake() => MuteVibrate = GetStored() > 0;

    protected override void Frame()
    {
        if (_vibrateRemainTimeSec > 0) _vibrateRemainTimeSec -= App.Clock.Delta;
    }

    public void Vibrate()
    {
        if (MuteVibrate || _vibrateRemainTimeSec > 0) return;
        _vibrateRemainTimeSec = VIBRATE_COOLTIME_SEC;
        App.Vibrate();
    }

    public void SetMuteVibrate(bool isMute)
    {
        MuteVibrate = isMute;
        EncryptPrefs.SetInt(PREF_KEY, isMute ? 1 : 0);
    }

    /// The game must start whatever became of the preferences: a damaged value counts as missing.
    static int GetStored()
    {
        try { return EncryptPrefs.GetInt(PREF_KEY, 0); }
        catch (Exception error) when (error is CryptographicException or FormatException) { return 0; }
    }
}
