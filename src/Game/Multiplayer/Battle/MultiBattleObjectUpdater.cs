/// Lets any shared object act once the night has begun, where the master decides for all.
public sealed class MultiBattleObjectUpdater : Component
{
    BattleObject? battleObject;

    /// Its extra update runs on every client, at any time.
    bool ignoreCondition;

    bool removeComponent;

    protected override void Frame()
    {
        if (removeComponent)
        {
            Destroy();
            return;
        }
        if (battleObject is not { Exists: true } one) return;
        float time = App.Clock.Delta;
        if (ignoreCondition) one.ExtraUpdate(time);
        if (!IBattleRoom.Instance.isMasterClient || MultiPlayBattleHandler.Instance?.battle is not { battleProcess: >= BattleProcess.ReadyProcess } battle) return;
        if (one.ownedPlayerID != battle.enemyPlayerID && battle.GetPlayer(one.ownedPlayerID)?.mainPlayerObject == null) return;
        try { one.OnUpdate(time); }
        catch (Exception error) { Log.Warning($"Somethig happend in update logic: {error}"); }
    }

    public void Init(BattleObject one, bool ignoreCondition) => (battleObject, this.ignoreCondition, removeComponent) = (one, ignoreCondition, false);

    public void Dispose() => removeComponent = true;
}
