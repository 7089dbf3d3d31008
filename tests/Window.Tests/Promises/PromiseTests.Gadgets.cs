using ZP.Game.Battle.Logic.BoardMap;

namespace WindowTests;

public sealed partial class PromiseTests
{
    const int Syringe = 1209, Coil = 1809;

    /// What a map places, and what cards promise instead.
    static readonly TOWER_CATEGORY[] places = [TOWER_CATEGORY.NONE, TOWER_CATEGORY.SPAWNER, TOWER_CATEGORY.SHELTER];

    void PlayGadgets()
    {
        foreach (var row in TowerDataManager.Instance.GetAllObjects())
        {
            if (places.Contains(row.towerType) || row.displayCardDetail == TowerData.DisplayCardDetail.O || row.level == 0) continue;
            using var trial = new Trial(simulation);
            var made = trial.Build(row.id);
            Hold(row.name, row.GetExplain(trial.Side, made.GetObjectID()), Play(trial, made));
        }
        using var door = new Trial(simulation);
        PlayAddOns(door);
    }

    static double[] Play(Trial trial, TowerObject made) => made.towerTemplate.towerType switch
    {
        TOWER_CATEGORY.DOOR or TOWER_CATEGORY.GENERATOR => [made.MaxHP],
        TOWER_CATEGORY.BED or TOWER_CATEGORY.PRODUCE => [trial.Payment().Gold],
        TOWER_CATEGORY.PHARMACY => [trial.Payment().Pills],
        TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.SPECIAL_ATTACK => [trial.Hit(made), Math.Round(trial.Range(made), 2)],
        TOWER_CATEGORY.BARRICATE when made.SPTowerType == SpecialTowerType.SpawnedObstacle => [made.MaxHP],
        TOWER_CATEGORY.BARRICATE => [trial.Loss(() => trial.Blow(made)), made.MaxHP],
        TOWER_CATEGORY.SAFE_BOX => [Kept(trial), .. Interest(trial)],
        TOWER_CATEGORY.AIR_CLEANER => [Poisoned(trial)],
        TOWER_CATEGORY.IV_ACCELERATOR => Copies(trial, 1402),
        TOWER_CATEGORY.PHARMACY_ACCELERATOR => Copies(trial, 1302),
        TOWER_CATEGORY.STEROID => [0], // without its card it does nothing
        _ => PlaySpecial(trial, made)
    };

    static double[] PlaySpecial(Trial trial, TowerObject made)
    {
        var (side, monster) = (trial.Side, trial.Monster);
        switch (made.SPTowerType)
        {
            case SpecialTowerType.ToolKit:
                trial.Strengthen(trial.Door);
                long before = trial.Door.NowHP;
                for (int i = 0; i < 60 && trial.Door.NowHP == before; i++) trial.Run(1 / 30.0);
                return [100.0 * (trial.Door.NowHP - before) / trial.Door.MaxHP];
            case SpecialTowerType.Flask: return Drawn(AbnormalState.Stun, () => side.EnemyUnitUseSkillProcess(monster));
            case SpecialTowerType.Bandage: return Drawn(AbnormalState.Stun, () => side.EnemyRunProcess(monster));
            case SpecialTowerType.Transformer: return Drawn(AbnormalState.Bind, () => side.DamageToTowerEvent(trial.Door, monster, 1));
            case SpecialTowerType.Protector: return [100 - trial.Blow(trial.Door)];
            case SpecialTowerType.Mirror: return [trial.Loss(() => trial.Blow(trial.Door))];
            case SpecialTowerType.Cooler: return [trial.More(trial.Door, BuffType.HP)];
            case SpecialTowerType.EyeModel: return [100 * (trial.Range(trial.Build(Syringe)) / 4.2 - 1)];
            case SpecialTowerType.BloodSample: return [trial.More(trial.Build(Syringe), BuffType.ATKSPD)];
            case SpecialTowerType.Computer: return [trial.More(trial.Build(Coil), BuffType.ATKSPD)];
            case SpecialTowerType.ATM: return [Shot(trial).Gold];
            case SpecialTowerType.PrescriptionDispenser: return [Shot(trial).Pills];
            case SpecialTowerType.DoctorSkillImmune:
                int kept = 0;
                while (made.towerAI!.EnemyUnitUseSkill(monster)) kept++;
                return [kept];
            case SpecialTowerType.Sterilizer:
                float delay = monster.enemyUnitAI!.GetActionDelay(1);
                trial.Blow(trial.Door);
                trial.Run(0.2);
                return [100 * (monster.enemyUnitAI.GetActionDelay(1) / delay - 1)];
            case SpecialTowerType.Skull:
                var turret = trial.Rests(Syringe);
                trial.Rest(monster); // or it would flee
                for (int left = 100; left > 0; left--)
                {
                    monster.NowHP = monster.MaxHP * left / 100;
                    if (trial.Loss(() => side.MyTowerAttackToUnit(monster, turret, out _)) is > 0 and var lost) return [left, lost];
                }
                return [];
            default: return [];
        }

        double[] Drawn(AbnormalState state, Action what) => [trial.Chance("AddAbnormalEvent", what), trial.Seconds(monster, state, what)];
    }

