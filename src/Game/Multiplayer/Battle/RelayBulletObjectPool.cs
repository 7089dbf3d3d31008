using Morvale.ObjectPooling;

/// Bullets that belong to the room: the master makes them, and all members have them. Whoever is master next goes on with them.
public sealed class RelayBulletObjectPool : MVObjectPool<BulletObject>
{
    public const string sampleName = "Prefabs/Bullets/BasicBullet";

    /// Units above its parent, where nobody looks.
    const float Height = 500;

    readonly int _defaultCountPoolObject;
    SceneObject? poolContainer;

    static RelayClient Relay => TQRoomManager.Instance!.Relay;

    public RelayBulletObjectPool(int defaultCount, SceneObject? parent)
    {
        _defaultCountPoolObject = defaultCount;
        poolContainer = new("BasicBullet Pool", parent);
        if (parent != null) poolContainer.Position = new(0, Height, 0);
    }

    /// For the master.
    public void SetDefaultCountObject()
    {
        if (!Relay.IsMaster) return;
        for (int i = 0; i < _defaultCountPoolObject; i++) Push(CreateNewObject());
    }

    protected override BulletObject CreateNewObject() =>
        Relay.Make(sampleName, default, isRooms: true)?.Get<BulletObject>() ?? throw new InvalidOperationException("Only the master of a room makes its bullets.");

    public override void Push(BulletObject bullet)
    {
        base.Push(bullet);
        bullet.Object.MoveUnder(poolContainer);
        bullet.Object.Position = default;
    }

    /// Takes over what the last master left. What this pool knows already does not come in twice.
    public void ChangeMasterClient()
    {
        base.Dispose();
        foreach (var child in poolContainer!.Children.ToArray()) Push(child.Get<BulletObject>());
    }

    public override void Dispose() => Dispose(null);

    /// OnBullet: hears of each that was idle.
    public void Dispose(Action<BulletObject>? onBullet)
    {
        if (!poolContainer.Exists) return;
        while (GetPoolCount() > 0)
        {
            var bullet = Pop();
            onBullet?.Invoke(bullet);
            Relay.Destroy(bullet.Object.Get<RelayView>());
        }
        poolContainer!.Destroy();
        poolContainer = null;
    }
}
