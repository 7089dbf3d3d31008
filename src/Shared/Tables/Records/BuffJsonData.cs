using Shared;

namespace TQ.DataAsset.RawData;

[Book("BUFF")]
public sealed class BuffJsonData
{
    public int id;
    public string name = "", isDebuff = "", gameEffectType = "", buffType = "", buffTarget = "";
    [Refers("TOWER")] public int buffTargetId;
    public float buffAtk, buffAtkGold, buffAtkEnergy, buffDef, buffReduceDmg, buffCriRate, buffCriDmg, buffAtkSpd, buffAtkRange;
    public float buffResGold, buffResEnergy, buffRepair, buffHP, buffMov, buffAvd, buffAcc, buffRegistCriRate;
    public float buffBuildDiscount, buffUpgradeDiscount, buffTime;
    public string duplicate = "";
}
