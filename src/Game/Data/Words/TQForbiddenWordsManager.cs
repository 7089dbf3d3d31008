/// Words that no player may use as a name.
public abstract class TQForbiddenWordsManager : Component
{
    string[]? _words;
    bool isInitialized;
    Step? loading;

    /// A load has ended.
    public bool Initialized => isInitialized;

    /// There is a list.
    public bool HasContent => _words is { Length: > 0 };

    /// Takes the place of a load that still runs, whose onComplete is then never called.
    public void Load(Action? onComplete)
    {
        loading?.Stop();
        var step = Run(LoadProcess(onComplete));
        if (step.Running) loading = step;
    }

    /// The first word of the list that the text contains, whatever its case. None as long as there is no list.
    public string? FindForbbidenWords(string text) => Nickname.FindForbidden(_words ?? [], text);

    /// Hands the list to Take, if there is one.
    protected abstract Steps LoadResource();

    protected void Take(string list) => _words = Nickname.ForbiddenWords(list);

    Steps LoadProcess(Action? onComplete)
    {
        _words = null;
        yield return Wait.For(LoadResource());
        (loading, isInitialized) = (null, true);
        onComplete?.Invoke();
    }
}
