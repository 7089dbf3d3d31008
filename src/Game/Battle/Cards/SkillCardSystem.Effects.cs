/// What single effects do.
public sealed partial class SkillCardSystem
{
    static Outcome Earn(SpecialSkillData skill, in Moment moment, float delay)
    {
        bool isGold = skill.triggerTarget == SpecialSkillTriggerTarget.GOLD;
        var place = moment.On ?? moment.At;
        // In a room all machines must reckon alike, whoever's side it is.
        if (place == null && moment.Side == moment.Battle.MainPlayer) return Outcome.Skipped;
        if (isGold) moment.Side.UpdateGold(skill.triggerValue);
        else moment.Side.UpdateEnergy(skill.triggerValue);
        if (place != null && moment.Side == moment.Battle.GetMyPlayer()) ShowAmount(isGold, skill.triggerValue, place, delay);
        return Outcome.Done;
    }

    /// For monsters: without a chance of its own it is certain, and lies on the side of the monsters.
    static Outcome Weaken(SpecialSkillData skill, in Moment moment)
    {
        if (moment.Tower is not { } tower) return Outcome.Stop;
        if (tower.towerTemplate.originTowerId != skill.targetTowerId) return Outcome.Skipped;
        var battle = moment.Battle;
        if (skill.castProbability == -1)
        {
            var row = BuffDataManager.Instance.FindObject(skill.triggerValue);
            var buff = TowerBuff.MakeTowerBuff(row);
            buff.buffTargetId = moment.OnId;
            battle.Enemy!.unitManager.AddBuff(tower.GetObjectID(), buff, row.isParcent);
        }
        else if (moment.IsMaster && Succeeds(skill, battle)) battle.AddBuffToUnit(skill.triggerValue, -1, moment.OnId, BuffType.MAX, 0, false);
        return Outcome.Done;
    }

    /// The value of the moment is how many tiles the tower reaches.
    static Outcome BuffAround(SpecialSkillData skill, in Moment moment)
    {
        if (moment.Tower is not { } tower || moment.On is not TowerObject other) return Outcome.Skipped;
        var battle = moment.Battle;
        if (battle.battleMap!.Calculator!.GetDistance(tower.Location, other.Location) > moment.Value * moment.Value) return Outcome.Skipped;
        if ((other.towerTemplate.towerType & ~BuffDataManager.Instance.FindObject(skill.triggerValue).buffTarget) != 0) return Outcome.Skipped;
        var (id, otherId) = (tower.GetObjectID(), other.GetObjectID());
        battle.AddBuffByBuffTowerToTargetTower(skill.triggerValue, id, otherId, SpecialTowerType.AroundBuffTower);
        BattleEffectManager.Instance?.ShowEffect(GameEffectType.TOWER_ATK_BUFF, other.Object.WorldPosition)?.SetLinkObject(battle, id, otherId);
        return Outcome.Done;
    }

    static Outcome BuffAll(SpecialSkillData skill, in Moment moment)
    {
        if (moment.Tower is not { } tower || tower.templateID != skill.targetTowerId) return Outcome.Skipped;
        foreach (var side in moment.Battle.Players.Values)
            if (!moment.Battle.IsBot(side.playerID))
                moment.Battle.AddBuffByBuffTower(skill.triggerValue, tower.GetObjectID(), side.playerID, SpecialTowerType.None);
        return Outcome.Done;
    }

    /// One add-on brings a lost tower back, the other protects one that is nearly lost.
    static Outcome UseAddOn(SpecialSkillData skill, in Moment moment)
    {
        if (moment.Tower is not { } tower) return Outcome.Done;
        bool revives = skill.triggerTarget == SpecialSkillTriggerTarget.ADDON_REVIVE;
        var addOn = revives ? ADDON_TYPE.REVIVE : ADDON_TYPE.EM_BELL;
        if (!moment.IsMaster || tower.IsAlive() == revives || tower.addonSystem?.IsActivatedAddon(addOn) != ADDON_STATE.ACTIVATE) return Outcome.Skipped;
        if (!revives && (tower.abnormalStateHolder?.HasAbnormalState(AbnormalState.Protect) == true || tower.HPRate > skill.castProbability)) return Outcome.Skipped;
        moment.Battle.DeactiveAddon(tower.GetObjectID(), skill.id);
        return Outcome.Done;
    }

    /// A part of the target's full health. All of it kills, whatever protects him.
    static void Strike(SpecialSkillData skill, in Moment moment)
    {
        var (from, target) = (moment.At!, moment.On!);
        var damage = new DamageSet(from.GetObjectID(), target.GetObjectID(), from.ownedPlayerID, (long)(skill.effectValue * target.MaxHP), 1, 0, 0, false, false);
        moment.Battle.DamageEvent(damage, 0, skill.effectValue >= 1 ? DamageOption.InstantKill : DamageOption.None, true);
    }

    static Outcome StrikeAll(SpecialSkillData skill, in Moment moment)
    {
        if (!moment.IsMaster) return Outcome.Stop;
        if (moment.At is not { } from) return Outcome.Done;
        var targets = new List<BattleObject>();
        foreach (var monster in moment.Battle.Enemy!.unitManager.battleObjects.Values)
            if (monster.IsAlive()) targets.Add(monster);
        moment.Battle.MaxHpPerDamagesEvent(skill.effectValue, from.GetObjectID(), from.ownedPlayerID, targets);
        return Outcome.Done;
    }

    /// What the tower cost, some times over.
    static void PayBack(SpecialSkillData skill, BattlePlayer side, TowerObject tower, ref float delay)
    {
        long gold = tower.stackGold * skill.triggerValue, energy = tower.stackEnergy * skill.triggerValue;
        if (gold == 0 && energy == 0) return;
        side.UpdateGold(gold);
        side.UpdateEnergy(energy);
        if (gold >= 1)
        {
            ShowAmount(true, gold, tower, delay);
            delay += SecondTextGap;
        }
        if (energy >= 1) ShowAmount(false, energy, tower, delay);
    }

    static void ShowAmount(bool isGold, long amount, BattleObject at, float delay) => BattleEffectManager.Instance?.ReserveTextEffect(
        isGold ? GameEffectType.EARN_GOLD : GameEffectType.EARN_TABLET, at.Object.WorldPosition + new Vector3(0, 0.5f, 0), delay, $"+{amount}");
}
