/// What happens when something dies, and when a monster acts.
public partial class Battle
{
    /// The target's side answers a monster's skill.
    public virtual void UseUnitSkillProcess(SkillType skillType, int targetId, int userId)
    {
        if (FindObject(targetId) is { } target && FindObject(userId) is { } user) GetPlayer(target.ownedPlayerID)?.EnemyUnitUseSkillProcess(user);
    }

    public virtual void EnemySetTargetProcess(int enemyId, int targetId)
    {
        if (FindObject(targetId) is { } target) BaseBattleHandler.Instance?.ShowTargetUIEffect(target.ownedPlayerID);
    }

    public virtual void RunProcess(int enemyId, int lastTargetPlayerId)
    {
        if (GetPlayer(lastTargetPlayerId) is not { } side) return;
        side.EnemyRunProcess(FindObject(enemyId));
        if (side == GetMyPlayer()) BaseBattleHandler.Instance?.PlayHeartBeatSound(false);
    }

    public virtual void DieProcess(int objectId)
    {
        if (FindObject(objectId) is not { DieProcessDone: false } dying) return;
        int owner = dying.ownedPlayerID;
        bool dies = owner == MainPlayerID ? LosesOwn(dying) : owner == enemyPlayerID || owner == neutralPlayerID || AllyLoses(dying);
        if (!dies) return;
        if (owner == neutralPlayerID) SetDirectionNode(dying.Location);
        if (owner == enemyPlayerID && dying is UnitObject monster) BeatMonster(monster);
        if (dying is UnitObject unit) BaseBattleHandler.Instance?.DrawPortraitStateDead(owner, objectId, unit.templateID);
        dying.Die();
    }

    /// False for a door that a card saved.
    bool LosesOwn(BattleObject dying)
    {
        if (dying is not TowerObject tower)
        {
            SetDirectionNode(dying.Location);
            SetPlayerUnitTransform(null);
            return true;
        }
        MainPlayer!.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.BREAK_OBJECT, MainPlayer, tower, 0, true, null);
        if (tower.towerTemplate.towerType != TOWER_CATEGORY.DOOR)
        {
            SetPlayerTile(tower.Location);
            return true;
        }
        if (tower.IsAlive()) return false;
        InvokeToastMessage(ToastMessageType.WARNING_RED, "DOOR_FELL".GetML());
        return MainPlayer.campaignRecord.isDoorBroken = true;
    }

    /// False for what has recovered since.
    bool AllyLoses(BattleObject dying)
    {
        if (dying is not UnitObject) return !dying.IsAlive();
        InvokeToastMessage(ToastMessageType.WARNING_RED, "DIE_OTHER_PLAYER".GetML());
        var side = GetPlayer(dying.ownedPlayerID);
        side?.linkedBedObject?.animator?.Die(null);
        side?.DieMainPlayerObject();
        if (MainPlayer!.mainPlayerObject is { } own && own.IsAlive())
            MainPlayer.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.ALLY_DEAD, MainPlayer, own, 0, true, null);
        return true;
    }

    /// It dies, whatever its last skill does.
    void BeatMonster(UnitObject monster)
    {
        try
        {
            monster.unitAI?.UnitSkillHolder?.ActivateSkill(UnitState.Die, monster);
            MainPlayer!.campaignRecord.bossKillCount++;
            SetDirectionNode(monster.Location);
            (lastBossObject, lastDieEnemyUnitTemplateId) = (monster, monster.templateID);
        }
        catch (Exception error)
        {
            Survive(monster, error);
            Report(error);
        }
    }
}
