using System.Globalization;
using Morvale.Net;

namespace TQ.Player;

/// A wheel with one digit on each field. 0: it was drawn.
public sealed class TQPlayerRoulette
{
    public int currentGroupId, maxCount, currentCount;
    public int[] currentBox = [];

    /// The day on which the fields came, as 241231.
    public int dateId;

    public void Set(EntityRoulette? record)
    {
        if (record == null) return;
        currentGroupId = record.currentGroupId;
        UpdateRouletteBox(record.currentBox);
    }

    public void UpdateRouletteBox(string text)
    {
        var box = new int[text.Length];
        for (int i = 0; i < box.Length; i++) box[i] = int.Parse(text.AsSpan(i, 1), NumberStyles.None, CultureInfo.InvariantCulture);
        (currentBox, maxCount, currentCount) = (box, box.Length, box.Count(static field => field == 0));
        dateId = MVServerTimeManager.Instance.GetCurrentDateId();
    }
}
