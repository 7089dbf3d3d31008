namespace Content;

/// Levels, steps and days are climbed one by one: a gap in them is where players get stuck.
public sealed class Ladders : ITableRule
{
    /// Tables whose last keys count from 1, or from 0.
    static readonly string[] books =
        [
            "COST", "REWARD", "RANDOM_BOX", "MISSION_STEP", "LOGIN_REWARD", "MULTIPLAY_RANK", "PLAYER_PASSIVE_STAT", "SKILL_CARD_LEVEL", "CHARACTER_SKILL", "CHALLENGE",
            "CAMPAIGN", "SKILL_CARD_DECK_SLOT", "SKILL_CARD_DECK_PRESET"
        ],
        fromZero = ["SKILL_CARD_TIER", "CHALLENGE_MISSION"];

    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (string book in books.Concat(fromZero).Where(tables.ContainsKey))
        {
            var next = new Dictionary<string, int>();
            foreach (var entry in tables[book].Entries)
            {
                string[] keys = tables[book].Kind.Keys(entry.Row);
                string of = string.Join(' ', keys[..^1]);
                int expected = next.GetValueOrDefault(of, fromZero.Contains(book) ? 0 : 1), found = int.Parse(keys[^1]);
                if (found > expected) report.Add(tables, book, entry.Line, $"{string.Join(' ', keys)} stands where {expected} must be");
                next[of] = Math.Max(expected, found + 1);
            }
        }
        Rise<MissionStepData, string>(tables, report, "MISSION_STEP", step => (step.missionId, step.requiredValue));
        Rise<MultiplayRankData, int>(tables, report, "MULTIPLAY_RANK", rank => (rank.multiPlayId, rank.teamScore));
    }

    /// Each asks for more than the one before.
    static void Rise<T, K>(IReadOnlyDictionary<string, DataTable> tables, Report report, string book, Func<T, (K Of, long Value)> read) where K : notnull
    {
        var reached = new Dictionary<K, long>();
        foreach (var (line, row) in tables.Rows<T>(book))
        {
            var (of, value) = read(row);
            if (value <= reached.GetValueOrDefault(of)) report.Add(tables, book, line, $"{value} is no more than what {of} asked for before");
            reached[of] = value;
        }
    }
}
