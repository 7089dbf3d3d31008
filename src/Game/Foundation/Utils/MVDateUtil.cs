using System.Globalization;

namespace Morvale.Utils;

/// Texts for dates and for the time that is left. Their signs are the same in all languages, unless they say otherwise.
public static class MVDateUtil
{
    const string DateFormat = "DATE_FORMAT";
    const int Minute = 60, Hour = 3600, Day = 86400;

    public static readonly DateTime UtcStart = DateTime.UnixEpoch;

    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    /// The largest unit that is not zero, and the next one unless the short form is asked for: "1d 4h", "59s".
    public static string RemainDayTime(double remainSec, bool shortType)
    {
        int days = (int)(remainSec / Day), hours = (int)(remainSec % Day / Hour);
        int minutes = (int)(remainSec % Hour / Minute), seconds = (int)(remainSec % Minute);
        return days > 0 ? Join(days, 'd', hours, 'h') : hours > 0 ? Join(hours, 'h', minutes, 'm')
            : minutes > 0 ? Join(minutes, 'm', seconds, 's') : string.Create(plain, $"{seconds}s");

        string Join(int first, char unit, int second, char nextUnit) =>
            shortType ? string.Create(plain, $"{first}{unit}") : string.Create(plain, $"{first}{unit} {second}{nextUnit}");
    }

    /// Hours go on beyond 99.
    public static string RemainHourTime(double remainSec, bool wideStyle) => RemainHourMinSecTime((int)remainSec, useChar: false, wideStyle);

    public static string RemainHourMinTime(int remainSec, bool useChar, bool wideStyle)
    {
        int hours = remainSec / Hour, minutes = remainSec % Hour / Minute;
        return string.Format(plain, (useChar, wideStyle) switch
        {
            (true, true) => "{0:00}h {1:00}m",
            (true, false) => "{0:00}h{1:00}m",
            (false, true) => "{0:00} : {1:00}",
            _ => "{0:00}:{1:00}"
        }, hours, minutes);
    }

    public static string RemainHourMinSecTime(int remainSec, bool useChar, bool wideStyle)
    {
        int hours = remainSec / Hour, minutes = remainSec % Hour / Minute, seconds = remainSec % Minute;
        return string.Format(plain, (useChar, wideStyle) switch
        {
            (true, true) => "{0:00}h {1:00}m {2:00}s",
            (true, false) => "{0:00}h{1:00}m{2:00}s",
            (false, true) => "{0:00} : {1:00} : {2:00}",
            _ => "{0:00}:{1:00}:{2:00}"
        }, hours, minutes, seconds);
    }

    public static string RemainMinTime(int remainSec, bool wideStyle) =>
        string.Format(plain, wideStyle ? "{0:00} : {1:00}" : "{0:00}:{1:00}", remainSec / Minute, remainSec % Minute);

    /// In the player's language, by the largest unit that has been passed.
    public static string AgoTimeString(double milliseconds) => (milliseconds / 1000) switch
    {
        > Day and var seconds => Left("ONLY_LEFT_DAY", seconds / Day),
        > Hour and var seconds => Left("ONLY_LEFT_HOUR", seconds / Hour),
        > Minute and var seconds => Left("ONLY_LEFT_MIN", seconds / Minute),
        > 1 and var seconds => Left("ONLY_LEFT_SEC", seconds),
        _ => "ONLY_LEFT_ZERO".GetML()
    };

    /// Seconds since 1970, as the game's language writes dates; before it is there, as the player's culture does.
    public static string DateToString(double sec, bool useUTC)
    {
        var time = UtcStart.AddSeconds(sec);
        if (!useUTC) time = time.ToLocalTime();
        return Format is { } format ? time.ToString(format, plain) : $"{time:d} {time:T}";
    }

    /// Its name where the language writes it in dates, else its number.
    public static string MonthToString(DateTime time) => Format?.Contains("MMM", StringComparison.Ordinal) == true ? time.ToString("MMM", plain) : time.Month.ToString(plain);

    static string? Format => DateFormat.GetML() is var text && text != DateFormat ? text : null;

    public static string ToDateString(double sec, bool useUTC) => DateToString(sec, useUTC) + Zone(useUTC);

    public static string ToPeriodDateString(double startSec, double endSec, bool useUTC) =>
        $"{DateToString(startSec, useUTC)} ~ {DateToString(endSec, useUTC)}{Zone(useUTC)}";

    static string Left(string message, double amount) => message.GetML(((long)amount).ToString(plain));

    static string Zone(bool useUTC) => useUTC ? " (UTC)" : "";
}
