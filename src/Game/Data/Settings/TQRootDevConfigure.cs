/// Switches that only developers' stages obey.
[Saved]
public sealed class TQRootDevConfigure
{
    [Saved] bool _useGameDataLocal, _useLanguageLocal;
    [NotSaved] public TQServerStage currentStage;
    [NotSaved] public bool isDev;

    /// The tables stay as they were built in.
    public bool useGameDataLocal => isDev && _useGameDataLocal;

    /// So do the texts.
    public bool useLanguageLocal => isDev && _useLanguageLocal;

    public void Init(TQSettings settings)
    {
        currentStage = settings.currentServerStage;
        isDev = currentStage is TQServerStage.LOCAL or TQServerStage.DEV;
    }
}
