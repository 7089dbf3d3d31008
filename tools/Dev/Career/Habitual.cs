/*
 * Turns the steps of a Habit into purchases in the battle, and uses skills when they fit. Order
 * mends the door first, then makes up for steps that lacked pills, then goes on through the habit;
 * a purchase that reports Yes ends the call. Buy, BuildOne and Fix answer with Done, which decides
 * whether a step is finished, waited for or passed over. The position and the postponed steps last
 * from one call to the next, so an instance belongs to one battle.
 */
using ZP.Game.Battle.Logic;

namespace Dev;

/// Plays by a habit, at a person's pace, and uses the skills of his cards.
sealed class Habitual(Habit habit, int leaves = 0) : Plan
{
    /// <summary>
    /// NotYet keeps a step for another call; Never drops it, as waiting would not help.
    /// </summary>
    enum Done { Yes, NotYet, Never }

    /// Steps for which gold was there but no pills. They are made up for as soon as there are some.
    readonly List<int> later = [];

    /// <summary>
    /// The next step to buy. Past the last one it returns to the habit's Loop: with 18 steps and
    /// Loop 12, 17 is followed by 12.
    /// </summary>
    int at;
    /// <summary>
    /// Tells why a step got NotYet: true for pills, false for anything else. Pills sets it, and the
    /// loops in Order clear it before each step.
    /// </summary>
    bool lacksPills;

    protected override bool LooksAhead => true;

    protected override double Pace => 2;

    protected override int Leaves => leaves;

    protected override int KeepsOff => habit.KeepsOff;

    protected override bool SetsTraps => habit.Steps.Contains(Habit.Trap);

    protected override void Order()
    {
        UseSkills();
        // Mending is buying the next door level. If that can't be had now, the other steps still
        // get their turn.
        if (Me.linkedDoorObject.MinBy(static door => door.HPRate) is { } door && door.HPRate < habit.DoorAt && Buy(Habit.Door) == Done.Yes) return;
        for (int i = 0; i < later.Count; i++)
        {
            lacksPills = false;
            var made = Buy(later[i]);
            if (made == Done.NotYet && lacksPills) continue;
            // Gold is missing for a postponed step, so nothing else is bought that would use up
            // the savings.
            if (made == Done.NotYet) return;
            later.RemoveAt(i--);
            if (made == Done.Yes) return;
        }
        // One round at most, or a habit whose steps all answer Never would keep this loop running
        // for good.
        for (int tries = 0; tries < habit.Steps.Length; tries++)
        {
            if (at >= habit.Steps.Length) at = habit.Loop;
            lacksPills = false;
            int step = habit.Steps[at];
            var made = Buy(step);
            // Without gold the position stays, and he saves for this step. Without pills the step
            // is noted once in the list and the position moves on, so that the gold doesn't lie
            // idle.
            if (made == Done.NotYet && !lacksPills) return;
            if (made == Done.NotYet && !later.Contains(step)) later.Add(step);
            at++;
            if (made == Done.Yes) return;
        }
        // Nothing of it can be had any more.
        if (Buy(Habit.Bed) == Done.Never) Buy(Habit.Door);
    }

    Done Buy(int step)
    {
        // Has to come before the next test, since the add-ons 2 and 3 are greater than Door and
        // would be built as towers.
        if (step is Habit.Bell or Habit.Hinges) return Fix(step == Habit.Bell ? ADDON_TYPE.EM_BELL : ADDON_TYPE.REVIVE);
        if (step > Habit.Door) return BuildOne(step);
        var tower = step switch
        {
            Habit.Bed => Me.linkedBedObject,
            Habit.Door => Me.linkedDoorObject.MinBy(static door => door.HPRate),
            _ => Me.towerManager.battleObjects.Values.Where(one => one.towerTemplate.originTowerId == -step).MinBy(static one => one.towerTemplate.level)
        };
        if (tower == null || Next(tower) is not { } next) return Done.Never;
        // A missing tower that the next level requires is answered with a better bed. Even when
        // that is bought the result is NotYet, because the step itself is still open.
        if (next.reqTowerId != -1 && !Me.towerManager.HaveTower(next.reqTowerId)) return Buy(Habit.Bed) == Done.Never ? Done.Never : Done.NotYet;
        if (Me.cardSystem!.CansUpgradeFreeTower(next.towerType))
        {
            Battle.UpgradeTowerImmediatlyEvent(tower.GetObjectID(), tower.templateID, false);
            return Done.Yes;
        }
        return Pills(Me.GetPrice(next, BuffType.DISCOUNT_U).energy) ?? (Upgrade(tower) ? Done.Yes : Done.NotYet);
    }

