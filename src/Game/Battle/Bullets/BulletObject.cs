/// Flies to its target and arrives after a time that is fixed when it is fired.
public partial class BulletObject : BattleObject
{
    /// Tiles a second: straight, in a curve or from a card's tower, and from a sniper.
    const float Straight = 20, Slow = 15, Sniper = 40;

    /// Tiles from a coil's middle up to its ball.
    const float CoilHeight = 0.35f;

    public BulletTargetting target;
    public BulletAction bulletAction;

    /// Turns of its sprite a second.
    public float rotationSpeed = 180;

    public SpriteLook? mainImage;
    public MVSpriteAtlasManager? ekSpriteManager;

    /// Ties electric shots to their tower.
    public Lightning? lightning;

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
    protected float bulletSpeed = Straight, passedTime, arriveTime;

    protected int targetPlayerID, tickTime;
    protected bool isHitted;

    public BulletData Data => bulletData;

    public override void OnUpdate(float time)
    {
        if (!isHitted)
        {
            Move(time);
            ExtraUpdate(time);
            passedTime += time;
        }
        else if (bulletAction is BulletAction.DamageTrap or BulletAction.SlowTrap) TrapUpdate(time);
    }

    public override void Dispose()
    {
        base.Dispose();
        battle = null;
    }

    /// Fires it from where it is.
    public void SetBattle(Battle battle, BulletData data) => Fire(battle, data, battle.GetNewBulletObjectID());

    /// With the number that a room's master gave it.
    public void SetMultiplayBattle(Battle battle, BulletData data, int objectId)
    {
        Fire(battle, data, objectId);
        ImageShow(true);
    }

    public void ImageShow(bool isShow) => mainImage?.Enabled = isShow;

    public void SetBulletSpeed() => bulletSpeed = bulletData.cardData is { } card
        ? card.moduleEffectType == ModuleEffectType.SNIPER ? Sniper : Slow
        : (bulletMove & ~BulletMove.MOVE_CURVE) == 0 ? Slow : Straight;

    /// Follows its target, or keeps to the tile on which it stood.
    public void SetEndLocation()
    {
        if (battle!.FindObject(bulletData.damageSet.targetId) is not { } at) return;
        if (target == BulletTargetting.Unit) endLocation = at.Object.WorldPosition + at.hitLocation;
        else if (float.IsInfinity(endLocation.X)) endLocation = battle.WorldOf(at.Location);
    }

    public void PlayShootingSound()
    {
        var sound = bulletData.cardData?.moduleEffectType switch
        {
            ModuleEffectType.STUN_GUN => InGameSFX.Electric_Shooting,
            ModuleEffectType.SNIPER => InGameSFX.Baseball_shooting,
            _ => InGameSFX.NONE
        };
        SoundManager.Instance?.PlayBattleSFX(sound, startLocation);
    }

    void Fire(Battle battle, BulletData data, int objectId)
    {
        this.battle = battle;
        bulletData = data;
        bulletMove = data.bulletMoveType;
        isHitted = false;
        ownedPlayerID = 0;
        OverrideObjectID(objectId);
        bulletOwner = battle.FindObject(data.damageSet.attackerId);
        (startLocation, endLocation) = (Object.WorldPosition, new(float.PositiveInfinity));
        SetEndLocation();
        // Whose target is gone arrives at once: nothing would ever end its flight.
        if (float.IsInfinity(endLocation.X)) endLocation = startLocation;
        passedTime = 0;
        SetBulletSpeed();
        arriveTime = Vector3.Distance(startLocation, endLocation) / bulletSpeed;
        targetPlayerID = battle.FindObject(data.damageSet.targetId)?.ownedPlayerID ?? 0;
        mainImage?.Sprite = ekSpriteManager?.GetSprite(data.bulletResourceName);
        // The last shot may have spun it.
        Object.Angle = 0;
        mainImage?.Object.Angle = 0;
        ImageShow(true);
        lightning?.From = new(startLocation.X, startLocation.Y + CoilHeight);
        lightning?.Enabled = data.sfxType == InGameSFX.BULLET_ELECTRICITY_HIT;
        PlayShootingSound();
    }
}
