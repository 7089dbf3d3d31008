/// Flies to its target and arrives after a time that is fixed when it is fired.
public partial class BulletObject : BattleObject
{
    public BulletTargetting target;
    public BulletAction bulletAction;

    /// Turns of its sprite a second.
    public float rotationSpeed = 180;

    public SpriteLook? mainImage;
    public MVSpriteAtlasManager? ekSpriteManager;

    /// A row of buffs, for traps that slow.
    public int bulletBuffDataId;

    public float originTrapScale = 0.2f, curveValue = 2;

    protected Battle? battle;
    protected BulletData bulletData;
    protected BulletMove bulletMove = BulletMove.Rotation;
    protected BattleObject? bulletOwner;
    protected Vector3 startLocation, midStation;
    protected Vector3 endLocation = new(float.PositiveInfinity);

    /// Tiles a second, and seconds.
    protected float bulletSpeed = 20, passedTime, arriveTime;

    protected int targetPlayerID, tickTime;
    protected bool isHitted;

    public BulletData Data => bulletData;

    public override void OnUpdate(float time) => throw Todo.Battle($"{nameof(BulletObject)}.{nameof(OnUpdate)}");

    public override void Dispose()
    {
        base.Dispose();
        battle = null;
    }

    /// Fires it from where it is.
    public void SetBattle(Battle battle, BulletData data) => throw Todo.Battle($"{nameof(BulletObject)}.{nameof(SetBattle)}");

    /// With the number that a room's master gave it.
    public void SetMultiplayBattle(Battle battle, BulletData data, int objectId) => throw Todo.Battle(nameof(SetMultiplayBattle));

    public void ImageShow(bool isShow) => mainImage?.Enabled = isShow;

    public virtual void Move(float time) => throw Todo.Battle($"{nameof(BulletObject)}.{nameof(Move)}");
}
