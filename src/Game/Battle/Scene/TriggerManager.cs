/// Looks in every frame who stands in which zone of the map.
public class TriggerManager : UpdateableMonoScript
{
    public BaseTrigger[] triggers = [];

    int triggerNo;

    public static TriggerManager? Instance => App.Current.Only<TriggerManager>();

    public void Initialization()
    {
        triggerNo = 0;
        foreach (var trigger in triggers) triggerNo = trigger.SetTrigger(triggerNo);
        UpdateManager.Instance.RegisterAtCommonUpdater(this);
    }

    public void AllReactive()
    {
        foreach (var trigger in triggers) trigger.Reactive();
    }

    /// Until all are done, or everybody is in bed.
    public override void OnUpdate(float time)
    {
        bool goesOn = false;
        foreach (var trigger in triggers)
            if (!trigger.IsActivate && Test(trigger)) goesOn = true;
        if (!goesOn) UpdateManager.Instance.DeregisterAtCommonUpdater(this);
    }

    /// False when nobody could have come in.
    static bool Test(BaseTrigger trigger)
    {
        bool tested = false;
        var battle = BaseBattleHandler.Instance!.Battle;
        foreach (var side in battle.Players.Values)
        {
            if (battle.IsBot(side.playerID) || side.mainPlayerObject is not { } unit || !unit.IsAlive() || unit.unitAI?.unitState == UnitState.Sleep) continue;
            tested = true;
            if (trigger.IsExcuted(unit)) trigger.Excute(unit);
        }
        return tested;
    }
}
