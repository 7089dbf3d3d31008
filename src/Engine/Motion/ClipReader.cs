using System.Globalization;

namespace Engine;

/// Reads a file of clips:
///
///     use body                    all clips of body.txt
///     Attack = strike             another name for a clip
///     strike 0.6 once             name, seconds, loop or once
///       armR r 0:0 .35:150 1:0    part, channel, time:value; times run from 0 to 1
///       face look 0:fear .8:-     pictures; - is the figure's own
///       all r .5:0 1:80           the whole figure, about its feet
///       /title y 0:40 1:0         an object below the player; / alone is the player's own
///       at .4 call OnHit 3        an event, with an optional constant
///
/// Of parts, x and y are hundredths of the drawing's height; of objects, units.
/// Channels: x y r sx sy, s for both sizes, a for alpha, look. What follows // is a comment.
public sealed class ClipReader(Func<string, ClipSet?> find, Action<int, string> fault)
{
    static readonly Dictionary<string, Channel[]> channels = new()
    {
        ["x"] = [Channel.X], ["y"] = [Channel.Y], ["r"] = [Channel.Angle], ["a"] = [Channel.Alpha],
        ["sx"] = [Channel.ScaleX], ["sy"] = [Channel.ScaleY], ["s"] = [Channel.ScaleX, Channel.ScaleY]
    };

    readonly Dictionary<string, Clip> clips = [];
    readonly Dictionary<string, (List<Track> Tracks, LookTrack? Looks)> parts = [];
    readonly List<ClipEvent> events = [];
    readonly HashSet<string> own = [];
    (string Name, float Seconds, bool Loops)? open;
    int line;

    /// Reports what is wrong and leaves out that line.
    public ClipSet Read(string text)
    {
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            line++;
            int comment = raw.IndexOf("//");
            var words = (comment < 0 ? raw : raw[..comment]).ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            try { if (words.Length > 0) ReadLine(words); }
            catch (FormatException error) { fault(line, error.Message); }
        }
        Close();
        return new(clips);
    }

    void ReadLine(string[] words)
    {
        if (words is ["use", var file]) Use(file);
        else if (words is [var name, "=", var other])
        {
            Close();
            Add(name, clips.TryGetValue(other, out var clip) ? clip with { Name = name } : throw new FormatException($"There is no clip '{other}' above."));
        }
        else if (words is [var next, var seconds, "loop" or "once"])
        {
            Close();
            float length = Number(seconds);
            if (length < 0.01f) throw new FormatException($"'{next}' is too short.");
            open = (next, length, words[2] == "loop");
        }
        else if (open == null) throw new FormatException("A clip begins with its name, its seconds, and loop or once.");
        else if (words[0] == "at") events.Add(ReadEvent(words));
        else if (words.Length < 3) throw new FormatException("Expected a part, a channel and time:value pairs.");
        else ReadTrack(words);
    }

    void Use(string file)
    {
        var set = find(file) ?? throw new FormatException($"There is no file '{file}' of clips.");
        foreach (var (name, clip) in set.Clips) clips[name] = clip;
    }

    static ClipEvent ReadEvent(string[] words)
    {
        if (words is not ["at", var at, "call", var method, ..]) throw new FormatException("Expected: at TIME call METHOD, and perhaps a constant.");
        return new(Moment(at), method, words.Length > 4 ? string.Join(' ', words[4..]) : null);
    }

    void ReadTrack(string[] words)
    {
        if (!parts.TryGetValue(words[0], out var part)) part = ([], null);
        var keys = Array.ConvertAll(words[2..], Split);
        var times = Array.ConvertAll(keys, key => Moment(key.Time));
        for (int i = 1; i < times.Length; i++)
            if (times[i] <= times[i - 1]) throw new FormatException("Times must rise.");
        if (words[1] == "look") part.Looks = new(times, Array.ConvertAll(keys, key => key.Value == "-" ? null : key.Value));
        else if (!channels.TryGetValue(words[1], out var all)) throw new FormatException($"There is no channel '{words[1]}'.");
        else
        {
            var values = Array.ConvertAll(keys, key => Number(key.Value));
            foreach (var channel in all)
            {
                if (part.Tracks.Exists(track => track.Channel == channel)) throw new FormatException($"'{words[0]} {words[1]}' stands here twice.");
                part.Tracks.Add(new(channel, times, values));
            }
        }
        parts[words[0]] = part;
    }

    void Close()
    {
        if (open is not { } clip) return;
        open = null;
        Add(clip.Name, new(clip.Name, clip.Seconds, clip.Loops,
            [.. parts.Select(part => new ClipPart(part.Key, [.. part.Value.Tracks], part.Value.Looks))], [.. events.OrderBy(one => one.At)]));
        parts.Clear();
        events.Clear();
    }

    /// A file may replace what it uses from another, but not its own.
    void Add(string name, Clip clip)
    {
        if (!own.Add(name)) fault(line, $"The clip '{name}' stands here twice.");
        clips[name] = clip;
    }

    static (string Time, string Value) Split(string key)
    {
        int colon = key.IndexOf(':');
        return colon > 0 ? (key[..colon], key[(colon + 1)..]) : throw new FormatException($"'{key}' is no time:value.");
    }

    static float Moment(string text) =>
        Number(text) is >= 0 and <= 1 and var moment ? moment : throw new FormatException($"'{text}' is no time from 0 to 1.");

    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number : throw new FormatException($"'{text}' is no number.");
}
