using Morvale.UI;

/// Plain words.
public sealed class BattleToastMessage : ToastMessageItem
{
    public Text text;

    /// Units at which it wraps.
    public float limitSize = 400;

    protected override void DrawLabel()
    {
        text.Object.Box!.MaxWidth = limitSize;
        text.Value = message;
    }
}

/// Seconds that are counted, in the middle of the screen.
public sealed class BattleToastMessageCountDown : ToastMessageItem
{
    public MVAtlasLabel label;

    protected override void DrawLabel() => label.text = message;
}
