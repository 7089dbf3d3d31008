using System.Globalization;
using System.Text.RegularExpressions;

namespace Servers;

/// What players did, counted by day and by what it was about. Who it was is not kept.
public sealed partial class Reports(Store store)
{
    const string Kind = "report";

    /// For one kind of event and day: whoever makes values up fills no disk.
    const int MostValues = 300, MostKinds = 40;

    public void Add(string name, IReadOnlyDictionary<string, string> values, DateTimeOffset now)
    {
        if (!Word().IsMatch(name) || values.Count > 20) return;
        string day = now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        store.Together(() =>
        {
            var today = store.Read<Day>(Kind, day) ?? new() { day = day };
            if (!today.events.TryGetValue(name, out var counted))
            {
                if (today.events.Count >= MostKinds) return 0;
                today.events.Add(name, counted = new());
            }
            counted.count++;
            foreach (var (key, value) in values)
                if (Word().IsMatch(key) && value.Length <= 40 && (counted.values.Count < MostValues || counted.values.ContainsKey($"{key}={value}")))
                    counted.values[$"{key}={value}"] = counted.values.GetValueOrDefault($"{key}={value}") + 1;
            store.Write(Kind, day, today);
            return 0;
        });
    }

    /// A line for each kind of event of the last days, with what it was mostly about.
    public string Sum(int days, DateTimeOffset now)
    {
        string first = now.AddDays(1 - days).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        var lines =
            from day in store.All<Day>(Kind)
            where string.CompareOrdinal(day.day, first) >= 0
            from one in day.events
            group one.Value by one.Key into same
            orderby same.Key
            let values = same.SelectMany(one => one.values).GroupBy(one => one.Key, one => one.Value).Select(one => (one.Key, Count: one.Sum()))
                .Where(one => !one.Key.StartsWith("tq_common_", StringComparison.Ordinal)).OrderByDescending(one => one.Count).ThenBy(one => one.Key, StringComparer.Ordinal).Take(8)
            select $"{same.Sum(one => one.count),6}  {same.Key}  {string.Join(", ", values.Select(one => $"{one.Key} {one.Count}"))}".TrimEnd();
        return string.Join('\n', lines.DefaultIfEmpty("Nothing was reported."));
    }

    [GeneratedRegex(@"^\w{1,40}\z")]
    private static partial Regex Word();

    sealed class Day
    {
        public string day = "";
        public Dictionary<string, Count> events = [];
    }

    sealed class Count
    {
        public int count;
        public Dictionary<string, int> values = [];
    }
}
