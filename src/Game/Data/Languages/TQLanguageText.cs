using Morvale.Utils;

/// Shows the message of an id on its object's text, in the language and the font that are chosen.
public sealed class TQLanguageText : Component
{
    public enum FontStyle { DEFAULT = 0, OUTLINE = 1 }

    public string code = "";

    /// OUTLINE: the outline comes with the font, too.
    public FontStyle fontStyle;

    /// How long it waits for the managers, in seconds.
    public float timeoutSec = 5;

    double startTime = -1;
    bool isInited;
    TQLanguageManager? languages;
    TQFontManager? fonts;

    public Text? txt { get; set; }

    public string GetCode => code;

    public void SetCode(string? id)
    {
        code = id ?? "";
        if (isInited) RefreshText();
    }

    public void RefreshText()
    {
        ApplyFont();
        ApplyText();
    }

    public string GetLabelText(string id) => App.Only<TQRootV2>()?.languageManager?.GetMessage(id) ?? id;

    protected override void Created() => txt = Object.Own<Text>();

    protected override void Started() => Bind();

    protected override void Frame()
    {
        if (!isInited) Bind();
    }

    /// From the managers that it listens to: the root may have others by now.
    protected override void Destroyed()
    {
        languages?.OnChangeLanguage -= ApplyText;
        fonts?.OnChangeFont -= ApplyFont;
    }

    void Bind()
    {
        if (txt == null || isInited) return;
        if (App.Only<TQRootV2>() is { languageManager: { } manager, fontManagerStatic: { } font })
        {
            (isInited, languages, fonts) = (true, manager, font);
            font.OnChangeFont += ApplyFont;
            manager.OnChangeLanguage += ApplyText;
            RefreshText();
        }
        else if (startTime < 0) startTime = App.Clock.Real;
        else if (App.Clock.Real - startTime > timeoutSec)
        {
            isInited = true;
            Log.Warning($"TQLanguageText : TIME OUT! at {string.Join('>', MVTransformUtil.GetHierarchyObjectTree(Object))}");
        }
    }

    void ApplyFont()
    {
        if (!Enabled || txt == null || App.Only<TQRootV2>()?.fontManagerStatic is not { } manager) return;
        var (font, ink) = (manager.GetFont() ?? txt.font, fontStyle == FontStyle.OUTLINE ? manager.GetMaterialOutline() ?? txt.ink : txt.ink);
        if (font != txt.font) txt.Object.Box?.Mark();
        (txt.font, txt.ink) = (font, ink);
    }

    void ApplyText()
    {
        if (code != "") txt?.Value = GetLabelText(code);
    }
}
