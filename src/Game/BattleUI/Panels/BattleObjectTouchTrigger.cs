/// A tap on this object selects its tile.
public sealed class BattleObjectTouchTrigger : Component, IBattleTouchTrigger
{
    public BattleObject? owner;

    IHit? _collider;

    public bool Hears { set => Enabled = value; }

    IHit? Collider => _collider ??= Object.Own<IHit>();

    public bool Contains(Vector2 world) => Enabled && owner.Exists && Collider?.Contains(world) == true;
}
