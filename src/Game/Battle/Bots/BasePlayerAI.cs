/// Plays an ally's side: at its own pace it draws from a bag whether to build, to upgrade or to sleep on.
public partial class BasePlayerAI
{
    /// Part of a door's health below which nothing else matters.
    const float Emergency = 0.3f;

    protected BattlePlayer? linkedPlayer;
    protected TowerObject? bedObject;
    protected List<TowerObject>? doorObejects;
    protected Dictionary<MapNodeCoordinate, GameMapNode>? roomArea;
    protected AIPlayerData? aiTemplate;

    /// Seconds since the last draw.
    protected float passedTime;

    protected readonly List<AIPlayerData.AI_BEHAVIOR> aiBehaviors = [];

    public BasePlayerAI(BattlePlayer player, AIPlayerData? template)
    {
        (linkedPlayer, aiTemplate) = (player, template);
        if (template == null) return;
        player.UpdateGold(template.startGold);
        player.UpdateEnergy(template.startEnergy);
    }

    protected RandomGenerator Chance => linkedPlayer!.linkedBattle!.randomGenerator;

    public TowerObject? GetBedObject() => bedObject;

    public virtual void Dispose()
    {
        aiTemplate = null;
        roomArea = null;
        bedObject = null;
        doorObejects = null;
        linkedPlayer = null;
        aiBehaviors.Clear();
    }

    public virtual void OnUpdate(float time)
    {
        if (bedObject == null)
            (bedObject, doorObejects, roomArea) = (linkedPlayer!.linkedBedObject, linkedPlayer.linkedDoorObject, linkedPlayer.OwnedTiles);
        DoWait(time);
    }

    /// The frame that reaches the delay still waits, the next one draws.
    public virtual void DoWait(float time)
    {
        if (aiTemplate == null || SavesDoor()) return;
        if (passedTime < aiTemplate.behaviorDelay)
        {
            passedTime += time;
            return;
        }
        passedTime = 0;
        UpdateState();
    }

    public virtual void UpdateState()
    {
        if (aiBehaviors.Count == 0) aiTemplate!.SetBehaviorList(aiBehaviors);
        int drawn = Chance.GetRandom(0, aiBehaviors.Count);
        var behavior = aiBehaviors[drawn];
        aiBehaviors.RemoveAt(drawn);
        switch (behavior)
        {
            case AIPlayerData.AI_BEHAVIOR.SLEEP: DoSleep(); break;
            case AIPlayerData.AI_BEHAVIOR.BUILD: DoBuild(); break;
            case AIPlayerData.AI_BEHAVIOR.UPGRADE: DoUpgrade(); break;
        }
    }

    public virtual void DoSleep() { }

    /// True while a door is nearly through, whether it can be helped or not. For one that is gone nobody pays, nor waits.
    bool SavesDoor()
    {
        if (!aiTemplate!.emergencyDoorUpgrade) return false;
        bool nearlyThrough = false;
        foreach (var door in linkedPlayer!.linkedDoorObject)
        {
            if (door.towerState == TowerState.Destroy || door.HPRate >= Emergency) continue;
            nearlyThrough = true;
            if (Next(door) is not { } next || !CanBuildTower(next, out long gold, out long energy)) continue;
            linkedPlayer.linkedBattle!.OrderUpgrade(linkedPlayer, door, gold, energy, isInNeed: true);
            break;
        }
        return nearlyThrough;
    }
}
