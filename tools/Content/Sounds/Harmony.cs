namespace Content.Sounds;

/// Finds what an arranger would mark in red. Nobody needs ears for it.
static class Harmony
{
    const double Together = 0.01; // beats

    public static IEnumerable<string> Check(Score score)
    {
        var tuned = score.Events.Where(one => score.Band[one.Player].Has("low")).OrderBy(one => one.Beat).ThenBy(one => one.Pitch).ToList();
        return CheckRanges(score, tuned).Concat(CheckTunes(score, tuned)).Concat(CheckChords(score, tuned)).Distinct();
    }

    static IEnumerable<string> CheckRanges(Score score, List<Event> tuned) =>
        from one in tuned
        let patch = score.Band[one.Player]
        where one.Pitch < patch.Number("low", 0) - 2 || one.Pitch > patch.Number("high", 127) + 2
        select Say(score, one, $"{Name(one.Pitch)} is out of its range");

    /// A long note of a tune belongs to its chord or steps on, and a large leap is answered by a turn.
    static IEnumerable<string> CheckTunes(Score score, List<Event> tuned)
    {
        foreach (var player in tuned.Where(one => score.Band[one.Player].Has("tune")).GroupBy(one => one.Player))
        {
            var notes = player.GroupBy(one => one.Beat).Select(chord => chord.MaxBy(one => one.Pitch)!).ToList();
            for (int i = 1; i + 1 < notes.Count; i++)
            {
                var now = notes[i];
                var chord = score.ChordAt(now.Beat);
                int came = now.Pitch - notes[i - 1].Pitch, goes = notes[i + 1].Pitch - now.Pitch;
                bool joined = now.Beat - notes[i - 1].Beat - notes[i - 1].Length < 1;
                if (now.Length >= 1 && !chord.Has(now.Pitch) && Math.Abs(goes) > 2)
                    yield return Say(score, now, $"{Name(now.Pitch)} is no tone of {chord.Name} and does not step on");
                if (joined && (Math.Abs(came) > 12 || Math.Abs(came) > 7 && Math.Sign(goes) == Math.Sign(came) && Math.Abs(goes) > 2))
                    yield return Say(score, now, $"a leap of {came} half steps is not answered by a turn");
            }
        }
    }

    /// What sounds together: no thirds in the depth, and no half steps that last.
    static IEnumerable<string> CheckChords(Score score, List<Event> tuned)
    {
        foreach (double beat in tuned.Select(one => one.Beat).Distinct())
        {
            var now = tuned.Where(one => one.Beat <= beat + Together && one.Beat + one.Length > beat + Together).OrderBy(one => one.Pitch).ToList();
            for (int i = 1; i < now.Count; i++)
                if (now[i - 1].Pitch < 45 && now[i].Pitch - now[i - 1].Pitch is > 0 and < 5)
                    yield return Say(score, now[i], $"{Name(now[i].Pitch)} makes mud with {now[i - 1].Player}'s {Name(now[i - 1].Pitch)}");
            foreach (var low in now)
                foreach (var high in now)
                    if (low.Player != high.Player && high.Pitch - low.Pitch is 1 or 13
                        && Math.Min(low.Beat + low.Length, high.Beat + high.Length) - Math.Max(low.Beat, high.Beat) >= 1)
                        yield return Say(score, high, $"{Name(high.Pitch)} rubs against {low.Player}'s {Name(low.Pitch)}");
        }
    }

    static string Say(Score score, Event one, string what) =>
        $"{score.Name}:{one.Line} bar {(int)(one.Beat / score.Beats) + 1} beat {one.Beat % score.Beats + 1:0.##} {one.Player}: {what}";

    static string Name(int pitch) => $"{"c c#d ebe f f#g aba bbb ".Substring(pitch % 12 * 2, 2).Trim()}{pitch / 12 - 1}";
}
