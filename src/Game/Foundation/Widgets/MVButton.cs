using Morvale.Utils;

namespace Morvale.UI;

/// A button that takes its look from a style and tells its key with every click.
public sealed class MVButton : Component
{
    public sealed class MVButtonEvent : Event<MVButton, string>;

    public MVButtonStyle? buttonStyle;
    public string key = "";
    public bool isLangCode;
    public string label = "";
    public MVButtonEvent onClick = new();

    /// The look that it wears.
    public MVButtonSample? button;

    public bool hasButton => button.Exists;

    protected override void Created()
    {
        if (hasButton) SetButtonOnRuntime();
        else Draw();
    }

    protected override void Destroyed()
    {
        DestroyButton();
        onClick.Clear();
        buttonStyle = null;
    }

    /// Puts on the style's look, in place of the present one.
    public void Draw()
    {
        DestroyButton();
        if (buttonStyle == null) return;
        var look = buttonStyle.sample.Object.Clone(Object);
        (look.Position, look.Scale) = (Vector3.Zero, Vector3.One);
        button = look.Get<MVButtonSample>();
        SetButtonOnRuntime();
    }

    public void SetButtonOnRuntime()
    {
        if (!hasButton) return;
        if (buttonStyle != null) button!.OverrideStyle(buttonStyle);
        button!.onClick -= OnClick;
        button.onClick += OnClick;
        button.SetText(isLangCode, label);
        SyncSize();
    }

    public void SetText(bool isLangCode, string text)
    {
        (this.isLangCode, label) = (isLangCode, text);
        if (hasButton) button!.SetText(isLangCode, text);
    }

    public void SyncSize()
    {
        if (hasButton) MVTransformUtil.SetStretch(button!.Object);
    }

    public void DestroyButton()
    {
        if (hasButton)
        {
            button!.onClick -= OnClick;
            button.Object.DestroyNow();
        }
        button = null;
    }

    void OnClick() => onClick.Raise(this, key);
}
