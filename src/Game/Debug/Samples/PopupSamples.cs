using Morvale.UI;
using ZP.Game.Common;
using static Morvale.UI.MVToggle;

namespace Morvale.Debugging;

/// Tries popups, tabs and toggles.
public sealed class PopupSamples : Component
{
    public MVTabMenu single, several;
    public Text txtChosen;

    /// What is open from the start, such as "ABC": for pictures.
    public string open = "";

    protected override void Created()
    {
        if (App.Only<PopupManager>() == null) App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>().Initialization();
        App.Back += PopupManager.Instance.CloseLastPopupForce;
        single.SetData(["Tonight"], [ToggleState.SELECTED]);
        several.SetData(["Beds", "Doors", "Gadgets", "Pets"], [ToggleState.NORMAL, ToggleState.SELECTED, ToggleState.NORMAL, ToggleState.DISABLED]);
        foreach (char one in open) Open(one);
    }

    protected override void Destroyed() => App.Back -= PopupManager.Instance.CloseLastPopupForce;

    public void OnTab(int index) => txtChosen.Value = $"Tab {index + 1} of {several.Count}";

    public void OnChoice(int index) => txtChosen.Value = $"Choice {index + 1}";

    public void OpenQuestion() => PopupManager.Instance.OpenConfirm("COM_TITLE".GetML(), "Leave the ward?\nMatron will write it down.",
        () => txtChosen.Value = "Left", () => txtChosen.Value = "Stayed");

    public void OpenCheck() => PopupManager.Instance.OpenConfirm("COM_TITLE".GetML(), "Throw away all 24 pills?\nThey cannot be picked up again.",
        () => txtChosen.Value = "Thrown away", () => txtChosen.Value = "Kept", useCheck: true);

    public void OpenFailure() => PopupManager.Instance.OpenApiFail("NETWORK_ISSUE");

    public void Open(char which)
    {
        switch (which)
        {
            case 'A': PopupManager.Instance.OpenPopup<PopupSampleA>(); break;
            case 'B': PopupManager.Instance.OpenPopup<PopupSampleB>(); break;
            case 'C': PopupManager.Instance.OpenPopup<PopupSampleC>(); break;
            case 'Q': OpenQuestion(); break;
            case 'T': OpenCheck(); break;
            case 'F': OpenFailure(); break;
        }
    }
}
