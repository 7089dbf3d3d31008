using static Morvale.UI.MVToggle;

namespace Morvale.UI;

/// Toggles of which one is selected.
public abstract class MVToggleGroupBase : Component
{
    public sealed class MVToggleGroupEvent : Event<int>;

    public List<MVToggle> toggleButtonList = [];
    public MVToggleGroupEvent onSelect = new();

    public int Count => toggleButtonList.Count;

    public MVToggle GetButton(int index) => toggleButtonList[index];

    /// Hears the clicks of its toggles. Pressing the selected one selects it again.
    public void OnClick(MVToggle toggle, ToggleState state)
    {
        if (state == ToggleState.DISABLED) return;
        int selected = -1;
        for (int i = 0; i < toggleButtonList.Count; i++)
        {
            var one = toggleButtonList[i];
            if (one.State == ToggleState.DISABLED) continue;
            bool same = one.key == toggle.key;
            one.State = same ? ToggleState.SELECTED : ToggleState.NORMAL;
            if (same) selected = i;
        }
        onSelect.Raise(selected);
    }

    /// Tells nobody.
    public void SetSelectedIndex(int index)
    {
        for (int i = 0; i < toggleButtonList.Count; i++)
            if (toggleButtonList[i].State != ToggleState.DISABLED)
                toggleButtonList[i].State = i == index ? ToggleState.SELECTED : ToggleState.NORMAL;
    }
}

/// A group of the toggles below its object.
public sealed class MVToggleGroup : MVToggleGroupBase
{
    protected override void Created() => Reload();

    /// Whoever changes the toggles calls this.
    public void Reload()
    {
        toggleButtonList = Object.All<MVToggle>();
        for (int i = 0; i < toggleButtonList.Count; i++)
        {
            var toggle = toggleButtonList[i];
            toggle.onClick -= OnClick;
            toggle.onClick += OnClick;
            if (toggle.key == "") toggle.key = $"dkey:{i}";
        }
    }
}
