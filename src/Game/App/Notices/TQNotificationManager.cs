using System.Security.Cryptography;
using Morvale.Enc;

/// The platform's notices, which come also when the game does not run.
public interface INotificationService
{
    /// Known once the permission was asked for. Without it nobody need be asked whether he wants notices.
    bool IsAvailable { get; }

    IPending RequestPermission();
    void RegisterChannel(string id, string name, string description);

    /// Its number, by which it can be cancelled. Nothing is shown while the game is in front.
    int Send(string channel, string title, string text, DateTime localTime);
    void Cancel(int id);
    void CancelAll();
}

/// Where there are no such notices.
public sealed class NoNotifications : INotificationService, IPending
{
    int last;

    bool IPending.IsDone => true;

    public bool IsAvailable => false;

    public IPending RequestPermission() => this;
    public void RegisterChannel(string id, string name, string description) { }
    public int Send(string channel, string title, string text, DateTime localTime) => ++last;
    public void Cancel(int id) { }
    public void CancelAll() { }
}

/// Tells players who left that something is ready.
public sealed class TQNotificationManager : Component
{
    public enum NotificationType { FULL_ID_CARD = 1 }

    bool _isInit;

    /// What this machine has, if the program knows any.
    public static readonly PerApp<INotificationService> Offered = new(static () => new NoNotifications());

    public INotificationService service = Offered.Value;

    /// Waits for the player's answer, whatever it is. Nothing that an earlier run planned is left.
    public void Init(Action? onComplete)
    {
        if (_isInit) onComplete?.Invoke();
        else Run(Initialize(onComplete));
    }

    public void SendNotification(NotificationType notiType, string title, string explain, DateTime time)
    {
        try { EncryptPrefs.SetInt(KeyOf(notiType), service.Send(notiType.ToString(), title, explain, time)); }
        catch (Exception error) { Log.Error("A notification could not be planned", error); }
    }

    public void CancelNotification(NotificationType notiType) => service.Cancel(IdOf(notiType));

    public void CancelAllNotifications() => service.CancelAll();

    Steps Initialize(Action? onComplete)
    {
        yield return Wait.For(service.RequestPermission());
        foreach (var type in Enum.GetValues<NotificationType>()) service.RegisterChannel(type.ToString(), $"{type}@Channel", "TQ notifications");
        _isInit = true;
        CancelAllNotifications();
        onComplete?.Invoke();
    }

    /// A damaged number counts as missing.
    static int IdOf(NotificationType notiType)
    {
        try { return EncryptPrefs.GetInt(KeyOf(notiType), int.MinValue); }
        catch (Exception error) when (error is CryptographicException or FormatException) { return int.MinValue; }
    }

    static string KeyOf(NotificationType notiType) => $"LOCAL_NOTI@{notiType}";
}
