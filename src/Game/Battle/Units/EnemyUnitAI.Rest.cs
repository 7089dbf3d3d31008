/// A monster goes home to nap, and changes its form.
public partial class EnemyUnitAI
{
    /// Part of its health that it gets back in each second of sleep.
    const float NapRate = 0.2f;

    /// A step on the way home.
    public virtual void ReturnProcess()
    {
        if (searchEnemy || unitState != UnitState.Move || pathFindResult is not { } path)
        {
            searchEnemy = false;
            SetTarget();
            return;
        }
        if (targetObject is { } home && (path.GetNowNode()!.coordinate.Equals(home.Location) || path.GetNextNode()!.coordinate.Equals(home.Location)))
        {
            FallAsleep();
            return;
        }
        int inTheWay = GetActionTarget();
        var found = battle.FindObject(inTheWay);
        if (inTheWay == -1 || found != null && battle.IsBot(found.ownedPlayerID)) unitState = UnitState.Move;
        else if (found is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.DOOR }) GoElsewhere();
        else if (found is TowerObject) unitState = UnitState.Action;
    }

    public override void Sleep(float time)
    {
        if (passedTime >= actionDelay)
        {
            UnitSkillHolder!.ActivateSkill(UnitState.Sleep, Unit);
            UpdateState();
            passedTime = 0;
            return;
        }
        if (passedTime == 0)
        {
            actionDelay = 1;
            battle.Seat.Nap(Unit, NapRate);
            Unit.SetAnimationState(unitState);
        }
        passedTime += time;
    }

    /// Begins to change where it is time for it. Everything else waits then.
    public bool CanChange()
    {
        if (changeData is not { } change) return false;
        bool isTime = change.changeTrigger switch
        {
            CHARACTER_CHANGE_TRIGGER.HP_LESS => Unit.HPRate < change.changeTriggerValue / 100,
            CHARACTER_CHANGE_TRIGGER.HP_OVER => Unit.HPRate > change.changeTriggerValue / 100,
            CHARACTER_CHANGE_TRIGGER.PASSED_TIME => change.changeTriggerValue <= battle.GetPassedTime(),
            CHARACTER_CHANGE_TRIGGER.REMAIN_TIME => battle.GetReaminTime() is var left && change.changeTriggerValue < left && left <= change.changeTriggerValue2,
            _ => false
        };
        if (isTime) Unit.SetAnimationState(UnitState.Change, Change);
        return isTime;
    }

    /// It has its new form.
    public void ChangeDone()
    {
        characterData = Unit.unitTemplate;
        UnitSkillHolder?.Dispose();
        UnitSkillHolder = new(battle, Unit, characterData.GetActiveSkillDatas());
        changeData = ChangeOf(characterData);
        updateRunHP = Unit.NowHP <= enemyRunHp * Unit.MaxHP;
        if (!updateRunHP) enemyRunHp = battle.EnemyRunHPRate(characterData);
        holdUpdate = false;
        if (unitState == UnitState.Move && pathFindResult == null) unitState = UnitState.Wait;
    }

    /// At home.
    protected virtual void FallAsleep() => (unitState, pathFindResult, passedTime) = (UnitState.Sleep, null, 0);

    /// What changes with the night does not wait for its next decision.
    protected bool ChangesByClock() => changeData?.changeTrigger == CHARACTER_CHANGE_TRIGGER.REMAIN_TIME && (holdUpdate = CanChange());

    static CharacterChangeData? ChangeOf(CharacterData character)
    {
        var changes = CharacterChangeDataManager.Instance;
        return changes.ContainsObject(character.id) ? changes.FindObject(character.id) : null;
    }

    /// Not any more where it was beaten meanwhile: its new form would never end.
    void Change()
    {
        if (unitObject is { } unit && unit.IsAlive()) battle.Seat.Change(unit);
    }

    /// A door is shut before it.
    void GoElsewhere()
    {
        pathFindResult = null;
        if (NearestHome(out bool isShort) is not { } home)
        {
            unitState = UnitState.Wait;
            return;
        }
        targetObject = home;
        AskForPath(isShort);
    }
}
