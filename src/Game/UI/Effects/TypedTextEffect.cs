/// Writes a text as on a machine, and first takes back the one before. Tags come and go with the letter beside them.
public sealed class TypedTextEffect : Component
{
    /// Seconds from letter to letter.
    public float intervalTime = 0.01f;

    Text uguiText = null!;
    Step? running;
    bool isSkip;

    public bool isPlaying => running is { Running: true };

    protected override void Created() => uguiText = Object.Get<Text>();

    protected override void Hidden() => StopRunning();

    public void InputText(string text, Action? onEnd = null)
    {
        // Typing starts from the end of the erasing, so the two never write to the label at once.
        if (uguiText.Value == "") Start(Type(text, onEnd));
        else EraseText(() => Start(Type(text, onEnd)));
    }

    public void EraseText(Action? onEnd = null) => Start(Erase(uguiText.Value, onEnd));

    /// What runs ends with its next letter.
    public void SkipEffect() => isSkip |= isPlaying;

    void Start(Steps steps)
    {
        StopRunning();
        running = Run(steps);
    }

    void StopRunning()
    {
        // A run that is stopped here does not reach End, so its onEnd is not called.
        running?.Stop();
        (running, isSkip) = (null, false);
    }

    Steps Type(string text, Action? onEnd)
    {
        for (int i = 0; i < text.Length && !isSkip; i++)
        {
            while (i < text.Length && text[i] == '<' && text.IndexOf('>', i) is >= 0 and var end) i = end + 1;
            // For <b>x</b> this shows <b> first, then the whole, as i has jumped past the closing
            // tag to the text's length.
            uguiText.Value = text[..i];
            yield return Wait.Seconds(intervalTime);
        }
        uguiText.Value = text;
        End(onEnd);
    }

    Steps Erase(string text, Action? onEnd)
    {
        for (int i = text.Length - 1; i >= 0 && !isSkip; i--)
        {
            while (i >= 0 && text[i] == '>' && text.LastIndexOf('<', i) is >= 0 and var start) i = start - 1;
            // A tag at the very start takes i to -1, hence the lower bound of 0.
            uguiText.Value = text[..Math.Max(0, i)];
            yield return Wait.Seconds(intervalTime);
        }
        uguiText.Value = "";
        End(onEnd);
    }

    /// <summary>
    /// The state is cleared before onEnd, which may Start the next run, as InputText does after
    /// erasing; clearing later would lose that run. A skip thus ends the erasing only, and the new
    /// line is still typed out.
    /// </summary>
    void End(Action? onEnd)
    {
        (running, isSkip) = (null, false);
        onEnd?.Invoke();
    }
}
