namespace Morvale.Utils;

public enum MVPlatformType { UNDEFINED, ANDROID, IOS }

/// What servers know this build as. On every machine the same, so that its version and its content are found.
public static class MVPlatformUtil
{
    public const string MARKET_ANDROID = "G", MARKET_IOS = "I", MARKET_ONESTORE = "O";

    public static string GetMarket() => MARKET_ANDROID;
    public static MVPlatformType GetPlatform() => MVPlatformType.ANDROID;
    public static string GetMarketName() => "GOOGLE";
    public static string GetMarketArea() => "GL";
}
