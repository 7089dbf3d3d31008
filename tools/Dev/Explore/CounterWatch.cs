using System.Globalization;
using Engine;
using TQ.Player;

namespace Dev;

/// Reads every counter of what the player owns, in each frame. One that falls although nothing was paid had shown what it should not have.
sealed class CounterWatch : Component
{
    /// Frames in which a counter rolls down to what is left.
    const int Rolling = 120;

    /// Numbers are shortened by thousands.
    const string Suffixes = "KMBTQ";

    /// What each counter said, and when something was last paid of each kind.
    readonly Dictionary<(UICurrency, TQCostType, int), double> said = [];
    readonly Dictionary<(TQCostType, int), (long Owned, long PaidAt)> balances = [];

    protected override void LateFrame()
    {
        foreach (var counter in App.All<UICurrency>())
        {
            var kind = (counter.costType, counter.costTypeValue);
            bool isPaid = HasPaid(kind);
            if (Read(counter.text) is not { } now) continue;
            var key = (counter, counter.costType, counter.costTypeValue);
            if (!isPaid && said.TryGetValue(key, out double before) && now < before) Log.Error($"{counter.Object.Name} falls from {before} to {now} {counter.costType}, and nothing was paid");
            said[key] = now;
        }
    }

    bool HasPaid((TQCostType Type, int Value) kind)
    {
        long owned = TQRootV2.Instance.player.GetOwned(kind.Type, kind.Value);
        var (before, paidAt) = balances.GetValueOrDefault(kind, (owned, -Rolling));
        if (owned < before) paidAt = App.Clock.Frames;
        balances[kind] = (owned, paidAt);
        return App.Clock.Frames - paidAt < Rolling;
    }

    /// The number at its beginning. None without one.
    static double? Read(string text)
    {
        int end = 0;
        while (end < text.Length && (char.IsAsciiDigit(text[end]) || text[end] == '.')) end++;
        if (!double.TryParse(text.AsSpan(0, end), CultureInfo.InvariantCulture, out double number)) return null;
        return end < text.Length && Suffixes.IndexOf(text[end]) is >= 0 and var thousands ? number * Math.Pow(1000, thousands + 1) : number;
    }
}
