/// With whom a side begins.
public sealed class BattlePlayerData
{
    /// 1 for the player, then the allies.
    public int playerId;

    /// A row of the character table.
    public int unitId;
    public int unitLevel;
    public List<int> buffIds = [];
}
