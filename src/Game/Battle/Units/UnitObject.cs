/// Everybody who walks: monsters, the player's character, and those of others.
public partial class UnitObject : BattleObject
{
    public Light? light2D;
    public HandLightObject? handLightObject;

    public Battle? battle { get; protected set; }

    /// Its looks now.
    public UnitData? unitData { get; protected set; }

    /// None for who does nothing.
    public BaseUnitAI? unitAI { get; protected set; }

    public bool isEnemy { get; protected set; }
    public CharacterData unitTemplate { get; protected set; } = null!;

    /// None at level 0 and above the last one.
    public EnemyLevelData? levelTemplate { get; protected set; }

    /// What it came as, whatever it has become.
    public int SpawnedUnitId { get; protected set; }

    /// Where its looks stand in its tile.
    public Vector3 unitDataOffset { get; protected set; }

    public int lastAttackedId { get; set; } = -1;
    public int lastAttackerOwnerId { get; set; } = -1;
    protected float indivisualScaleValue = 1;
    protected bool ignoreBuff;

    /// The level of which it has what it carries by itself.
    EnemyLevelData? pocketRow;

    /// Its health knows no buffs; and while it is there, no other monster comes.
    public bool IgnoreBuff
    {
        get => ignoreBuff;
        set
        {
            ignoreBuff = value;
            SetStats(HPRate);
            if (value && IsMonster) battle!.Enemy!.blockSpawn = true;
        }
    }

    public float Light2dRad { get => light2D?.Radius ?? 0; set => light2D?.Radius = value; }

    public int unitSize => unitData?.unitSize ?? 0;

    public EnemyUnitAI? enemyUnitAI => unitAI as EnemyUnitAI;

    public SceneObject? GetUnitObject() => unitData?.unitObject;

    public BaseAnimationControl? GetAnimationController() => unitData?.animationController;

    public void LightOnOff(bool onoff) => light2D?.Object.Active = onoff;

    public void HandLightOnOff(bool onoff) => handLightObject?.ActivateLight(onoff);

    public void FlipImage(bool isFlip) => unitData?.SetFilp(isFlip);
}
