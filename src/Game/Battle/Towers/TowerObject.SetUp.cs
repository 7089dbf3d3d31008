/// From the first tick of a tower to its last.
public partial class TowerObject
{
    /// Where it is hit, and where states show.
    static readonly Vector3 hitPlace = new(0, 0.54f, 0), statePlace = new(0, 0.8f, 0);

    /// It is carried off, not broken.
    [NotSaved] public bool isSold;

    /// Of the side's towers.
    protected BuffHolder Buffs => battle!.GetPlayer(ownedPlayerID)!.towerManager.towerBuffHolder;

    public virtual void Setup(Battle battle, int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower)
    {
        Begin(battle, battle.GetNewObjectID(playerId), playerId, towerId, coordinate, freeTower);
        isPlayerObject = playerId == battle.MainPlayerID;
        battle.MakeTowerCompleteEvent(GetObjectID(), 0);
        SetStats();
        SetLooks();
        if (freeTower) StackRefund();
        else StackCost(least: 0);
        ShowBuffEffects();
    }

    /// As a room announced it.
    public virtual void MultiplaySetup(Battle battle, int objectId, int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower)
    {
        Begin(battle, objectId, playerId, towerId, coordinate, freeTower);
        isPlayerObject = playerId == IBattleRoom.Instance.BattleID;
        multiBattlePlayer = RoomSide();
        SetStats();
        SetLooks();
        if (freeTower) StackRefund();
        else StackCost(long.MinValue);
        ShowBuffEffects();
    }

    public override void OnUpdate(float time)
    {
        base.OnUpdate(time);
        battle?.Seat.Move(this, time);
    }

