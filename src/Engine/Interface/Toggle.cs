namespace Engine;

/// A switch that shows its mark while it is on. In a group only one is on.
public sealed class Toggle : Component
{
    public Event<bool> onChange = new();

    [Saved] bool on, able = true;
    [Saved] SceneObject? mark;
    [Saved] ToggleGroup? group;

    public bool On
    {
        get => on;
        set => Set(value, tells: true);
    }

    /// The player can switch it.
    public bool Able { get => able; set => able = value; }

    /// What is seen only while it is on.
    public SceneObject? Mark
    {
        get => mark;
        set
        {
            mark = value;
            mark?.Active = on;
        }
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (group == value) return;
            group?.Leave(this);
            group = value;
            if (WasCreated) group?.Join(this);
        }
    }

    /// Without telling anybody.
    public void SetQuietly(bool value) => Set(value, tells: false);

    protected override void Created()
    {
        mark?.Active = on;
        group?.Join(this);
    }

    protected override void Destroyed() => group?.Leave(this);

    protected override void Clicked(Touch touch)
    {
        bool before = on;
        if (able) On = !on;
        if (on != before) App.Pointer.Answer();
    }

    void Set(bool value, bool tells)
    {
        if (on == value || !value && group is { AllOff: false } && !group.HasOther(this)) return;
        on = value;
        mark?.Active = on;
        if (on) group?.SwitchedOn(this, tells);
        if (tells) onChange.Raise(on);
    }
}

/// Toggles of which one is on: switching another one on switches it off.
public sealed class ToggleGroup : Component
{
    [Saved] bool allOff;
    readonly List<Toggle> toggles = [];

    /// The last one can be switched off, too.
    public bool AllOff { get => allOff; set => allOff = value; }

    /// In the order in which they joined.
    public IReadOnlyList<Toggle> Toggles => toggles;

    /// The one that is on, or none.
    public Toggle? Only => toggles.Find(static toggle => toggle.On);

    internal bool HasOther(Toggle one) => toggles.Exists(toggle => toggle != one && toggle.On);

    internal void Join(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        toggles.Add(toggle);
        if (toggle.On) SwitchedOn(toggle, tells: false);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchedOn(Toggle one, bool tells)
    {
        for (int i = 0; i < toggles.Count; i++)
            if (toggles[i] != one && toggles[i].On)
                if (tells) toggles[i].On = false; else toggles[i].SetQuietly(false);
    }
}
