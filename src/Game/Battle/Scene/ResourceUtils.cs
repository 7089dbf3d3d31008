/// Makes what stands in a battle, from templates that the tables name. A template that is missing gives none.
public static partial class ResourceUtils
{
    public static SceneObject? Find(string path) => App.Current.Assets.Load<SceneObject>(path);

    public static Battle? GetCampaignPrefab(string prefabName, SceneObject? parent) => Make($"Prefabs/Campaign/{prefabName}", parent)?.Own<Battle>();

    public static SceneObject? GetTowerPrefab(int towerTemplateID, SceneObject? parent) =>
        Make($"Prefabs/Towers/{TowerDataManager.Instance.FindObject(towerTemplateID).towerPrefabName}", parent);

    /// All levels of a tower share one. Its drawing says which it is.
    public static LevelingTowerData? GetTowerDataPrefab(int towerTemplateId, SceneObject? parent) =>
        Make($"Prefabs/Towers/LevelingTowers/{TowerDataManager.Instance.FindObject(towerTemplateId).towerResource.Split(':')[0]}", parent)?.Own<LevelingTowerData>();

    public static SceneObject? GetUnitPrefab(SceneObject? parent) => Make("Prefabs/Units/BasicUnit", parent);

    public static UnitData? GetUnitDataPrefab(int unitTemplateID, SceneObject? parent)
    {
        var row = CharacterDataManager.Instance.FindObject(unitTemplateID);
        var made = Make($"Prefabs/Units/{row.prefabName}", parent)?.Own<UnitData>();
        made?.unitSize = (int)row.charSize;
        return made;
    }

    public static SceneObject? GetBulletPrefab(string bulletName, SceneObject? parent) => Make($"Prefabs/Bullets/{bulletName}", parent);

    /// By the group's row, which every fixed orb has too.
    public static SceneObject? MakeOrbObject(int orbTemplateId, SceneObject? parent) =>
        Make($"Prefabs/Orbs/{OrbGroupDataManager.Instance.FindObject(orbTemplateId).prefabName}", parent);

    /// None for who does nothing.
    public static BaseUnitAI? GetUnitAI(Battle battle, UnitObject unit, bool isPlayerCharacter, bool isAllyAI)
    {
        if (isPlayerCharacter) return new MainPlayerUnitControlAI(battle, unit);
        if (isAllyAI) return new BedFindUnitAI(battle, unit);
        if (battle is MissionBattle) return new ChallengeEnemyUnitAI(battle, unit, true);
        if (IBattleRoom.Instance.selectedCampaignData is { } stage && (stage.playType & PlayType.ENEMY_RUN) != 0) return new EnemyUnitRunAI(battle, unit);
        return unit.unitTemplate.enemyAiType switch
        {
            EnemyAIType.HIT_AND_RUN => new EnemyUnitAI_HItAndRun(battle, unit),
            EnemyAIType.NORMAL => new EnemyUnitAI(battle, unit),
            _ => null
        };
    }

    /// 0 for types that no tower has.
    public static float GetStat(BuffType type, Stats stats) => type switch
    {
        BuffType.ATK => stats.atk,
        BuffType.HP => stats.hp,
        BuffType.MOV => stats.mov,
        BuffType.ATKSPD => stats.atkspd,
        BuffType.ATKRANGE => stats.atkrange,
        BuffType.CRIRATE => stats.crirate,
        BuffType.CRIDMG => stats.cridmg,
        BuffType.GOLD => stats.resgold,
        BuffType.ENERGY => stats.resenergy,
        _ => 0
    };

    static SceneObject? Make(string path, SceneObject? parent)
    {
        var made = Find(path)?.Clone(parent);
        made?.Active = true;
        return made;
    }
}
