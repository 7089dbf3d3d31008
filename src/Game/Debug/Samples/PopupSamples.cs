/*
 * Sets up tabs and toggles with fixed texts and opens popups on demand. Created finds or makes the
 * popup manager, ties it to the app's Back event and then opens whatever the open field asks for.
 * Buttons and tabs call the public methods, and most answers end up as text in txtChosen.
 */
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

    PopupManager popups = null!;

    protected override void Created()
    {
        // A manager that already exists is used as it is; a second copy is not made.
        if (App.Only<PopupManager>() == null) App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>().Initialization();
        popups = PopupManager.Instance;
        // Back closes the topmost popup for as long as this component lives. Destroyed takes the
        // same method off the same manager, or the event would go on holding it.
        App.Back += popups.CloseLastPopupForce;
        single.SetData(["Tonight"], [ToggleState.SELECTED]);
        several.SetData(["Beds", "Doors", "Gadgets", "Pets"], [ToggleState.NORMAL, ToggleState.SELECTED, ToggleState.NORMAL, ToggleState.DISABLED]);
        // This has to come last, because Open needs the popups field set above. "AC" opens A and
        // then C.
        foreach (char one in open) Open(one);
    }

    protected override void Destroyed() => App.Back -= popups.CloseLastPopupForce;

    /// <summary>
    /// Indices start at 0, so the second tab, index 1, reads as Tab 2.
    /// </summary>
    public void OnTab(int index) => txtChosen.Value = $"Tab {index + 1} of {several.Count}";

    public void OnChoice(int index) => txtChosen.Value = $"Choice {index + 1}";

    public void OpenQuestion() => popups.OpenConfirm("COM_TITLE".GetML(), "Leave the ward?\nMatron will write it down.",
        () => txtChosen.Value = "Left", () => txtChosen.Value = "Stayed");

    /// <summary>
    /// Differs from OpenQuestion in asking for the check as well, through useCheck.
    /// </summary>
    public void OpenCheck() => popups.OpenConfirm("COM_TITLE".GetML(), "Throw away all 24 pills?\nThey cannot be picked up again.",
        () => txtChosen.Value = "Thrown away", () => txtChosen.Value = "Kept", useCheck: true);

    public void OpenFailure() => popups.OpenApiFail("NETWORK_ISSUE");

    public void ShowToast() => ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "Matron has left the corridor.");

    /// <summary>
    /// Each letter stands for one thing to open, and a letter without a case does nothing. A new
    /// letter needs only a case here to work in the open field too.
    /// </summary>
    public void Open(char which)
    {
        switch (which)
        {
            case 'A': popups.OpenPopup<PopupSampleA>(); break;
            case 'B': popups.OpenPopup<PopupSampleB>(); break;
            case 'C': popups.OpenPopup<PopupSampleC>(); break;
            case 'Q': OpenQuestion(); break;
            case 'T': OpenCheck(); break;
            case 'F': OpenFailure(); break;
            case 'S': ShowToast(); break;
            // The start and the end are 7,200,000 apart, two hours in milliseconds.
            case 'M': popups.OpenUnderConstructor(new() { template = "MAINTENANCE_NOTICE", startDate = 1798056000000, endDate = 1798063200000, hasLink = true, link = "https://example.org" }); break;
        }
    }
}