    /// What one shot of a turret pays, for each of its levels.
    static (double Gold, double Pills) Shot(Trial trial)
    {
        var turret = trial.Rests(Syringe);
        var (gold, pills) = (trial.Side.playerGold, trial.Side.playerEnergy);
        trial.Side.WhenMakeBullet(turret);
        return ((trial.Side.playerGold - gold) / (double)turret.towerTemplate.level, (trial.Side.playerEnergy - pills) / (double)turret.towerTemplate.level);
    }

    /// A thief who takes nearly all leaves that.
    static double Kept(Trial trial)
    {
        trial.Battle.StealGoldEvent(trial.Monster.GetObjectID(), trial.Bed.GetObjectID(), 0.999999f);
        return trial.Side.playerGold;
    }

    /// How much, and after how many seconds.
    static double[] Interest(Trial trial)
    {
        trial.Payment();
        float since = trial.Battle.GetFloatPassedTime();
        return [trial.Payment().Gold, Math.Round(trial.Battle.GetFloatPassedTime() - since)];
    }

    static double Poisoned(Trial trial)
    {
        trial.Monster.SetLocation(trial.Side.OwnedTiles!.Keys.First());
        return trial.Loss(() => { }, within: 1.02);
    }

    /// It makes as much as the best one, and says no number.
    static double[] Copies(Trial trial, int machine)
    {
        trial.Run(1.5); // alone it has nothing to copy
        var best = trial.Rests(machine);
        var row = best.towerTemplate.towerStats;
        Assert.Equal(((long)row.resgold, (long)row.resenergy), trial.Payment());
        return [];
    }

    void PlayAddOns(Trial trial)
    {
        var door = trial.Door;
        foreach (var type in new[] { ADDON_TYPE.EM_BELL, ADDON_TYPE.REVIVE }) trial.Battle.ActiveAddon(door.GetObjectID(), type);
        trial.Run(0.1);
        string Text(ADDON_TYPE type) => TowerAddonDataManager.Instance.FindObject(TOWER_CATEGORY.DOOR, type, 0).locExplain.GetML();
        Hold("Call Bell", Text(ADDON_TYPE.EM_BELL), trial.Seconds(door, AbnormalState.Protect, () => trial.Blow(door, door.MaxHP * 4 / 5)));
        Hold("Spare Hinges", Text(ADDON_TYPE.REVIVE));
        int level = door.towerTemplate.level;
        trial.Blow(door, door.MaxHP);
        trial.Run(0.5);
        if (!door.IsAlive() || door.towerTemplate.level != level + 1) broken.Add($"Spare Hinges: level {level} came back as {door.towerTemplate.level}, {door.NowHP}");
    }
}
