/// Lets one shared monster act, where the master decides for it.
public sealed class BattleObjectUpdater : Component
{
    BattleObject? battleObject;
    bool isEnemyObject, removeComponent;

    protected override void Frame()
    {
        if (removeComponent)
        {
            Destroy();
            return;
        }
        if (battleObject is not { } one || MultiPlayBattleHandler.Instance?.battle is not { battleProcess: >= BattleProcess.ReadyProcess }) return;
        if (!isEnemyObject || IBattleRoom.Instance.isMasterClient) one.OnUpdate(App.Clock.Delta);
    }

    public void Init(BattleObject one)
    {
        (battleObject, removeComponent) = (one, false);
        isEnemyObject = one.ownedPlayerID == MultiPlayBattleHandler.Instance!.battle.enemyPlayerID;
    }

    public void Dispose() => removeComponent = true;
}
