/// Clock, ids, who is who, and what is drawn by chance.
public partial class Battle : IRoomSurvey
{
    /// Entries from which a monster draws its target.
    const int TargetEntries = 100;

    /// Remaining seconds from which on the battle warns. -1: it never does.
    public virtual int WARNING_REMAIN_SEC => Constants.GetInt("BATTLE_WARNING_REMAIN_SEC", 60);

    public float PocketMoneyRate => getPocketMoneyRate;

    /// The night's row; none in a challenge.
    public CampaignData? campaignTemplateData => CampaignData as CampaignData;

    /// From 0 to 1. It keeps the value of the first request.
    public float currentWarningRatio
    {
        get
        {
            if (_currentWarningRatio < 0) _currentWarningRatio = Math.Clamp((float)GetReaminTime() / WARNING_REMAIN_SEC, 0, 1);
            return _currentWarningRatio;
        }
    }

    RectMap IRoomSurvey.Board => battleMap!;

    int? IRoomSurvey.GetNeutralCategory(int towerObjectId) =>
        FindObject(towerObjectId) is TowerObject tower && tower.ownedPlayerID == neutralPlayerID ? (int)tower.towerTemplate.towerType : null;

    /// Whole seconds, rounded up.
    public virtual int GetPassedTime() => (int)MathF.Ceiling(passedTime);

    public float GetFloatPassedTime() => passedTime;

    public virtual int GetMaxTime() => _maxTimeInt != 0 ? _maxTimeInt : _maxTimeInt = CampaignData.GetPlayTimeSec();

    public virtual int GetReaminTime() => Math.Max(0, GetMaxTime() - GetPassedTime());

    public void SetPassedTimeToMax() => passedTime = GetMaxTime() - 10;

    public int GetBattleReadyTime() => (int)MathF.Ceiling(battleReadyTime);

    public virtual int GetNewObjectID(int playerId) => GetPlayer(playerId)!.GetNextPersonalObjectId();

    public virtual int GetNewBulletObjectID() => ++nextObjectId;

    public void OverrideObjectID(int id) => nextObjectId = id;

    public virtual int GetDummyBuffID() => --dummyBuffId;

    public BattlePlayer? GetPlayer(int playerId) =>
        playerId == neutralPlayerID ? Neutral : playerId == enemyPlayerID ? Enemy : Players.GetValueOrDefault(playerId);

    public BattlePlayer? GetMyPlayer() => GetPlayer(MainPlayerID);

    public BattleObject? FindObject(int objectId) => totalObjectList.GetValueOrDefault(objectId);

    /// For the log; its number where it is gone.
    public string NameOf(int objectId) => FindObject(objectId) switch
    {
        TowerObject tower => $"{tower.towerTemplate.name} #{objectId}",
        UnitObject unit => $"{unit.unitTemplate.name} #{objectId}",
        _ => $"#{objectId}"
    };

    /// Monsters and nobody.
    public bool IsBot(int playerId) => playerId == enemyPlayerID || playerId == neutralPlayerID;

    public int GetMainCharacterId() => MainPlayerCharacterID;

    public bool RemoveObjectInList(int objectId) => totalObjectList.Remove(objectId);

    /// In the order of the sides.
    public List<UnitObject> GetAlivePlayerMainObjects()
    {
        var alive = new List<UnitObject>();
        foreach (var side in Players.Values)
            if (!IsBot(side.playerID) && side.mainPlayerObject is { } character && character.IsAlive()) alive.Add(character);
        return alive;
    }

    /// Who may come, as the screens show them.
    public virtual List<EnemyUIData> GetUIEnemyData() => CampaignData.GetUIEnemyData();

    public virtual List<int>? EnemyBuffId() => CampaignData.GetEnemyBuffIds();

    public virtual int GetBossCharacterId() => CampaignData.GetMainBossId();

    public virtual int GetRewardId(bool win) => win ? CampaignData.GetVictoryRewardId() : CampaignData.GetDefeatRewardId();

    /// Part of its health at which a monster flees.
    public virtual float EnemyRunHPRate(CharacterData character) => randomGenerator.GetRandom(character.runHPRateMin, character.runHPRateMax) / 100f;

    public virtual int GetAccTargetChangeRate(CharacterData character) =>
        randomGenerator.GetRandom(character.targetChangeRateMin, character.targetChangeRateMax);

    public long GetCriticalDamage(bool isCritical, DamageSet damageSet) => isCritical
        ? (long)(damageSet.criticalDamage * damageSet.basicDamage + damageSet.basicDamage) : damageSet.basicDamage;

    /// Ids of which a monster draws one: the player's own character as often as its row says, then everybody in turn.
    public virtual List<int>? GetTargetList(CharacterData character)
    {
        var alive = GetAlivePlayerMainObjects();
        if (alive.Count == 0) return null;
        var targets = new List<int>(TargetEntries);
        int own = MainPlayer!.mainUnitObjectId;
        bool isThere = totalObjectList.ContainsKey(own);
        for (int i = 0; i < TargetEntries; i++)
            if (i >= character.playerSearchRate) targets.Add(alive[i % alive.Count].GetObjectID());
            else if (isThere) targets.Add(own);
        return targets;
    }

    /// The centre of a tile, behind all that stands lower.
    public Vector3 WorldOf(MapNodeCoordinate coordinate) => NodeUtils.GetWorldPosFromMapTile(tilemap, coordinate, true);
}
