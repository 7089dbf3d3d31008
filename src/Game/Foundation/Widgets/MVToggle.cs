using Morvale.Utils;

namespace Morvale.UI;

/// Three buttons in one place, of which the one of its state is seen.
public sealed class MVToggle : Component
{
    public enum ToggleState { NORMAL = 0, SELECTED = 1, DISABLED = 2 }

    public sealed class MVToggleEvent : Event<MVToggle, ToggleState>;

    public string key = "";
    public bool isLangCode;
    public string label = "";
    public ToggleState state;
    public MVButtonStyle? normalButtonStyle, selectedButtonStyle, disabledButtonStyle;
    public MVButton? normalButton, selectedButton, disabledButton;
    public MVToggleEvent onClick = new();

    public ToggleState State
    {
        get => state;
        set
        {
            state = value;
            normalButton?.Object.Active = value == ToggleState.NORMAL;
            selectedButton?.Object.Active = value == ToggleState.SELECTED;
            disabledButton?.Object.Active = value == ToggleState.DISABLED;
        }
    }

    protected override void Created()
    {
        Listen();
        SetText(isLangCode, label);
        State = state;
    }

    /// Also before it was ever shown.
    public void SetText(bool isLangCode, string text)
    {
        (this.isLangCode, label) = (isLangCode, text);
        normalButton?.SetText(isLangCode, text);
        selectedButton?.SetText(isLangCode, text);
        disabledButton?.SetText(isLangCode, text);
    }

    /// Makes the three buttons from their styles.
    public void Draw()
    {
        DestroyButtons();
        disabledButton = Make(disabledButtonStyle);
        selectedButton = Make(selectedButtonStyle);
        normalButton = Make(normalButtonStyle);
        Listen();
        SetText(isLangCode, label);
        State = state;
        SyncSize();
    }

    public void DestroyButtons()
    {
        MVButton?[] buttons = [normalButton, selectedButton, disabledButton];
        foreach (var child in Object.Children.ToArray()) child.MoveUnder(null);
        foreach (var button in buttons) button?.Object.DestroyNow();
        (normalButton, selectedButton, disabledButton) = (null, null, null);
    }

    public void SyncSize()
    {
        foreach (var button in (MVButton?[])[normalButton, selectedButton, disabledButton])
        {
            if (button == null) continue;
            MVTransformUtil.SetStretch(button.Object);
            button.SyncSize();
        }
    }

    MVButton Make(MVButtonStyle? style)
    {
        var place = new SceneObject(style?.Object.Name ?? nameof(MVButton), Object);
        place.MakeBox();
        var button = place.Add<MVButton>(one => (one.buttonStyle, one.key, one.isLangCode, one.label) = (style, key, isLangCode, label));
        if (!button.hasButton) button.Draw();
        return button;
    }

    void Listen()
    {
        foreach (var button in (MVButton?[])[normalButton, selectedButton, disabledButton])
        {
            if (button == null) continue;
            button.onClick -= OnClick;
            button.onClick += OnClick;
        }
    }

    void OnClick(MVButton button, string buttonKey)
    {
        State = state switch
        {
            ToggleState.NORMAL => ToggleState.SELECTED,
            ToggleState.SELECTED => ToggleState.NORMAL,
            _ => state
        };
        onClick.Raise(this, state);
    }
}
