/*
 * Gives developers a panel that changes a running battle, and a toggle for it. The panel starts
 * hidden, opens only while a battle exists, and Frame hides it once the battle is gone. OnCommand
 * turns a command and its text value into calls on the battle or its UI, in campaign battles only.
 */
using System.Globalization;
using static TQDebugToolsITestButton;

/// Bends a battle to the developer's will. It is there as long as a battle is.
public sealed class TQBattleTestControls : Component
{
    /// What works in nights of the campaign only.
    public SceneObject campaignMode;

    public bool IsActivatable => BattleUIManager.Instance is { } ui && ui.Battle.Exists;
    public bool IsActivatableCampaign => IsActivatable && BattleUIManager.Instance!.battleMode == BattleMode.CAMPAIGN;
    public bool IsShowed => Object.Active;

    protected override void Created() => Hide();

    protected override void Frame()
    {
        if (!IsActivatable) Hide();
    }

    public void Show()
    {
        if (!IsActivatable) return;
        Object.Active = true;
        // Only ever switched on here; Hide switches it off, so a later battle of another mode
        // doesn't inherit it.
        if (IsActivatableCampaign) campaignMode.Active = true;
    }

    public void Hide()
    {
        campaignMode.Active = false;
        Object.Active = false;
    }

    public void OnCommand(Command command, string value)
    {
        if (!IsActivatableCampaign) return;
        var ui = BattleUIManager.Instance!;
        var battle = ui.Battle!;
        switch (command)
        {
            // A value that can't be read fails the guard, and the command then does nothing.
            case Command.ADD_GOLD when Whole(value, out long gold): battle.MainPlayer!.UpdateGold(gold); break;
            case Command.ADD_ENERGY when Whole(value, out long energy): battle.MainPlayer!.UpdateEnergy(energy); break;
            // The invariant culture reads "1.5" as one and a half on every device.
            case Command.TIME_WARP when float.TryParse(value, CultureInfo.InvariantCulture, out float seconds): battle.OnUpdate(seconds); break;
            case Command.ALL_COOP_DIE: ui.TestGame_AllCoOpDie(); break;
            case Command.BATTLE_WIN_KILL: ui.TestGame_AllUnitKill(); break;
            case Command.BATTLE_WIN_TIMEOUT: ui.TestGame_TimeOut(); break;
            case Command.BATTLE_LOSE: ui.TestGame_MainPlayerDie(); break;
        }
    }

    /// <summary>
    /// Accepts a leading sign, so "-50" gives -50, while "1.5" is refused.
    /// </summary>
    static bool Whole(string value, out long number) => long.TryParse(value, CultureInfo.InvariantCulture, out number);
}

/// Shows and hides it.
public sealed class TQBattleTestControlsToggle : Component
{
    public TQBattleTestControls? target;

    public void OnToggle()
    {
        if (target == null) return;
        if (target.IsShowed) target.Hide();
        else target.Show();
    }
}