    Done BuildOne(int id)
    {
        var row = TowerDataManager.Instance.FindObject(id);
        if (row.linkedSkillCardId > 0 && !Me.cardSystem!.HasSkill(row.linkedSkillCardId)) return Done.Never;
        if (Me.IsMaxTowerBuilt(row, Me.GetMaxBuildCount(row.towerType, row.id, row.maxbuildcount))) return Done.Never;
        // A free tower goes next to the first door, or to the bed when there is none. Without an
        // empty node the paid way below is tried.
        if (Me.cardSystem!.CanBuildFreeTower(id) && Me.GetNearestEmptyNode((Me.linkedDoorObject.FirstOrDefault() ?? Me.linkedBedObject)!.Location) is { } free)
        {
            Battle.MakeTowerEvent(Me.playerID, id, free.coordinate, true);
            return Done.Yes;
        }
        var (gold, energy) = Me.GetPrice(row, BuffType.DISCOUNT_B);
        if (Pills(energy) is { } wait) return wait;
        if (Me.playerGold < gold) return Done.NotYet;
        // Otherwise no place is left.
        return Build(id) ? Done.Yes : Done.Never;
    }

    /// To the door. One that was used up can be had again, for more.
    Done Fix(ADDON_TYPE type)
    {
        if (Me.linkedDoorObject.FirstOrDefault() is not { addonSystem: { } system } door || system.IsActivatedAddon(type) != ADDON_STATE.DEACTIVATE) return Done.Never;
        var row = TowerAddonDataManager.Instance.FindObject(TOWER_CATEGORY.DOOR, type, system.GetActivateTime(type));
        if (Pills(row.fixCostEnergy) is { } wait) return wait;
        if (Me.playerGold < row.fixCostGold) return Done.NotYet;
        Battle.ActiveAddon(door.GetObjectID(), type);
        return Done.Yes;
    }

    /// None when there are enough. Whoever makes none builds a machine first.
    Done? Pills(long energy)
    {
        if (energy <= Me.playerEnergy) return null;
        // Even a machine just built gives NotYet, with lacksPills untouched, so the step that
        // asked is tried again.
        if (!Mine(TOWER_CATEGORY.PHARMACY).Any()) return BuildOne(PillMachine) == Done.Never ? Done.Never : Done.NotYet;
        lacksPills = true;
        return Done.NotYet;
    }

    /// Those for doors when one suffers, those against monsters when it suffers from them, the rest at once.
    void UseSkills()
    {
        if (Battle.battleProcess != BattleProcess.MainProcess || Me.playerSkillHolder is not { } holder) return;
        // Without a door the value is 1, as if it were whole: Min would throw on an empty list,
        // and no door skill is wanted.
        float door = Me.linkedDoorObject.Count == 0 ? 1 : Me.linkedDoorObject.Min(static door => door.HPRate);
        foreach (var skill in holder.InGameSkills)
        {
            // At a door rate of 0.45 both Repair and Impulse are due, but Salvation is not.
            // Several skills can be used in one call.
            bool now = skill.RemainTimeSec() == 0 && skill.playerSkillType switch
            {
                InGameSkillType.Repair => door < 0.7f,
                InGameSkillType.Salvation => door < 0.25f,
                InGameSkillType.Impulse => door < 0.5f,
                InGameSkillType.Impact => door < 0.5f && Battle.Enemy!.unitManager.battleObjects.Count > 0,
                _ => Mine(TOWER_CATEGORY.PHARMACY).Any()
            };
            if (now) Battle.UsePlayerSkill(Me.playerID, skill.SkillData);
        }
    }
}
