/// Plays an ally's side: at its own pace it draws from a bag whether to build, to upgrade or to sleep on.
public class BasePlayerAI
{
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

    public TowerObject? GetBedObject() => bedObject;

    public virtual void Dispose()
    {
        (aiTemplate, roomArea, bedObject, doorObejects, linkedPlayer) = (null, null, null, null, null);
        aiBehaviors.Clear();
    }

    public virtual bool DoBuild() => throw Todo.Battle(nameof(DoBuild));

    public virtual bool DoUpgrade() => throw Todo.Battle(nameof(DoUpgrade));

    public virtual void DoSleep() { }

    public virtual void DoWait(float time) => throw Todo.Battle(nameof(DoWait));

    public virtual void UpdateState() => throw Todo.Battle(nameof(UpdateState));

    public virtual void OnUpdate(float time)
    {
        if (bedObject == null)
            (bedObject, doorObejects, roomArea) = (linkedPlayer!.linkedBedObject, linkedPlayer.linkedDoorObject, linkedPlayer.OwnedTiles);
        DoWait(time);
    }

    public bool CanBuildTower(TowerData tower, out long costGold, out long costEnergy) => throw Todo.Battle(nameof(CanBuildTower));

    public bool CanUpgradeTower(TowerData nextTower, out long costGold, out long costEnergy) => throw Todo.Battle(nameof(CanUpgradeTower));
}
