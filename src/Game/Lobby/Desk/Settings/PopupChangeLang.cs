using Morvale.UI;
using ZP.Game.Common;

/// The languages that there are texts in, each as its speakers call it.
public sealed class PopupChangeLang : PopupItem
{
    public MVTabMenu tabMenuLanguage;
    [NotSaved] public TQLanguageType[] selectableLanguages = [];
    [NotSaved] public TQLanguageType selectedLanguage;

    Action<TQLanguageType>? _onConfirm;

    public override void Dispose() => _onConfirm = null;

    public void Show(TQLanguageType defaultLanguage, Action<TQLanguageType> onConfirm)
    {
        (selectedLanguage, _onConfirm) = (defaultLanguage, onConfirm);
        selectableLanguages = [.. TQLanguageTypeUtil.GetLangTypes().Where(TQRootV2.Instance.HasTexts)];
        tabMenuLanguage.SetData(Array.ConvertAll(selectableLanguages, TQLanguageTypeUtil.GetLanguageName),
            Array.ConvertAll(selectableLanguages, language => language == defaultLanguage ? MVToggle.ToggleState.SELECTED : MVToggle.ToggleState.NORMAL));
    }

    public void OnSelectLang(int index) => selectedLanguage = selectableLanguages[index];

    /// The popup goes first: what the choice opens lies on top then.
    public void OnConfirm()
    {
        var onConfirm = _onConfirm;
        OnClose();
        onConfirm?.Invoke(selectedLanguage);
    }
}
