using System.Globalization;

namespace Shared.Rules;

/// Rules that hold for some days, and perhaps come again. All days are UTC.
public abstract class Season
{
    const string Format = "yyyy-MM-dd";

    /// As late as any client can show.
    public static readonly long Forever = new DateTimeOffset(2100, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// "2026-12-24". Nothing: always.
    public string begins = "";

    /// 0: for good.
    public int days;

    /// How many days after its beginning it begins again. 0: never.
    public int every;

    /// One of its times. Start and end are the first and the last millisecond, since 1970. Always: from 0 on, and it is number 0.
    public readonly record struct Span(long Number, long Start, long End)
    {
        public bool Holds(long time) => Start <= time && time <= End;
    }

    /// The one that holds at that time, or else the next. None: it is over.
    public Span? At(long time)
    {
        if (begins == "") return new(0, 0, Forever);
        long start = First.ToUnixTimeMilliseconds(), length = days * TimeSpan.MillisecondsPerDay, again = every * TimeSpan.MillisecondsPerDay;
        if (days == 0) return new(1, start, Forever);
        long passed = again == 0 || time < start ? 0 : (time - start) / again;
        if (again > 0 && time >= start + passed * again + length) passed++;
        start += passed * again;
        return time < start + length ? new(passed + 1, start, start + length - 1) : null;
    }

    public bool Holds(long time) => At(time) is { } span && span.Holds(time);

    /// What is wrong with it, if anything.
    public string? Fault()
    {
        if (begins == "") return days == 0 && every == 0 ? null : "what is always has neither days nor a return";
        if (!DateTimeOffset.TryParseExact(begins, Format, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out _)) return $"begins: '{begins}' is no day like 2026-12-24";
        if (days < 0 || every < 0) return "days and every are never negative";
        return every > 0 && (days == 0 || days > every) ? $"it cannot last {days} days and begin again after {every}" : null;
    }

    DateTimeOffset First => DateTimeOffset.ParseExact(begins, Format, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
}
