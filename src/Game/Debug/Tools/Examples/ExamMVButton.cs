/*
 * Fills the tab menu with four labels when created, and offers public handlers that log the name,
 * key, state or index they are handed.
 */
using Morvale.UI;

/// Buttons, toggles and tabs, and what they tell.
public sealed class ExamMVButton : Component
{
    public MVTabMenu tabMenu;

    protected override void Created() => tabMenu.SetData(["M.1", "M.2", "M.3", "M.4"]);

    public void OnClick(MVButton btn, string key) => Log.Info($"btn.name= {btn.Object.Name}, key= {key}");

    public void OnToggle(MVToggle toggle, MVToggle.ToggleState state) => Log.Info($"toggle.name= {toggle.Object.Name}, state= {state}");

    public void OnToggleGroup(int index) => Log.Info($"OnToggleGroup()=> {index}");
}
