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

    public override void OnUpdate(float time) => throw Todo.Battle(nameof(TriggerManager));
}
