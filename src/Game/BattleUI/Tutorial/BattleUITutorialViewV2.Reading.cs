using ZP.Game.Common;

/// The night stands still while a new lesson is read: nobody should lose his first one because he reads slowly.
public sealed partial class BattleUITutorialViewV2
{
    /// Seconds after which it goes on without him.
    const double Longest = 40;

    /// The lesson is new, and the night will wait as soon as there is nothing else to look at; it waits.
    bool isUnread, isRead;

    double goesOnAt;

    /// The night stands still for a new lesson, and the hand shows what comes next.
    public bool IsRead => isRead;

    /// The player wants to stop the night himself. Afterwards the lesson is still to be read.
    public void StopReading()
    {
        if (isRead && PopupManager.Instance.popupItems.Count == 0) GoOn(isStillNew: true);
    }

    /// Whatever the player does next, he has read it.
    void WaitForReader()
    {
        if (Battle is not { } battle || parent?.Owner is not { } root) return;
        bool isHeld = battle.battleProcess == BattleProcess.Pause;
        if (isRead && isHeld && PopupManager.Instance.popupItems.Count > 0) goesOnAt = App.Clock.Now + Longest; // what opened over it is read first
        else if (isRead && !isHeld) GoOn(isStillNew: true); // that let the night go on when it closed
        else if (isRead && (App.Hand.PressesNow || App.Clock.Now >= goesOnAt)) GoOn(isStillNew: false);
        else if (isUnread && !root.previewUI.IsPlaying && !parent.IsCovered && battle.battleProcess is BattleProcess.ReadyProcess or BattleProcess.MainProcess)
        {
            (isUnread, isRead, goesOnAt) = (false, true, App.Clock.Now + Longest);
            battle.PauseGame();
            ShowHeader();
        }
    }

    void GoOn(bool isStillNew)
    {
        (isRead, isUnread) = (false, isStillNew);
        Battle!.ResumeGame();
        if (parent!.Owner!.MainProcessUI.GetActiveUI() != MainProcessUIType.None) Battle.SetHoldInput(true); // as menus do
        ShowHeader();
    }
}
