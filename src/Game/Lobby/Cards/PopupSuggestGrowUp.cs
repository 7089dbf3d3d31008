using ZP.Game.Common;
using ButtonId = UIMainMenuButton.ButtonId;

/// After a lost night: where the player could grow.
public sealed class PopupSuggestGrowUp : PopupItem
{
    [NotSaved] public Action<ButtonId>? _onSelect;

    public override void Dispose() => _onSelect = null;

    public void Show(Action<ButtonId> onSelect) => _onSelect = onSelect;

    public void OnSelect(int index)
    {
        ButtonId? chosen = index switch { 0 => ButtonId.CHARACTER, 1 => ButtonId.LAB, 2 => ButtonId.CARD, _ => null };
        if (chosen is { } button) _onSelect?.Invoke(button);
        OnClose();
    }
}
