namespace TQ.ServerApis.Responses.Entities;

/// Something that a player gets.
public sealed class EntityItemActionResult
{
    public int itemId;
    public long amount;
    public ItemTag itemTag;
}
