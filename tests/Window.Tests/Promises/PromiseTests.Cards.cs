using ZP.Game.Battle.Logic;

namespace WindowTests;

public sealed partial class PromiseTests
{
    const int Levels = 5, Cards = 24, FirstGift = 101, FirstPatient = 1000, Patients = 8;
    const int Gold = 0, Pills = 1;

    void PlayCards()
    {
        for (int id = 1; id <= Cards; id++)
            for (int level = 1; level <= Levels; level++)
            {
                var card = SkillCardLevelDataManager.Instance.FindObject(id, level);
                using var trial = new Trial(simulation, card);
                double[] measured = PlayCard(trial, id);
                Hold(Name(card), Text(card), measured);
                if (card.GetInGameExplain() is { } inBattle && !inBattle.StartsWith("N/A")) Hold($"{Name(card)} in battle", inBattle, measured);
            }
    }

    /// Of the patients, who bring their card without a deck.
    void PlayGifts()
    {
        for (int patient = 0; patient < Patients; patient++)
            for (int level = 1; level <= Levels; level++)
            {
                var card = SkillCardLevelDataManager.Instance.FindObject(FirstGift + patient, level);
                using var trial = new Trial(simulation, character: FirstPatient + patient, level: level);
                Hold(Name(card), Text(card), PlayGift(trial, patient));
            }
    }

    /// They help in shared wards, where each member's badge gives its buffs to all.
    void PlayBadges()
    {
        foreach (var badge in EmblemDataManager.Instance.GetAllObjects())
        {
            if (badge.buffIds is not { Count: > 0 } buffs) continue;
            using var trial = new Trial(simulation);
            foreach (int buff in buffs) trial.Battle.AddBuffEvent(buff, -1, trial.Side.playerID);
            var turret = trial.Rests(Syringe);
            double[] more = [trial.More(trial.Door, BuffType.HP), trial.More(turret, BuffType.ATK), trial.More(trial.Bed, BuffType.GOLD)];
            Hold(badge.name, badge.GetBuffDescription(), [.. more.Where(one => one > 0.01)]);
        }
    }

    /// Won between the rounds of a night call. Some promise no number.
    void PlayOffers()
    {
        foreach (var offer in ChallengeMissionRewardDataManager.Instance.GetAllObjects())
        {
            using var trial = new Trial(simulation);
            var (side, turret) = (trial.Side, trial.Rests(Syringe));
            double seconds = 0;
            side.OverrideResources(0, 0);
            if (offer.missionRewardType == MissionRewardType.CARD_ID) side.cardSystem!.InsertCard(side, offer.missionRewardValue, 1);
            else if (offer.missionRewardType == MissionRewardType.BUFF)
            {
                var row = BuffDataManager.Instance.FindObject(offer.missionRewardValue);
                side.towerManager.AddBuff(-1, TowerBuff.MakeTowerBuff(row), row.isParcent);
                seconds = row.buffTime;
            }
            double[] got = [trial.More(turret, BuffType.ATK), trial.More(turret, BuffType.ATKSPD), trial.More(trial.Bed, BuffType.GOLD), trial.More(trial.Door, BuffType.HP),
                trial.Cheaper(Syringe, BuffType.DISCOUNT_B), side.playerGold, side.playerEnergy, seconds];
            Hold($"offer {offer.Id}", offer.locRewardExplain.GetML(), [.. got.Where(one => one > 0.01)]);
        }
    }

    static string Name(SkillCardLevelData card) => $"{$"SKILL_CARD_{card.id}_NAME".GetML()} {card.level}";

    static string Text(SkillCardLevelData card) => string.Join(' ', card.GetExplain(SkillCardLevelData.ExplainStyle.ONLY_SPEC));

