using Morvale.ObjectPooling;

public sealed class BulletManager : BattleObjectManager<BulletObject>
{
    public BulletManager(Battle battle) => linkedBattle = battle;

    /// The pool goes too: the battle is over.
    public void RemoveAll(MVGameObjectPool? pool)
    {
        foreach (var (id, bullet) in _battleObjects.ToArray())
        {
            RemoveObject(id, true);
            if (bullet.Exists) bullet.Object.Destroy();
        }
        pool?.Dispose();
    }
}
