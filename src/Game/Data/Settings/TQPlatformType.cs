/// <summary>
/// Tells the mobile platforms apart; TQSettings.GetCurrentPlatform answers AOS in every case.
/// </summary>
public enum TQPlatformType { UNDEFINED = 0, AOS = 1, IOS = 2 }