    double[] PlayCard(Trial trial, int id)
    {
        var (side, battle, monster, door) = (trial.Side, trial.Battle, trial.Monster, trial.Door);
        switch (id)
        {
            case 1:
                trial.Strengthen(door);
                var plaster = Use(trial);
                var mended = new List<double>();
                for (long before = door.NowHP; mended.Count < 100 && plaster.RemainTimeSec() > 0; before = door.NowHP)
                {
                    trial.Run(1 / 30.0);
                    if (door.NowHP != before) mended.Add(100.0 * (door.NowHP - before) / door.MaxHP);
                }
                return [mended.Count == 0 ? 0 : mended[0], mended.Count, plaster.SkillData.coolTime];
            case 2:
                var jab = trial.Rests(Syringe);
                double speed = trial.More(jab, BuffType.ATKSPD);
                side.cardSystem!.TriggeredSkillActive(SpecialSkillTrigger.ATTACK, side, monster, 1, true, null);
                trial.Run(0.1);
                return [speed, Math.Round(100 * ((100 + trial.More(jab, BuffType.ATKSPD)) / (100 + speed) - 1), 1)];
            case 3:
                using (var plain = new Trial(simulation)) return [trial.StartGold - plain.StartGold, trial.StartPills - plain.StartPills];
            case 4:
                Free(trial, 1200, count: 1);
                return [trial.Cheaper(Syringe, BuffType.DISCOUNT_B)];
            case 5:
                int bed = trial.Bed.towerTemplate.level;
                for (int i = 0; i < 2; i++) battle.UpgradeTowerImmediatlyEvent(trial.Bed.GetObjectID(), trial.Bed.templateID, false);
                trial.Run(0.1);
                Require(trial.Bed.towerTemplate.level == bed + 1, "one bed upgrade is free");
                return [trial.Cheaper(1109, BuffType.DISCOUNT_U)];
            case 6:
                var mirror = TowerDataManager.Instance.FindObject((int)SpecialTowerType.Mirror);
                Require(side.GetMaxBuildCount(mirror.towerType, mirror.id, mirror.maxbuildcount) == mirror.maxbuildcount + 1, "one more mirror");
                trial.Build(mirror.id);
                double one = trial.Loss(() => trial.Blow(door));
                trial.Build(mirror.id);
                Require(Math.Abs(trial.Loss(() => trial.Blow(door)) - 2 * one) < 0.001, "mirrors add up");
                return [one - 100 * mirror.effectValue];
            case 7: return [Beaten(trial)[Gold]];
            case 8:
                var vein = trial.Rests(Syringe);
                int hits = 0;
                double lost = 0;
                const int times = 60_000;
                for (int i = 0; i < times; i++)
                {
                    monster.NowHP = monster.MaxHP;
                    Finish(side, vein, monster);
                    if (monster.NowHP == monster.MaxHP) continue;
                    hits++;
                    lost = lost == 0 ? 100.0 * (monster.MaxHP - monster.NowHP) / monster.MaxHP : Math.Min(lost, 100.0 * (monster.MaxHP - monster.NowHP) / monster.MaxHP);
                }
                monster.NowHP = monster.MaxHP;
                return [Math.Round(100.0 * hits / times), lost];
            case 9:
                var coil = trial.Rests(1800);
                void Spark() => Shoot(trial, coil);
                return [trial.Chance("AddAbnormalEvent", Spark), trial.Seconds(monster, AbnormalState.Stun, Spark)];
            case 10:
                var mortar = trial.Rests(1819);
                var crowd = Enumerable.Range(0, 8).Select(_ => trial.Call(monster.Location)).ToList();
                long own = monster.NowHP;
                Shoot(trial, mortar);
                trial.Run(0.1);
                var hurt = crowd.Where(other => other.NowHP < other.MaxHP).ToList();
                return [hurt.Count, hurt.Count == 0 ? 0 : 100.0 * (hurt[0].MaxHP - hurt[0].NowHP) / (own - monster.NowHP)];
            case 11:
                var first = trial.Rests(Syringe);
                trial.Build((int)SpecialTowerType.AroundBuffTower);
                double glow = trial.More(first, BuffType.ATK);
                Require(Math.Abs(trial.More(trial.Rests(1200), BuffType.ATK) - glow) < 0.01, "the light reaches what is built later");
                return [glow];
            case 12:
                trial.Build((int)SpecialTowerType.DebuffEnchantTower);
                monster.SetUnitAI(null); // a buff gives it its strength back, and it would break the turret
                var itch = trial.Rests(1200);
                return [trial.Chance("AddUnitBuffEvent", () => side.MyTowerAttackToUnit(monster, itch, out _)),
                    trial.Seconds(() => IsWeak(trial), () => side.MyTowerAttackToUnit(monster, itch, out _))];
            case 13: return [trial.Seconds(monster, AbnormalState.Stun, () => Use(trial)), Uses(trial)];
            case 14:
                battle.UpgradeTowerEvent(door.GetObjectID());
                var (gold, paid) = (side.playerGold, door.stackGold);
                trial.Blow(door, door.MaxHP);
                trial.Run(0.1);
                Require(paid > 0, "the door was paid");
                return [side.playerGold - gold - paid];
            case 15:
                battle.ActiveAddon(door.GetObjectID(), ADDON_TYPE.EM_BELL);
                trial.Run(0.1);
                trial.Strengthen(door);
                long weak = door.NowHP;
                trial.Blow(door, 1);
                trial.Run(0.1);
                return [100.0 * (door.NowHP - weak) / door.MaxHP];
            case 16:
                var trap = trial.Build(1700);
                double slow = trial.Seconds(monster, AbnormalState.Sticky, () => trial.Blow(trap));
                Require(!IsWeak(trial), "only the door makes them weak");
                trial.Blow(door, 1);
                double more = 100 * (1 / Strength(trial) - 1);
                return [more, trial.Seconds(() => IsWeak(trial), () => trial.Blow(door, 1)), slow];
            case 17:
                trial.Build((int)SpecialTowerType.CommandTower);
                return [];
            case 18:
                var arm = trial.Build(1829);
                trial.Call(monster.Location);
                int extra = arm.towerAI is AttackTowerAI ai ? ai.targetCount - 1 : 0;
                trial.Rest(arm);
                Require(trial.Chance("AddAbnormalEvent", () => Finish(side, arm, monster)) == 10, "one hit in ten stuns");
                return [extra, trial.More(arm, BuffType.ATK), trial.Seconds(monster, AbnormalState.Freeze, () => Finish(side, arm, monster))];
            case 19:
                var turret = trial.Rests(Syringe);
                trial.Build(1910);
                double passed = 0;
                for (; passed < 30 && trial.More(turret, BuffType.ATK) < 0.01; passed += 1 / 30.0) trial.Run(1 / 30.0);
                return [Math.Round(passed), trial.More(turret, BuffType.ATK)];
            case 20:
                var hidden = side.towerManager.battleObjects.Values.Single(tower => tower.isSampleTower);
                var syringe = TowerDataManager.Instance.FindObject(1200);
                Require(side.towerManager.CountSameCategoryTowers(syringe.towerType, syringe.id) == 0, "it takes no place");
                Require(side.towerManager.GetSameCategoryTowers(TOWER_CATEGORY.TOTAL_ATTACK_TOWER, false).Count == 0, "no skill can take it");
                return [trial.More(hidden, BuffType.ATK)];
            case 21:
                int level = door.towerTemplate.level;
                double shield = trial.Seconds(door, AbnormalState.Protect, () => Use(trial));
                Require(door.towerTemplate.level == level + 1, "the door is one level up");
                return [shield, Uses(trial)];
            case 22:
                long pills = side.playerEnergy;
                double bill = trial.Loss(() => Use(trial));
                Require(side.playerEnergy > pills, "it earns pills");
                return [bill, Uses(trial)];
            case 23:
                var machine = trial.Build(1300);
                var formula = Use(trial);
                trial.Run(0.1);
                Require(machine.towerTemplate.level == 2, "machines are one level up");
                return [Uses(trial), formula.SkillData.coolTime];
            case 24:
                var song = trial.Rests(Syringe);
                trial.Build((int)SpecialTowerType.GlobalBuffTower);
                return [trial.More(song, BuffType.ATKSPD)];
            default: throw new NotSupportedException($"Nobody plays card {id}");
        }

        void Require(bool holds, string what)
        {
            if (!holds) broken.Add($"Card {id}: it is not so that {what}");
        }
    }