    /// The side's cards hear of its end. What is left may stay on the board.
    public override void Dispose()
    {
        if (battle == null) return;
        var (side, place) = (battle.GetPlayer(ownedPlayerID), Object.WorldPosition);
        extraContinousEffect?.HideEffect();
        if (towerTemplate.towerType == TOWER_CATEGORY.DOOR)
        {
            battle.Object.Own<WardLamps>()?.GoOut(Location);
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.DOOR_BREAK, mainTowerimage?.Object.WorldPosition ?? place);
            if (isPlayerObject && battle.battleProcess == BattleProcess.MainProcess)
            {
                App.Only<TQVibrateManager>()?.Vibrate();
                IBattleUI.Instance?.DoorBroke();
            }
        }
        if (!isSold) // a sale is no loss
        {
            side?.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.DIE, side, this, 0, battle.Seat.Decides, null);
            SoundManager.Instance?.PlayBattleSFX(towerTemplate.brokenSFX, place);
        }
        isSold = false;
        battle.battleMap?.GetMapNode<GameMapNode>(Location)?.SetOwner(-1);
        towerAI?.Dispose();
        addonSystem?.Dispose();
        towerAI = null;
        addonSystem = null;
        extraContinousEffect = null;
        battle = null;
        base.Dispose();
    }

    /// With all of its health.
    public virtual void SetStats()
    {
        objectStats = towerTemplate.towerStats;
        MaxHP = NowHP = BuffedHP();
        UpdateHPBar(HPRate);
        ShowDoorEffects();
    }

    public override void UpdateMaxHP()
    {
        MaxHP = BuffedHP();
        NowHP = Math.Min(NowHP, MaxHP);
        UpdateHPBar(HPRate);
        if (!battle!.IsBot(ownedPlayerID)) ShowDoorEffects();
    }

    /// A door needs the bed that it belongs to.
    public void SetTowerAI(TowerObject? bed = null)
    {
        switch (towerTemplate.towerType)
        {
            case TOWER_CATEGORY.DOOR: LinkDoor(bed); break;
            case TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.SPECIAL_ATTACK: towerAI = battle!.Seat.Shooter(this); break;
            case TOWER_CATEGORY.BED: towerAI = new BedAI(battle!, this); break;
            case TOWER_CATEGORY.PHARMACY or TOWER_CATEGORY.PRODUCE: towerAI = new ResourceTowerAI(battle!, this); break;
            case TOWER_CATEGORY.GENERATOR: towerAI = new GeneratorAI(battle!, this); break;
            case TOWER_CATEGORY.PHARMACY_ACCELERATOR: towerAI = new PharmacyAcceleratorAI(battle!, this); break;
            case TOWER_CATEGORY.IV_ACCELERATOR: towerAI = new IVAcceleratorAI(battle!, this); break;
            case TOWER_CATEGORY.SAFE_BOX: towerAI = new SafeBoxTowerAI(battle!, this); break;
            case TOWER_CATEGORY.AIR_CLEANER: towerAI = new AirCleanerTowerAI(battle!, this); break;
            case TOWER_CATEGORY.STEROID: towerAI = new SteroidTowerAI(battle!, this); break;
            case TOWER_CATEGORY.BARRICATE: towerAI = battle!.Seat.Answerer(this); break;
            default: towerAI = MakeSpecialAI(); break;
        }
    }

    void Begin(Battle battle, int objectId, int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower)
    {
        this.battle = battle;
        ownedPlayerID = playerId;
        templateID = towerId;
        prevTowerTemplateId = -1;
        OverrideObjectID(objectId);
        abnormalStateHolder = new(battle, GetObjectID());
        Location = coordinate;
        towerState = TowerState.Build;
        IsFreeTower = freeTower;
        IsCommonTower = false;
        towerTemplate = TowerDataManager.Instance.FindObject(towerId);
        var owner = battle.GetPlayer(playerId)!;
        addonSystem = new(owner, towerTemplate.towerType);
        owner.AddTowerObject(this);
    }

    /// Where its player plays alone.
    public void CampaignUpdate(float time)
    {
        if (HasHPBar) hpBar?.OnUpdate(time);
        if (towerState == TowerState.Complete && towerAI != null)
        {
            towerAI.OnUpdate(time);
            animator?.OnUpdate(time);
            if (isPlayerObject) upgradeMark?.Object.Active = battle!.GetPlayer(ownedPlayerID)!.CanUpgradeToNextTower(towerTemplate);
        }
        if (upgradeMark?.Object.Active == true) upgradeMark.OnUpdate(time);
    }

    void LinkDoor(TowerObject? bed)
    {
        if (bed == null) return;
        if (towerAI is DoorAI door) door.SetBedObject(bed);
        else towerAI = new DoorAI(battle!, this, bed);
        ShowPicture(towerTemplate.towerResource + "_open");
    }

    BaseTowerAI MakeSpecialAI()
    {
        switch (specialTowerType)
        {
            case SpecialTowerType.None: return new BaseTowerAI(battle!, this);
            case SpecialTowerType.ToolKit: return new RepairTowerAI(battle!, this);
            case SpecialTowerType.DoctorSkillImmune:
                var immune = new ImmuneTowerAI(battle!, this);
                activeCounter?.SetUp(immune.EffectValue);
                return immune;
            default: return battle!.Seat.Answerer(this);
        }
    }

    /// What a side would get back for a tower that it got for nothing.
    void StackRefund()
    {
        var constants = TQRootV2.Instance.constManager;
        if (towerTemplate.costGold > 0) stackGold += constants.GetLong("FREE_TOWER_REFUND_GOLD", 0);
        if (towerTemplate.costEnergy > 0) stackEnergy += constants.GetLong("FREE_TOWER_REFUND_ENERGY", 0);
    }

    void StackCost(long least)
    {
        stackGold += Math.Max(least, (long)Buffs.AdjustBuff(towerTemplate, BuffType.DISCOUNT_B, towerTemplate.costGold, -1));
        stackEnergy += Math.Max(least, (long)Buffs.AdjustBuff(towerTemplate, BuffType.DISCOUNT_B, towerTemplate.costEnergy, -1));
    }

    BattlePlayer? RoomSide() => battle!.GetPlayer(ownedPlayerID) is { IsRoomMember: true } side ? side : null;

    void SetLooks()
    {
        if (HasHPBar) hpBar?.SetUp();
        else hpBar?.HideHPBar();
        ShowLevel();
        OffUpgradeMark();
        (hitLocation, abnormalEffectLocation) = (hitPlace, statePlace);
        isMineObject?.Active = isPlayerObject;
    }
}
