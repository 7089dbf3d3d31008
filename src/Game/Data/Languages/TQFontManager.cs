/// The font of the language that is chosen.
public abstract class TQFontManager : Component
{
    TQLanguageType _currentLang;
    bool isInitialized;
    Step? loading;

    /// After a new font is in force.
    public event Action? OnChangeFont;

    /// What the loader was last given.
    public TQLanguageType currentLang { get; set; }

    /// Of the font in force; AUTO before the first.
    public TQLanguageType CurrentLang => _currentLang;

    public bool Initialized => isInitialized;

    /// None: texts keep the font with which they were designed.
    public abstract TextFont? GetFont();

    /// Colour of the outline that goes with it. None: texts keep their own.
    public abstract Colour? GetMaterialOutline();

    /// Takes the place of a load that still runs, whose onComplete is then never called.
    public void Load(TQLanguageType language, Action? onComplete)
    {
        loading?.Stop();
        if (language == TQLanguageType.AUTO) language = TQLanguageTypeUtil.GetDefaultLang();
        var step = Run(SetCurrentFont(language, onComplete));
        if (step.Running) loading = step;
    }

    protected abstract Steps LoadFontProcess(TQLanguageType language);

    /// A load that was stopped may have changed the font already: then the old language's is loaded again.
    Steps SetCurrentFont(TQLanguageType language, Action? onComplete)
    {
        if (language != _currentLang || !isInitialized)
        {
            isInitialized = false;
            yield return Wait.For(LoadFontProcess(language));
            (isInitialized, _currentLang) = (true, language);
            OnChangeFont?.Invoke();
        }
        loading = null;
        onComplete?.Invoke();
    }
}

/// Fonts that come with the scene.
public sealed class TQFontManager_Static : TQFontManager
{
    [Saved]
    public class Info
    {
        public TextFont? fontAsset;
        public Colour? outlineMaterial;
    }

    [Saved]
    public sealed class CustomInfo : Info
    {
        public TQLanguageType language;
    }

    /// The game's two fonts hold the letters of all its languages, so that no language needs one of its own.
    public Info defaultFont = new();
    public List<CustomInfo> customFonts = [];

    Info? currentInfo;

    public override TextFont? GetFont() => currentInfo?.fontAsset;

    public override Colour? GetMaterialOutline() => currentInfo?.outlineMaterial;

    protected override Steps LoadFontProcess(TQLanguageType language)
    {
        currentLang = language;
        currentInfo = customFonts.Find(info => info.language == language) ?? defaultFont;
        yield return Wait.Frame;
    }
}
