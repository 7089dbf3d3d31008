/// One of the tabs at the lobby's lower edge. The chosen one rises.
public sealed class UIMainMenuButton : Component
{
    public enum ButtonId { HOME = 0, SHOP = 1, CHARACTER = 2, BATTLE = 3, CARD = 6, LAB = 7, UNDEFINED = 999 }

    public SceneObject iconContainer;

    /// Units by which the icon rises.
    public float offsetPosY = 30;

    public SceneObject iconNormal, iconSelected;
    /// A drawing beside the text, or none.
    public Picture? label;
    public Text txtLabel;
    public Colour normalColor = new(75 / 255f, 75 / 255f, 75 / 255f), selectedColor = Colour.White;
    public ButtonId id;
    public Event<ButtonId> onSelected = new();

    Toggle toggle = null!;
    Vector3 resting;
    bool _isOn;

    public bool isOn
    {
        get => toggle.On;
        set
        {
            toggle.On = value;
            UpdatePosition(value);
        }
    }

    protected override void Created()
    {
        toggle = Object.Get<Toggle>();
        toggle.onChange += OnToggle;
        (_isOn, resting) = (toggle.On, iconContainer.Position);
    }

    /// The chosen tab stays chosen, and leads back from what lies over it. The toggle comes first.
    protected override void Clicked(Touch touch)
    {
        if (!toggle.On) isOn = true;
    }

    public void UpdatePosition(bool isOn)
    {
        iconContainer.Position = resting + new Vector3(0, isOn ? offsetPosY : 0, 0);
        var colour = txtLabel.Colour = isOn ? selectedColor : normalColor;
        label?.Colour = colour;
        (iconNormal.Active, iconSelected.Active) = (!isOn, isOn);
    }

    void OnToggle(bool isOn)
    {
        if (isOn == _isOn) return;
        _isOn = isOn;
        UpdatePosition(isOn);
        if (isOn) onSelected.Raise(id);
    }
}
