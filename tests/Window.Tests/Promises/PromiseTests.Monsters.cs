using ZP.Game.Battle.Logic;

namespace WindowTests;

public sealed partial class PromiseTests
{
    const int FirstSyringe = 1200;

    /// Each skill as a monster uses it, against a room with four turrets.
    void PlayMonsters()
    {
        foreach (var skill in EnemyActiveSkillDataManager.Instance.GetAllObjects())
        {
            if (skill.locSkillExp is "" or "N/A") continue;
            using var trial = new Trial(simulation);
            Hold($"{skill.locSkillName.GetML()} {skill.id}", skill.locSkillExp.GetML(), PlaySkill(trial, skill));
        }
    }

    /// The warning of a skill comes with every monster that has it, so it names nobody else.
    void HearWarnings()
    {
        var monsters = CharacterDataManager.Instance.GetAllObjects().FindAll(static one => one.enemyAiType != EnemyAIType.NONE);
        foreach (var monster in monsters)
            foreach (var skill in monster.GetActiveSkillDatas())
            {
                string warning = UnitSkill.GetToastMessage(skill.skillType, monster.enemyAiType), own = monster.locName.GetML();
                if (monsters.Find(other => !own.Contains(other.locName.GetML()) && warning.Contains(other.locName.GetML())) is { } other)
                    broken.Add($"{own} is taken for {other.locName.GetML()}: \"{warning}\"");
            }
    }

    static double[] PlaySkill(Trial trial, EnemyActiveSkillData row)
    {
        const int tries = 12;
        var (battle, side, monster, door) = (trial.Battle, trial.Side, trial.Monster, trial.Door);
        var skills = new UnitSkillHolder(battle, monster, [row]);
        var buffs = battle.Enemy!.unitManager.unitBuffHolder;
        int id = monster.GetObjectID();
        trial.Rest(monster);
        switch (row.skillType)
        {
            case SkillType.Madness:
                double lasts = trial.Seconds(() => More() > 0.01, () => Use(monster));
                Use(monster);
                trial.Run(0.1);
                return lasts < row.coolTime ? [More(), lasts] : [More()]; // else it never ends
            case SkillType.Smite:
                monster.objectStats = monster.objectStats with { atk = 1000, crirate = 0 };
                trial.Strengthen(door);
                long health = door.NowHP;
                Use(door);
                trial.Run(2);
                return [(health - door.NowHP) / 1000.0];
            case SkillType.Screaming:
                var heard = Turrets();
                int most = 0;
                for (int i = 0; i < tries; i++)
                {
                    Use(door);
                    trial.Run(0.1);
                    most = Math.Max(most, heard.Count(IsStunned));
                    while (heard.Exists(IsStunned)) trial.Run(0.1);
                }
                return [most, trial.Seconds(() => heard.Exists(IsStunned), () => Use(door))];
            case SkillType.ColdWave:
                var near = Turrets()[0];
                int reach = 0;
                for (int far = 1; far <= 6; far++)
                {
                    monster.SetLocation(new(near.Location.x + far, near.Location.y));
                    Use(door);
                    trial.Run(0.1);
                    if (IsStunned(near)) reach = far;
                    while (IsStunned(near)) trial.Run(0.1);
                }
                monster.SetLocation(near.Location);
                return [reach, trial.Seconds(near, AbnormalState.Stun, () => Use(door))];
            case SkillType.Hacking:
                var only = trial.Build(FirstSyringe);
                return [trial.Seconds(only, AbnormalState.Hacked, () => Use(door))];
            case SkillType.MindBlowing:
                var slow = trial.Build(FirstSyringe);
                return [trial.Seconds(() => trial.More(slow, BuffType.ATKSPD) < -1, () => Use(door))];
            case SkillType.Steal:
                long gold = side.playerGold;
                Use(trial.Bed);
                trial.Run(0.1);
                return [100.0 * (gold - side.playerGold) / gold];
            case SkillType.Heal:
                long hurt = monster.NowHP = monster.MaxHP / 2;
                Use(monster);
                trial.Run(0.1);
                return [100.0 * (monster.NowHP - hurt) / monster.MaxHP];
            case SkillType.MetalicSkin:
                return [trial.Seconds(() => buffs.HasBuff(row.buffId), () => Use(monster))];
            default: return [];
        }

        void Use(BattleObject at)
        {
            skills.OnUpdate(row.coolTime);
            skills.ActivateSkill(skills.installedSkills[0].activateTiming, at);
        }

        double More() => 100 * (buffs.AdjustBuff(id, BuffType.ATK, 1, false) - 1);
        List<TowerObject> Turrets() => [.. Enumerable.Range(0, 4).Select(_ => trial.Build(FirstSyringe))];
        static bool IsStunned(TowerObject one) => one.abnormalStateHolder!.HasAbnormalState(AbnormalState.Stun);
    }
}
