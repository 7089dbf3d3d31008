/*
 * Reveals the text of a target letter by letter and keeps its colours. Play splits what the target
 * holds into a queue of coloured letters, so the full text must be there before the call. Frame
 * moves letters from the queue to the target as time passes, and Stop moves all that is left.
 */
using System.Text;
using System.Text.RegularExpressions;

/// Writes a text letter by letter, each in its colour.
public sealed partial class MVTextTypingEffect : Component
{
    readonly record struct TypeChar(Colour color, string value)
    {
        /// <summary>
        /// Each letter has its own pair of tags, so the text is well formed wherever it is cut. A
        /// part of 0.5 becomes 128, written 80.
        /// </summary>
        public override string ToString() => $"<color=#{Hex(color.R)}{Hex(color.G)}{Hex(color.B)}>{value}</color>";

        static string Hex(float part) => $"{(int)MathF.Round(Math.Clamp(part, 0, 1) * 255):X2}";
    }

    public Text? target;

    /// Seconds.
    public float secPerTick = 0.2f;

    /// With fewer letters left than this, the rest comes at once.
    public int textCountPerTick = 1;

    readonly Queue<TypeChar> _readyText = [];
    readonly StringBuilder _currentText = new();

    /// Since the last letter, in seconds.
    float _currentTime;

    public bool isPlaying { get; private set; }

    protected override void Frame()
    {
        if (!isPlaying) return;
        _currentTime += App.Clock.Delta;
        // After a slow frame several letters are due: 0.5 seconds at 0.2 a tick give 2 letters,
        // and 0.1 is kept for the next.
        int ticks = (int)(_currentTime / secPerTick);
        if (ticks < 1) return;
        _currentTime -= ticks * secPerTick;
        for (int i = 0; i < ticks; i++)
        {
            if (_readyText.Count < textCountPerTick || _readyText.Count == 0)
            {
                Stop();
                // Stop has already written the target and cleared _currentText; going on would
                // write an empty text over it.
                return;
            }
            _currentText.Append(_readyText.Dequeue());
        }
        target!.Value = _currentText.ToString();
    }

    public void Play()
    {
        isPlaying = target != null;
        if (target == null) return;
        Split(target.Value, target.Colour);
        target.Value = " ";
        _currentTime = 0;
        _currentText.Clear();
        Frame();
    }

    /// The whole text at once.
    public void Stop()
    {
        if (!isPlaying) return;
        isPlaying = false;
        while (_readyText.TryDequeue(out var next)) _currentText.Append(next);
        target!.Value = _currentText.ToString();
        _currentText.Clear();
        _currentTime = 0;
    }

    void Split(string text, Colour own)
    {
        _readyText.Clear();
        int at = 0;
        var colour = own;
        foreach (System.Text.RegularExpressions.Match tag in ColourTag().Matches(text))
        {
            Add(text[at..tag.Index], colour);
            // Characters 7 to 13 of an opening tag are the # and its six digits. A closing tag
            // returns to the target's own colour, not to that of an outer tag.
            colour = tag.Value[1] == '/' ? own : Colour.FromHex(tag.Value[7..14]);
            at = tag.Index + tag.Length;
        }
        Add(text[at..], colour);
    }

    /// Letters that are written with two characters stay whole.
    void Add(string letters, Colour colour)
    {
        foreach (var letter in letters.EnumerateRunes()) _readyText.Enqueue(new(colour, letter.ToString()));
    }

    [GeneratedRegex("<color=#[A-Fa-f0-9]{6}>|</color>", RegexOptions.IgnoreCase)]
    private static partial Regex ColourTag();
}
