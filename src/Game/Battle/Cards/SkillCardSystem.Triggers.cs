/// The effects that moments of the battle fire.
public sealed partial class SkillCardSystem
{
    /// Seconds between the texts of two effects, and of two texts of one effect.
    const float TextGap = 0.2f, SecondTextGap = 0.5f;

    /// Skipped: as if the skill were not there. Stop: nor those after it.
    enum Outcome { Done, Skipped, Stop }

    /// One moment of the battle. The first object is where it happened, the other one whom it concerns.
    readonly record struct Moment(Battle Battle, BattlePlayer Side, BattleObject? At, TowerObject? Tower, long Value, bool IsMaster, BattleObject? On)
    {
        internal int OnId => On?.GetObjectID() ?? -1;
    }

    /// The trigger's object is where it happened, the other one whom it concerns. What only one machine may decide needs the master.
    public void TriggeredSkillActive(SpecialSkillTrigger trigger, BattlePlayer adjustPlayer, BattleObject? triggerObject, long triggeredValue, bool isMasterClient, BattleObject? adjustObject)
    {
        if (!triggeredSkills.TryGetValue(trigger, out var skills) || adjustPlayer.linkedBattle is not { } battle) return;
        var moment = new Moment(battle, adjustPlayer, triggerObject, triggerObject as TowerObject, triggeredValue, isMasterClient, adjustObject);
        float delay = 0;
        // An effect may bring further skills.
        for (int i = 0; i < skills.Count; i++)
        {
            var skill = skills[i];
            if (!Reaches(skill, moment)) continue;
            var outcome = Apply(skill, moment, ref delay);
            if (outcome == Outcome.Stop) return;
            if (outcome == Outcome.Skipped) continue;
            if (battle.Record.Log != null) battle.Record.Tell($"card {skill.trigger} {skill.triggerTarget} {skill.id}");
            if (adjustPlayer == battle.GetMyPlayer() && skill.GetNotice() is { } notice) IBattleUI.Instance?.ShowToastMessage(ToastMessageType.INFO, notice);
            delay += TextGap;
        }
    }

    /// Only towers are chosen by their kind.
    static bool Reaches(SpecialSkillData skill, in Moment moment)
    {
        if (moment.Tower?.towerTemplate is not { } row) return true;
        if ((row.towerType & ~skill.targetTowerCategory) != 0) return false;
        if (skill.targetTowerId == -1) return true;
        return row.originTowerId == skill.targetTowerId
            && (skill.targetTowerCategory != TOWER_CATEGORY.SKILL || moment.Side.towerManager.FindObjectsByTemplateID(skill.targetTowerId).Count > 0);
    }

    static Outcome Apply(SpecialSkillData skill, in Moment moment, ref float delay)
    {
        var (battle, side) = (moment.Battle, moment.Side);
        switch (skill.triggerTarget)
        {
            case SpecialSkillTriggerTarget.ENERGY or SpecialSkillTriggerTarget.GOLD: return Earn(skill, moment, delay);
            case SpecialSkillTriggerTarget.BUFF:
                if (moment.At is { } giver) battle.AddBuffByBuffTower(skill.triggerValue, giver.GetObjectID(), side.playerID, SpecialTowerType.None);
                return Outcome.Done;
            case SpecialSkillTriggerTarget.UNERASABLE_BUFF:
                battle.AddBuffEvent(skill.triggerValue, -1, side.playerID);
                return Outcome.Done;
            case SpecialSkillTriggerTarget.DEBUFF: return Weaken(skill, moment);
            case SpecialSkillTriggerTarget.BUFF_AROUND: return BuffAround(skill, moment);
            case SpecialSkillTriggerTarget.BUFF_ALL: return BuffAll(skill, moment);
            case SpecialSkillTriggerTarget.ADDON_REVIVE or SpecialSkillTriggerTarget.ADDON_EM_BELL: return UseAddOn(skill, moment);
            case SpecialSkillTriggerTarget.ADD_ABNORMAL:
                if (moment.Tower == null) return Outcome.Stop;
                if (moment.Tower.towerTemplate.originTowerId != skill.targetTowerId) return Outcome.Skipped;
                if (moment.IsMaster && Succeeds(skill, battle) && moment.On != null)
                    battle.AddAbnormalState((AbnormalState)skill.triggerValue, -1, moment.OnId, (int)skill.effectValue, false, 0, false);
                return Outcome.Done;
            case SpecialSkillTriggerTarget.DAMAGE_HPRATE:
                if (moment.On?.IsAlive() == true && moment.IsMaster && Succeeds(skill, battle) && moment.At != null) Strike(skill, moment);
                return Outcome.Done;
            case SpecialSkillTriggerTarget.DAMAGE_ALL: return StrikeAll(skill, moment);
            case SpecialSkillTriggerTarget.RECOVER:
                if (moment.IsMaster && moment.On is { } healed)
                    battle.RecoverEvent(moment.OnId, moment.OnId, Math.Max(0, -healed.NowHP) + (long)(skill.effectValue * healed.MaxHP), GameEffectType.NONE);
                return Outcome.Done;
            case SpecialSkillTriggerTarget.PAY_BACK:
                if (moment.Tower is { } paid) PayBack(skill, side, paid, ref delay);
                return Outcome.Done;
            default: return Outcome.Done;
        }
    }

    /// Certain at 1, and never quite impossible.
    static bool Succeeds(SpecialSkillData skill, Battle battle) => battle.randomGenerator.GetRandomPercentage() <= skill.castProbability;
}
