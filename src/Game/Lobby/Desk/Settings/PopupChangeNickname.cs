using System.Text.RegularExpressions;
using ZP.Game.Common;

/// A new name, which others will read.
public sealed partial class PopupChangeNickname : PopupItem
{
    const int MostLetters = 12;

    /// What testers write in place of a name.
    const string DebugPhrase = "/run probe";

    public Text txtCurrent;
    public TextField txtNext;

    Action<string>? _onConfirm;

    static TQRootV2 Root => TQRootV2.Instance;

    public override void Dispose() => _onConfirm = null;

    public void Show(Action<string> onConfirm)
    {
        _onConfirm = onConfirm;
        txtCurrent.Value = "NICKNAME_CURRENT".GetML(Root.player.nickname);
        txtNext.Text = "";
    }

    public void OnConfirm()
    {
        string name = txtNext.Text = txtNext.Text.Trim();
        if (!Root.settings.isReal && name.Equals(DebugPhrase, StringComparison.OrdinalIgnoreCase))
        {
            Root.ActiveDebugTools();
            return;
        }
        if (FindFault(name) is { } fault)
        {
            DeskNotices.Toast(ToastMessageType.WARNING, fault);
            return;
        }
        _onConfirm?.Invoke(name);
        OnClose();
    }

    /// None: the name is fine.
    static string? FindFault(string name)
    {
        if (name == "") return "NICKNAME_REQUIRE_INPUT".GetML();
        if (name.Length > MostLetters) return "NICKNAME_COND_1".GetML();
        if (name.Any(char.IsWhiteSpace)) return "NICKNAME_COND_2".GetML();
        foreach (char letter in name)
            if (char.IsAscii(letter) && !char.IsLetterOrDigit(letter) && !char.IsControl(letter)) return "NICKNAME_COND_3".GetML($"{letter}");
        if (Pictograph().Match(name) is { Success: true, Value: var picture }) return "NICKNAME_COND_3".GetML(picture);
        return Root.forbiddenWordsManager?.FindForbbidenWords(name) is { } word ? "NICKNAME_COND_4".GetML(word) : null;
    }

    [GeneratedRegex("[\u2700-\u27BF]|[\uE000-\uF8FF]|\uD83C[\uDC00-\uDFFF]|\uD83D[\uDC00-\uDFFF]|[\u2011-\u26FF]|\uD83E[\uDD10-\uDDFF]")]
    private static partial Regex Pictograph();
}