    double[] PlayGift(Trial trial, int patient)
    {
        var (side, monster, door) = (trial.Side, trial.Monster, trial.Door);
        switch (patient)
        {
            case 0: return [trial.More(trial.Bed, BuffType.GOLD)];
            case 1: return [trial.Cheaper(Syringe, BuffType.DISCOUNT_B)];
            case 2: return [Math.Round(100 * (trial.Range(trial.Rests(Syringe)) / 4.2 - 1), 1)];
            case 3: return [trial.More(door, BuffType.HP)];
            case 4:
                var snore = trial.Rests(1200);
                return [trial.Chance("AddAbnormalEvent", () => Finish(side, snore, monster)), trial.Seconds(monster, AbnormalState.Stun, () => Finish(side, snore, monster))];
            case 5:
                double each = Beaten(trial)[Pills];
                long pills = side.playerEnergy;
                side.cardSystem!.TriggeredSkillActive(SpecialSkillTrigger.ALLY_DEAD, side, side.mainPlayerObject, 0, true, null);
                return [each, side.playerEnergy - pills];
            case 6:
                var tea = trial.Rests(1200);
                return [100 - trial.Blow(door), trial.Chance("AddUnitBuffEvent", () => Finish(side, tea, monster))];
            case 7:
                var turret = trial.Rests(Syringe);
                var sold = trial.Rests(1200);
                trial.Battle.RemoveTowerEvent(sold.GetObjectID(), 0);
                trial.Run(0.2);
                if (trial.More(turret, BuffType.ATK) > 0) broken.Add("Unfinished Stay: a sale makes turrets stronger");
                var lost = trial.Rests(1200);
                double all = trial.Loss(() => trial.Blow(lost, lost.MaxHP));
                if (trial.More(turret, BuffType.ATK) < 1) broken.Add("Unfinished Stay: turrets are no stronger");
                return [all];
            default: throw new NotSupportedException($"Nobody plays patient {patient}");
        }
    }

