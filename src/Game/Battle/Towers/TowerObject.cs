/// Everything that is built, and what stands in a ward from the beginning: doors, beds, turrets, gadgets.
public partial class TowerObject : BattleObject
{
    /// What the template brings along. All of the looks may be missing.
    public SpecialTowerType specialTowerType;
    public SpriteLook? mainTowerimage, bulletImage, extraAccImage;

    /// Drawings whose parts move.
    public List<Figure> figures = [];

    public TowerAnimationControl? animator;
    public MVSpriteAtlasManager? atlasManager;
    public BattleObjectHPBar? hpBar;
    public BattleObjectActiveCounter? activeCounter;
    public TowerUpgradeEffect? upgradeMark;
    public BattleObjectUIProfile? uIProfile;
    public Light? light2D;
    public SceneObject? isMineObject;
    public Vector3 upgradeEffectPos;
    public string destroiedSpriteName = "broken_barricade";

    /// Stands for a kind of tower: it shows nothing when it is built, and counts only where asked for.
    public bool isSampleTower;

    public TowerSPEffectDictionary spEffectDic = [];

    /// Where a bed shows what its side collected.
    public SceneObject[] optionContainers = [];

    public Battle? battle { get; protected set; }
    public TowerState towerState { get; protected set; }

    /// None for a door that no bed reaches yet.
    public BaseTowerAI? towerAI { get; protected set; }

    public TowerData towerTemplate { get; protected set; } = null!;
    public bool IsFreeTower { get; protected set; }
    public bool IsCommonTower { get; protected set; }
    public TowerAddonSystem? addonSystem { get; protected set; }
    protected LevelingTowerData? levelingTowerData;

    /// What the side paid for it: a sale gives back a part.
    public long stackGold { get; protected set; }
    public long stackEnergy { get; protected set; }

    protected int prevTowerTemplateId = -1;

    /// Its side, where that is a member of a room.
    protected BattlePlayer? multiBattlePlayer;

    protected EffectSelfDestruct? extraContinousEffect;

    public SpecialTowerType SPTowerType => specialTowerType;

    /// With all that it can do, and as strong as the new side makes it.
    public void SwapOwner(int playerId)
    {
        var (category, id) = (towerTemplate.towerType, GetObjectID());
        var old = battle!.GetPlayer(ownedPlayerID)!;
        if (category == TOWER_CATEGORY.DOOR) old.ReleaseDoorOwner(id);
        else old.RemoveTowerObject(id, false);
        ownedPlayerID = playerId;
        battle.battleMap!.GetMapNode<GameMapNode>(Location)!.SetOwner(id);
        battle.GetPlayer(playerId)!.AddTowerObject(this);
        isPlayerObject = playerId == battle.MainPlayerID;
        if (category == TOWER_CATEGORY.DOOR) ShowPicture(towerTemplate.towerResource);
        else if (category != TOWER_CATEGORY.BED) isMineObject?.Active = isPlayerObject;
        multiBattlePlayer = RoomSide();
        SetStats();
    }

    public void SetCommonTower()
    {
        if (IsCommonTower) return;
        IsCommonTower = true;
        battle!.commonTowerObjects.Add(this);
    }

    /// What is left of it stays on the board.
    public bool IsNotDestroyObject() => specialTowerType == SpecialTowerType.SpawnedObstacle;

    public float GetStat(BuffType type, BuffHolder buffHolder) =>
        buffHolder.AdjustBuff(towerTemplate, type, ResourceUtils.GetStat(type, objectStats), GetObjectID());
}
