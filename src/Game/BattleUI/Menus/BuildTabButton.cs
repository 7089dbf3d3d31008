public sealed class BuildTabButtonEvent : Event<TOWER_MENU_GROUP>;

/// A tab of the build menu. It stands beside a toggle.
public sealed class BuildTabButton : Component
{
    public SceneObject stateNormal;
    public Text txtLabelNormal;
    public SceneObject stateSelected;
    public Text txtLabelSelected;
    public TOWER_MENU_GROUP id;
    public BuildTabButtonEvent onSelected = new();

    Toggle toggle = null!;
    bool _isOn;

    public bool isOn
    {
        get => toggle.On;
        set
        {
            toggle.On = value;
            ShowState(value);
        }
    }

    protected override void Created()
    {
        toggle = Object.Get<Toggle>();
        toggle.onChange += OnToggle;
        _isOn = toggle.On;
        if (Object.Own<UITutorialMarker>() is { } marker) (marker.value, marker.valueInstance) = ((int)id, Object);
        txtLabelNormal.Value = txtLabelSelected.Value = TQUIUtils.GetBuildTabMenuLabel(id);
        ShowState(_isOn);
    }

    void OnToggle(bool on)
    {
        if (on == _isOn) return;
        _isOn = on;
        ShowState(on);
        if (!on) return;
        onSelected.Raise(id);
    }

    void ShowState(bool on) => (stateNormal.Active, stateSelected.Active) = (!on, on);
}
