namespace Morvale.UI;

/// Lets one of the toggles below its object be on, and can refuse a change.
public sealed class SimpleToggleGroup : Component
{
    /// Pressing the one that is on tells nobody.
    public bool IgnoreEventNowToggled;

    [Saved] List<Toggle> toggles = [];

    ToggleGroup toggleGroup = null!;
    Func<int, bool>? checkToggleOn;
    Action<int>? OnValueChange;
    int toggledIndex = -1;

    /// -1 while none is on.
    public int ToggledIndex => toggledIndex;

    public IReadOnlyList<Toggle> Toggles => toggles;

    public void Setup(int setupToggleIndex, Func<int, bool>? toggleOn, Action<int>? valueChanged)
    {
        (checkToggleOn, OnValueChange) = (toggleOn, valueChanged);
        toggleGroup = Object.Get<ToggleGroup>();
        if (toggles.Count == 0) toggles = Object.All<Toggle>(inactiveToo: true);
        for (int i = 0; i < toggles.Count; i++)
        {
            var (index, toggle) = (i, toggles[i]);
            toggle.Group = toggleGroup;
            toggle.onChange.Clear();
            toggle.SetQuietly(i == setupToggleIndex);
            toggle.onChange += on => Hear(index, on);
        }
        if (toggleGroup.AllOff && setupToggleIndex < 0) return;
        int start = setupToggleIndex < 0 || setupToggleIndex >= toggles.Count ? 0 : setupToggleIndex;
        if (start >= toggles.Count) return;
        if (toggles[start].On) Refresh(start);
        else toggles[start].On = true;
    }

    public void Dispose()
    {
        toggledIndex = -1;
        foreach (var toggle in toggles)
        {
            toggle.Group = toggleGroup;
            toggle.onChange.Clear();
        }
    }

    public void UpdateToggle(int index) => toggles[index].On = true;

    /// As if this toggle had just been switched on.
    public void Refresh(int index)
    {
        if (index == toggledIndex)
        {
            if (!IgnoreEventNowToggled) OnValueChange?.Invoke(index);
        }
        else if (checkToggleOn?.Invoke(index) == false) TakeBack(index);
        else
        {
            toggledIndex = index;
            OnValueChange?.Invoke(index);
        }
    }

    void Hear(int index, bool on)
    {
        if (on || toggleGroup.AllOff && index == toggledIndex) Refresh(index);
    }

    /// The one before is on again; where there was none, all are off.
    void TakeBack(int index)
    {
        if (toggledIndex >= 0) { toggles[toggledIndex].On = true; return; }
        bool allOff = toggleGroup.AllOff;
        toggleGroup.AllOff = true;
        toggles[index].SetQuietly(false);
        toggleGroup.AllOff = allOff;
    }
}
