public sealed class OrbManager : BattleObjectManager<OrbObject>
{
    public OrbManager(Battle battle) => linkedBattle = battle;

    public void Dispose()
    {
        foreach (var orb in _battleObjects.Values) orb.Dispose();
    }

    /// Nobody can pick them up any more.
    public void DeactivateAll()
    {
        foreach (var orb in _battleObjects.Values) orb.Deactivate();
    }
}