    /// The last step of every hit.
    static void Finish(BattlePlayer side, TowerObject turret, UnitObject monster) =>
        side.cardSystem!.TriggeredSkillActive(SpecialSkillTrigger.ATTACK_FINISHED, side, turret, 0, true, monster);

    /// One shot that hits and is not critical.
    static void Shoot(Trial trial, TowerObject turret)
    {
        var damage = turret.GetDamageSet(trial.Monster.GetObjectID(), null);
        new BulletHitEvent(trial.Battle, new() { damageSet = damage, cardData = turret.towerTemplate.GetLinkedSkillCardData(trial.Side) }, -1, false).Excute();
    }

    static double[] Beaten(Trial trial)
    {
        var weak = trial.Call(trial.Monster.Location);
        (weak.pocketGold, weak.pocketEnergy, weak.NowHP) = (0, 0, 1);
        var turret = trial.Rests(1200);
        var (gold, pills) = (trial.Side.playerGold, trial.Side.playerEnergy);
        trial.Battle.DamageProcess(weak.GetObjectID(), turret.GetObjectID(), trial.Side.playerID, 10, DamageOption.None);
        return [trial.Side.playerGold - gold, trial.Side.playerEnergy - pills];
    }

    /// Free ones are built as often as the card says, and no more.
    void Free(Trial trial, int id, int count)
    {
        var places = trial.Side.OwnedTiles!.Values.Where(node => !node.HasTileOwner).Take(count + 1).ToList();
        foreach (var place in places) trial.Battle.MakeTowerEvent(trial.Side.playerID, id, place.coordinate, true);
        trial.Run(1);
        int built = trial.Side.towerManager.battleObjects.Values.Count(tower => tower.templateID == id);
        if (built != count) broken.Add($"{built} free towers, not {count}");
    }

    static InGameSkill Use(Trial trial)
    {
        var skill = trial.Side.playerSkillHolder!.InGameSkills.Single();
        trial.Battle.UsePlayerSkill(trial.Side.playerID, skill.SkillData);
        trial.Run(1 / 15.0);
        return skill;
    }

    static double Uses(Trial trial) => trial.Side.playerSkillHolder!.InGameSkills.Single().UsableTotalCount;

    static bool IsWeak(Trial trial) => Strength(trial) < 1;

    /// What is left of the monster's attack.
    static float Strength(Trial trial) => trial.Battle.Enemy!.unitManager.unitBuffHolder.AdjustDebuffOnly(trial.Monster.GetObjectID(), BuffType.ATK, 1, true);
}
