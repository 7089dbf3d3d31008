using ZP.Game.Common;

/// The night stands still while a new lesson is read: nobody should lose his first one because he reads slowly.
public sealed partial class BattleUITutorialViewV2
{
    /// Seconds after which it goes on without him.
    const double Longest = 40;

    /// The lesson is new, and the night will wait as soon as there is nothing else to look at; it waits.
    bool isUnread, isRead;

    double goesOnAt;

    /// Before something else stops the night.
    public void StopReading()
    {
        goesOnAt = 0;
        if (isRead) WaitForReader();
    }

    /// Whatever the player does next, he has read it.
    void WaitForReader()
    {
        if (Battle is not { } battle || parent?.Owner is not { } root) return;
        if (isRead)
        {
            bool isHeld = battle.battleProcess == BattleProcess.Pause;
            // What opened over it meanwhile is read first: nobody else would let the night go on.
            if (isHeld && (PopupManager.Instance.popupItems.Count > 0 || !App.Hand.PressesNow && App.Clock.Now < goesOnAt)) return;
            isRead = false;
            if (isHeld)
            {
                battle.ResumeGame();
                if (root.MainProcessUI.GetActiveUI() != MainProcessUIType.None) battle.SetHoldInput(true); // as menus do
            }
            ShowHeader();
        }
        else if (isUnread && !root.previewUI.IsPlaying && !parent.IsCovered && battle.battleProcess is BattleProcess.ReadyProcess or BattleProcess.MainProcess)
        {
            (isUnread, isRead, goesOnAt) = (false, true, App.Clock.Now + Longest);
            battle.PauseGame();
            ShowHeader();
        }
    }
}
