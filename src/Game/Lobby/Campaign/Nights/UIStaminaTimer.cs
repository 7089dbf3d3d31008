using Morvale.Utils;

/// How long until the player is a little stronger.
public sealed class UIStaminaTimer : Component
{
    public Text? txtTimer, txtStamina;

    /// What the time stands on.
    public SceneObject? timerView;

    /// Writes the stamina too.
    public bool synchroStaminaCount = true;

    long preStamina = -1;
    int preSeconds = int.MinValue;

    protected override void Frame()
    {
        var stamina = TQRootV2.Instance.player.Stamina;
        ShowTime(stamina.remainChargeSec > 0 ? (int)stamina.remainChargeSec : -1);
        if (!synchroStaminaCount || stamina.stamina == preStamina) return;
        preStamina = stamina.stamina;
        txtStamina?.Value = $"{preStamina}";
    }

    /// -1: nothing is to come.
    void ShowTime(int seconds)
    {
        if (txtTimer == null || seconds == preSeconds) return;
        preSeconds = seconds;
        (timerView ?? txtTimer.Object).Active = seconds >= 0;
        if (seconds >= 0) txtTimer.Value = MVDateUtil.RemainDayTime(seconds, shortType: false);
    }
}
