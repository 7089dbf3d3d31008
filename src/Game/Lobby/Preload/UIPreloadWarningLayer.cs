using Morvale.IO;
using ZP.Game.Common;

/// The first words of the game, in the language that the player takes here.
public sealed class UIPreloadWarningLayer : Component
{
    readonly Dictionary<TQLanguageType, UIPreloadWarningLayerToggle> toggles = [];
    Action? _onAgree;

    public SceneObject selectedLangStatus;
    public Text txtCurrent;
    public SceneObject toggleContainer;
    public UIPreloadWarningLayerToggle toggleSample;
    public UIPreloadWarningLayerContent content;

    protected override void Created()
    {
        toggleSample.Object.Active = false;
        content.Know(MVLocalDataManager.GetChosenLanguage());
        foreach (var info in content.infos)
        {
            var toggle = toggleSample.Object.Clone(toggleSample.Object.Parent!).Get<UIPreloadWarningLayerToggle>();
            toggle.Draw(info.langType, isFirst: toggles.Count == 0, Select);
            toggle.Object.Active = true;
            toggles.Add(info.langType, toggle);
        }
    }

    public void Play(Action onAgree)
    {
        _onAgree = onAgree;
        Select(MVLocalDataManager.GetLanguageType());
    }

    /// Without a text of its own a language gets the usual one, and that one's language.
    public void Select(TQLanguageType language)
    {
        language = content.Draw(language);
        foreach (var (one, toggle) in toggles) toggle.toggle.SetQuietly(one == language);
        txtCurrent.Value = TQLanguageTypeUtil.GetLanguageName(language);
        ShowToggles(false);
        MVLocalDataManager.SetLanguageType(language);
    }

    public void OnOpen() => ShowToggles(true);

    public void OnClose() => ShowToggles(false);

    public void OnAgree() => Agree();

    /// Also by the back key, without a sound.
    public void Agree()
    {
        var agreed = _onAgree;
        _onAgree = null;
        agreed?.Invoke();
    }

    void ShowToggles(bool isOpen) => (selectedLangStatus.Active, toggleContainer.Active) = (!isOpen, isOpen);
}

/// The texts of each language lie here, because no pack is loaded yet.
public sealed class UIPreloadWarningLayerContent : Component
{
    public Text txtTitle, txtDesc, txtWarning, txtTip, txtButton;
    public UIPreloadWarningLayerContentInfo defaultInfo = new();
    public UIPreloadWarningLayerContentInfo[] infos = [];

    /// The settings also offer languages in which only a house has texts. Here they get the usual one, under their own name.
    public void Know(TQLanguageType? chosen)
    {
        if (chosen is { } language && !Array.Exists(infos, one => one.langType == language)) infos = [.. infos, defaultInfo.In(language)];
    }

    /// Tells which language it became. One whose letters no font of the game has could not be read.
    public TQLanguageType Draw(TQLanguageType language)
    {
        var info = Array.Find(infos, one => one.langType == language && App.Fonts.CanWrite(one.title)) ?? defaultInfo;
        txtTitle.Value = info.title;
        txtDesc.Value = info.desc;
        txtWarning.Value = info.warning;
        txtTip.Value = info.tip;
        txtButton.Value = info.button;
        return info.langType;
    }
}

[Saved]
public sealed class UIPreloadWarningLayerContentInfo
{
    public TQLanguageType langType;
    public string title = "", desc = "", warning = "", tip = "", button = "";

    public UIPreloadWarningLayerContentInfo In(TQLanguageType language) =>
        new() { langType = language, title = title, desc = desc, warning = warning, tip = tip, button = button };
}

public sealed class UIPreloadWarningLayerToggle : Component
{
    Action<TQLanguageType>? _onChanged;

    public Toggle toggle;
    public Text txtDefault, txtOn;
    public SceneObject bar;

    public TQLanguageType langType { get; private set; }

    public void Draw(TQLanguageType langType, bool isFirst, Action<TQLanguageType> onChanged)
    {
        (this.langType, _onChanged) = (langType, onChanged);
        txtDefault.Value = txtOn.Value = TQLanguageTypeUtil.GetLanguageName(langType);
        bar.Active = !isFirst;
        toggle.onChange += OnChanged;
    }

    /// A click on the chosen one takes it again, and so closes the list.
    void OnChanged(bool isOn) => _onChanged?.Invoke(langType);
}
