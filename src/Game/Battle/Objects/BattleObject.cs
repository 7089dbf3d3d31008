/// Everything on the board that has an id: towers, units, bullets and orbs.
public class BattleObject : UpdateableMonoScript
{
    /// Its number among those of its side.
    protected int objectID;

    /// What the side adds to the id. -1: not known yet.
    int postIntiger = -1;

    protected bool dieProcessDone;

    public int Level { get; set; }
    public long Exp { get; set; }
    public Stats objectStats { get; set; }
    public long MaxHP { get; set; }
    public long NowHP { get; set; }

    /// 0 for bullets.
    public int ownedPlayerID { get; set; }

    /// The row that it was made from.
    public int templateID { get; set; }

    public MapNodeCoordinate Location { get; set; }

    /// From its place to where hits and states show.
    public Vector3 hitLocation { get; set; }
    public Vector3 abnormalEffectLocation { get; set; }

    /// None for what no state befalls.
    public AbnormalStateHolder? abnormalStateHolder { get; set; }

    public bool DieProcessDone => dieProcessDone;

    /// What it carries: whoever defeats it gets a part.
    public long pocketGold { get; set; }
    public long pocketEnergy { get; set; }

    public virtual bool isPlayerObject { get; set; }

    public int ObjectNumber => objectID;

    /// From 0 to 1, or below for what was hit harder than it could stand.
    public float HPRate => (float)((double)NowHP / MaxHP);

    /// The side's digits before those of the number.
    public int PostInteger
    {
        get
        {
            if (postIntiger != -1) return postIntiger;
            return postIntiger = IdOf(ownedPlayerID, objectID) - objectID;
        }
    }

    public override void OnUpdate(float time) => abnormalStateHolder?.OnUpdate(time);

    /// Its id for everybody: side 2's object 15 is 215.
    public int GetObjectID() => PostInteger + objectID;

    /// Of a side's object by its number.
    public static int IdOf(int playerId, int number)
    {
        if (playerId == 0) return number;
        int power = 1;
        for (int digits = Digits(number); digits > 0; digits--) power = unchecked(power * 10);
        return unchecked(playerId * power + number);
    }

    public void OverrideObjectID(int objectId) => (objectID, postIntiger) = (objectId, -1);

    public bool IsAlive() => NowHP > 0;

    public void SetNowHP(long hp) => NowHP = hp;

    public virtual void UpdateMaxHP() { }

    public virtual void SetLocation(MapNodeCoordinate coordinate) => Location = coordinate;

    public virtual void Dispose()
    {
        abnormalStateHolder?.Dispose();
        abnormalStateHolder = null;
    }

    public virtual void AddBuff() { }

    public virtual void AddExp(int targetId) { }

    public virtual void LevelUp() { }

    public virtual void AddAbnormalState(AbnormalStateData data) => abnormalStateHolder?.AddAbnormalState(data);

    public virtual DamageSet GetDamageSet(int targetId, BuffHolder? buffHolder) => default;

    /// A negative value heals. Health may fall below 0.
    public virtual void ReduceHP(int attackerId, long value)
    {
        NowHP -= value;
        if (value < 0 && NowHP >= MaxHP) NowHP = MaxHP;
        UpdateHPBar(HPRate);
    }

    /// Nobody comes back from 0.
    public virtual void RecoverHP(int recoverId, long value)
    {
        if (NowHP < 1) return;
        NowHP = Math.Min(NowHP + value, MaxHP);
        UpdateHPBar(HPRate);
    }

    public virtual void UpdateHPBar(float hpRate) { }

    public virtual void Die() => dieProcessDone = true;

    /// A second update, for those whom the first one does not reach.
    public virtual void ExtraUpdate(float time) { }

    /// Also counts a minus sign.
    static int Digits(int number)
    {
        int digits = number < 0 ? 2 : 1;
        for (number /= 10; number != 0; number /= 10) digits++;
        return digits;
    }
}
