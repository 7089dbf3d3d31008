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

    /// Its record keeps the best boosts of beds and pharmacies.
    public Battle? linkedBattle { get; init; }

    public void AddCardBuff(TowerBuff buff, bool isMultiplyBuff)
    {
        Forget();
        (isMultiplyBuff ? cardMultiplyBuff : cardCombineBuff).Add(buff);
    }

    public void AddAfterProcessingBuffs(TowerBuff buff)
    {
        Forget();
        afterProcessingBuffs.Add(buff);
    }

    /// An equal one that is there already begins anew instead, unless both may stand side by side.
    public void AddBuff(int bufferObjectId, TowerBuff buff, bool isMultiplyBuff)
    {
        Forget();
        var buffs = ListOf(isMultiplyBuff ? inGameMultiplyBuffs : inGameCombineBuffs, bufferObjectId);
        if (buff.canDuplicate || buffs.Find(buff.Equals) is not { } held) buffs.Add(buff);
        else Restart(held, buff);
    }

    /// Equal ones that may stand side by side become one.
    public void AddDebuff(int bufferObjectId, TowerBuff buff)
    {
        Forget();
        var buffs = ListOf(inGameDevideDeBuffs, bufferObjectId);
        if (buffs.Find(buff.Equals) is { } held)
        {
            if (!buff.canDuplicate)
            {
                Restart(held, buff);
                return;
            }
            buffs.Remove(held);
            buff += held;
            held.isActivate = false;
        }
        buffs.Add(buff);
    }

    public void RemoveBuff(int bufferObjectId)
    {
        Forget();
        inGameCombineBuffs.Remove(bufferObjectId);
        inGameMultiplyBuffs.Remove(bufferObjectId);
        inGameDevideDeBuffs.Remove(bufferObjectId);
        onRemoveCallBack?.Invoke();
    }

    /// Ends what has lasted long enough.
    public void OnUpdate(float time)
    {
        bool ended = End(inGameCombineBuffs, time) | End(inGameMultiplyBuffs, time) | End(inGameDevideDeBuffs, time);
        if (!ended) return;
        Forget();
        onRemoveCallBack?.Invoke();
    }

    static List<TowerBuff> ListOf(Dictionary<int, List<TowerBuff>> given, int bufferObjectId)
    {
        if (!given.TryGetValue(bufferObjectId, out var buffs)) given.Add(bufferObjectId, buffs = []);
        return buffs;
    }

    static void Restart(TowerBuff held, TowerBuff refused)
    {
        if (held.buffTime > 0) held.ResetTime();
        refused.isActivate = false;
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
