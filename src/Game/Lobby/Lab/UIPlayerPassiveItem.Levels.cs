/*
 * Turns presses on the button into levels, and writes the tube's texts. A hold runs OnReady,
 * OnStarted, OnTick and OnStopped through the long-touch delegator, and a short press runs the
 * last three itself. Levels and payment change locally at once; the events tell listeners, and the
 * tube keeps the costs for a later commit or rollback.
 */
using ZP.Game.Common;

/// What it says, and how its level rises.
public sealed partial class UIPlayerPassiveItem
{
    /// A short press: one level.
    public void OnUpgrade()
    {
        if (data is not { lockedUpgrade: false } tube) return;
        if (tube.isMaxLevel)
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "CHARACTER_LEVEL_UP_COMMENT2".GetML());
            return;
        }
        // OnStarted must come first, since OnStopped compares with the level it notes. If OnTick
        // cannot pay, the level is unchanged and onLevelUp stays silent.
        OnStarted();
        OnTick(0);
        OnStopped();
    }

    public void OnReady() => onLevelUpTickReady.Raise();

    public void OnStarted()
    {
        if (data is not { lockedUpgrade: false } tube) return;
        _originalLv = tube.level;
        onLevelUpTickStarted.Raise();
    }

    /// True: no further.
    public bool OnTick(int tick)
    {
        if (data is not { lockedUpgrade: false, isMaxLevel: false } tube || App.Only<TQRootV2>()?.player is not { } player) return true;
        // The price belongs to the present level, so it is read before NextLevel. It is stored
        // only once paid, because Rollback refunds whatever is in the list.
        var cost = tube.GetUpgradeCost();
        if (!player.UseCost(cost)) return true;
        tube.cachedUsedCosts.Add(cost);
        tube.NextLevel();
        DrawInfos();
        onLevelUpTick.Raise();
        SoundManager.Instance?.PlayUIEffect(UIEffectType.PRODUCE_IV_COIN);
        return false;
    }

    public void OnStopped()
    {
        // One event for a whole press: held from level 4 to 9, it reports 9 once.
        if (data is { } tube && tube.level > _originalLv) onLevelUp.Raise(tube.statId, tube.level);
    }

    void DrawInfos()
    {
        var tube = data!;
        tube.UnmarkChangedInfo();
        txtName.Value = txtNameShadow.Value = tube.valueName;
        txtStatCurrent.Value = $"{Percent(tube.statValue)}{tube.valueUnit}";
        txtLv.Value = (tube.isMaxLevel ? "CHARACTER_LEVEL_MAX" : "CHARACTER_LEVEL").GetML($"{tube.level}");
        txtStatNext.Object.Active = !tube.isMaxLevel;
        if (tube.isMaxLevel) btnUpgrade.Draw(TQCost.Empty, static _ => "COM131".GetML());
        else
        {
            txtStatNext.Value = $"{Percent(tube.nextStatValue)}{tube.valueUnit}";
            btnUpgrade.Draw(tube.GetUpgradeCost());
        }
        // Only a price in PassiveStatPoint earns the badge. It depends on the balance, so other
        // tubes must redraw after a purchase, for which OnLevelUp in the lab marks them.
        bool canGrow = !tube.isMaxLevel && tube.GetUpgradeCost() is { type: TQCostType.PassiveStatPoint } cost && App.Only<TQRootV2>()?.player.HasCost(cost) == true;
        if (canGrow) badgeLevelUp.SetValue(TQBadgeType.PLAYER_PASSIVE_LEVEL_UP, tube.statId);
        badgeLevelUp.active = canGrow;
        tutorialMarker.value = canGrow ? tube.statId : -1;
    }
}
