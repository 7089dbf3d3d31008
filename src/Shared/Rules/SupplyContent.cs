namespace Shared.Rules;

/// As the client knows them.
public enum SupplyKind { Gold = 1, Energy = 2, Tower = 3 }

/// What may be in a box that comes flying to those who are short of gold.
[Book("SUPPLY_CONTENT")]
public sealed class SupplyContent
{
    [Refers("SUPPLY_BOX")] public int supplyBoxId;

    /// Up to this second of the battle, after that of the rows before it.
    public int untilSec;

    /// A name of SupplyKind.
    public string kind = "";

    /// An amount, or a tower's id.
    public int value;

    /// Among those of the same time.
    public int weight;

    public SupplyKind Kind => Enum.Parse<SupplyKind>(kind);
}
