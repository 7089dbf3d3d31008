namespace Morvale.UI;

/// What can be seen of a button.
public sealed class MVButtonSample : Component
{
    public Button button;
    public Text? label;

    TQLanguageText? buttonLangLabel;
    string _text = "";

    public event Action? onClick;

    public string text
    {
        get => _text;
        set
        {
            _text = value;
            label?.Value = value;
        }
    }

    public void OverrideStyle(MVButtonStyle style)
    {
        if (label != null && label.size != style.fontSize)
        {
            label.size = style.fontSize;
            label.Object.Box?.Mark();
        }
        SetText(style.isLangCode, style.defaultLabel);
    }

    /// A message follows later changes of the language; a plain text must not be replaced by the message before it.
    public void SetText(bool isLangCode, string text)
    {
        this.text = isLangCode ? text.GetML() : text;
        if (isLangCode && label != null) buttonLangLabel ??= label.Object.Own<TQLanguageText>() ?? label.Object.Add<TQLanguageText>();
        buttonLangLabel?.SetCode(isLangCode ? text : "");
    }

    protected override void Created() => button.onClick += OnClick;

    protected override void Destroyed()
    {
        button.onClick.Clear();
        onClick = null;
    }

    void OnClick() => onClick?.Invoke();
}
