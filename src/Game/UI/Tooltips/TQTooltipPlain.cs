/// A title and a message; either may be missing.
public sealed class TQTooltipPlain : TQTooltip<TQTooltipPlain.Option>
{
    public Text txtTitle, txtMessage;

    protected override void Show()
    {
        Object.Active = true;
        Draw(txtTitle, option?.title);
        Draw(txtMessage, option?.message);
    }

    static void Draw(Text text, string? value)
    {
        // Switched on as well as off, since one panel serves request after request: a title left
        // out now must hide the one before. A null option hides both texts.
        text.Object.Active = !string.IsNullOrEmpty(value);
        if (text.Object.Active) text.Value = value!;
    }

    public sealed class Option : TQTooltipOption
    {
        public string? title, message;

        public override TQTooltipManager.Style style => TQTooltipManager.Style.PLAIN;
    }
}
