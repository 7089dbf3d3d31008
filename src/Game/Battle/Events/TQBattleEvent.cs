/// A command: it does one thing to its battle when its time comes, and looks up then whom it concerns.
public abstract class TQBattleEvent : BattleEvent
{
    protected Battle battle;

    protected TQBattleEvent(Battle battle, float delay) : base(battle.BattleEventManager, delay) => this.battle = battle;

    protected TQBattleEvent(Battle battle, int sender, int reciever, float delay) : this(battle, delay) => (eventSender, eventReciever) = (sender, reciever);

    protected BattleObject? Sender => battle.FindObject(eventSender);
    protected BattleObject? Reciever => battle.FindObject(eventReciever);

    public override void Dispose()
    {
        base.Dispose();
        battle = null!;
    }
}
