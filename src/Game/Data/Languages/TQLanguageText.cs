/// Shows the message of a key on its object's text, in whatever language is chosen.
public sealed class TQLanguageText : Component
{
    public string code = "";

    Text? txt;

    public string GetCode => code;

    public void SetCode(string id)
    {
        code = id;
        RefreshText();
    }

    public void RefreshText()
    {
        if (txt != null && code != "") txt.Value = code.GetML();
    }

    protected override void Created()
    {
        txt = Object.Own<Text>();
        App.Texts.Changed += RefreshText;
        RefreshText();
    }

    protected override void Destroyed() => App.Texts.Changed -= RefreshText;
}
