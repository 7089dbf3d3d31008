namespace TQ.ServerApis.Responses.Entities;

public sealed class EntityCurrency
{
    public long freeCash, pricedCash, chip, passiveStatPoint;
}

/// Grows by itself from the recorded time on.
public sealed class EntityStamina
{
    public int currentStamina;
    public long lastRecordedStaminaTime;
}

public sealed class EntityMultiStamina
{
    public int freeStamina, pricedStamina;
}

public sealed class EntityChallengeStamina
{
    public int freeStamina, pricedStamina;
}

/// An entry of the INVENTORY table, and how many of it the player has.
public sealed class EntityInventory : TQPlayerSystemItemEntity<int>
{
    public int id;
    public long count;

    public override int _key_ => id;
}

public sealed class EntityReward
{
    public int itemId, itemType;
    public string itemTypeValue = "";
    public long amount;
}
