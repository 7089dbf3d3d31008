/// All buffs of a side's towers, or of its units. Every stat goes through it whenever it is used.
public sealed partial class BuffHolder
{
    /// From cards, and from what the player learnt in the lab. They never end.
    readonly List<TowerBuff> cardCombineBuff = [], cardMultiplyBuff = [], afterProcessingBuffs = [];

    /// By the object that gave them.
    readonly Dictionary<int, List<TowerBuff>> inGameCombineBuffs = [], inGameMultiplyBuffs = [], inGameDevideDeBuffs = [];

    /// Attacks a second; and how much of what is above becomes attack.
    readonly float maxAtkSpd = TQRootV2.Instance.constManager.GetFloat("BATTLE_MAX_ATK_SPEED", 0);
    readonly float overAtkSpdFactor = TQRootV2.Instance.constManager.GetFloat("OVER_ATKSPD_FACTOR", 0);

    /// Attack speed above the limit, by lines of towers and by units.
    readonly Dictionary<int, float> towerAtkSpdCaches = [], targetAtkSpdCaches = [];

    public Action? onRemoveCallBack;

    public void AddCardBuff(TowerBuff buff, bool isMultiplyBuff) => (isMultiplyBuff ? cardMultiplyBuff : cardCombineBuff).Add(buff);

    public void AddAfterProcessingBuffs(TowerBuff buff) => afterProcessingBuffs.Add(buff);

    public void AddBuff(int bufferObjectId, TowerBuff buff, bool isMultiplyBuff) => throw Todo.Battle(nameof(AddBuff));

    public void AddDebuff(int bufferObjectId, TowerBuff buff) => throw Todo.Battle(nameof(AddDebuff));

    public void RemoveBuff(int bufferObjectId)
    {
        inGameCombineBuffs.Remove(bufferObjectId);
        inGameMultiplyBuffs.Remove(bufferObjectId);
        inGameDevideDeBuffs.Remove(bufferObjectId);
        onRemoveCallBack?.Invoke();
    }

    public bool HasBuff(int buffTemplateId) => throw Todo.Battle(nameof(HasBuff));

    public List<int> GetInGameBuffs(int bufferObjectId) => throw Todo.Battle(nameof(GetInGameBuffs));

    public float GetInGameMultiplyBuff(int objectId, int buffId, BuffType buffType) => throw Todo.Battle(nameof(GetInGameMultiplyBuff));

    /// By who gave them: what reaches a door, or a tower of a kind.
    public Dictionary<int, TowerBuff> GetDoorBuffs(int targetDoorObjectId) => throw Todo.Battle(nameof(GetDoorBuffs));
    public Dictionary<int, TowerBuff> GetTargetBuff(TOWER_CATEGORY targetCategory, int objectId) => throw Todo.Battle(nameof(GetTargetBuff));

    public float GetOutGameDoorBuff(BuffType buffType) => throw Todo.Battle(nameof(GetOutGameDoorBuff));

    /// A tower's stat. The object is -1 for what concerns its whole line; without a row nothing changes.
    public float AdjustBuff(TowerData? tower, BuffType type, float basicStat, int targetObject) => throw Todo.Battle(nameof(AdjustBuff));
    public long AdjustBuff_Long(TowerData? tower, BuffType type, long basicStat, int targetObject) => throw Todo.Battle(nameof(AdjustBuff_Long));

    /// A unit's stat. Object -1 changes nothing.
    public float AdjustBuff(int objectId, BuffType type, float basicStat, bool isEnemy) => throw Todo.Battle(nameof(AdjustBuff));
    public long AdjustBuff_Long(int objectId, BuffType type, long basicStat, bool isEnemy) => throw Todo.Battle(nameof(AdjustBuff_Long));

    public float AdjustDebuffOnly(int objectId, BuffType type, float basicStat, bool isEnemy) => throw Todo.Battle(nameof(AdjustDebuffOnly));

    /// What is left of a damage: of towers, and of a unit.
    public long AdjustDefBuff(long dmg) => throw Todo.Battle(nameof(AdjustDefBuff));
    public long AdjustDefBuff(int objectId, long dmg) => throw Todo.Battle(nameof(AdjustDefBuff));

    /// Ends what has lasted long enough.
    public void OnUpdate(float time)
    {
        bool ended = End(inGameCombineBuffs, time) | End(inGameMultiplyBuffs, time) | End(inGameDevideDeBuffs, time);
        if (ended) onRemoveCallBack?.Invoke();
    }

    static bool End(Dictionary<int, List<TowerBuff>> given, float time)
    {
        bool ended = false;
        foreach (var buffs in given.Values)
            for (int i = 0; i < buffs.Count; i++)
            {
                if (buffs[i].UpdateTIme(time)) continue;
                buffs.RemoveAt(i--);
                ended = true;
            }
        return ended;
    }
}
