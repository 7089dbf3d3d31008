/// A hit that reaches several, as it travels.
public sealed class DamagePacket
{
    public int AttackerId, TargetId, AttackerOwnerId;
    public long DamageAmount;
    public int DmgOption;
    public long SubDamageAmount;
    public int[]? SubTargets, SubOptions;
}
