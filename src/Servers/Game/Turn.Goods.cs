namespace Servers;

public sealed partial class Turn
{
    /// In gems, for a character whom the player has already.
    const int GemsForSecondCharacter = 100;

    /// What this turn granted, in its order, for showing.
    readonly List<EntityItemActionResult> granted = [];

    /// All lines of the REWARD table with this id. 0 and ids without lines are no reward. The factor is for what can be counted.
    public void Grant(int rewardId, double factor = 1)
    {
        foreach (var line in Tables.All<RewardJsonData>().Where(line => line.id == rewardId))
            GrantItem(line.itemId, IsCounted(line.itemId) ? (long)Math.Round(line.itemCount * factor) : line.itemCount, (ItemTag)line.itemTag);
    }

    public void GrantItem(int itemId, long amount, ItemTag tag = ItemTag.Normal)
    {
        if (amount <= 0) return;
        var item = Tables.Find<ItemJsonData>(item => item.id == itemId) ?? throw new InvalidOperationException($"There is no item {itemId}.");
        switch ((ITEM_TYPE)item.itemType)
        {
            case ITEM_TYPE.NONE: return;
            case ITEM_TYPE.RANDOM_BOX:
                for (long i = 0; i < amount; i++) OpenParcel(item.itemTypeValue, tag);
                return;
            case ITEM_TYPE.SKILL_CARD_BOX:
                for (long i = 0; i < amount; i++) OpenCardBox(item.itemTypeValue, tag);
                return;
            case ITEM_TYPE.CHARACTER when player.characters.Exists(one => one.characterId == item.itemTypeValue):
                if (ItemOf(ITEM_TYPE.CASH_FREE) is { } gems) GrantItem(gems.id, GemsForSecondCharacter * amount, tag);
                return;
        }
        Give((ITEM_TYPE)item.itemType, item.itemTypeValue, amount);
        granted.Add(new() { itemId = itemId, amount = amount, itemTag = tag });
    }

    /// The item that stands for it.
    public ItemJsonData? ItemOf(ITEM_TYPE type, int value = 0) => Tables.Find<ItemJsonData>(item => item.itemType == (int)type && item.itemTypeValue == value);

    /// A pass that runs.
    public bool HasPass(PassType type) => player.passes.Exists(pass => pass.passType == type && (!pass.hasTimeLimit || pass.endTime > Time));

    public EntityInventory Inventory(int id) => Own(player.inventory, entry => entry.id == id, () => new() { id = id });

    public void Give(ITEM_TYPE type, int value, long amount)
    {
        switch (type)
        {
            case ITEM_TYPE.CASH_FREE: player.currency.freeCash += amount; Touch(player.currency); break;
            case ITEM_TYPE.CASH_PAID: player.currency.pricedCash += amount; Touch(player.currency); break;
            case ITEM_TYPE.CHIP: player.currency.chip += amount; Touch(player.currency); break;
            case ITEM_TYPE.PASSIVE_STAT_POINT: player.currency.passiveStatPoint += amount; Touch(player.currency); break;
            case ITEM_TYPE.STAMINA: SettleStamina(); player.stamina.currentStamina += (int)amount; Touch(player.stamina); break;
            case ITEM_TYPE.MULTI_STAMINA_FREE: player.multiStamina.freeStamina += (int)amount; Touch(player.multiStamina); break;
            case ITEM_TYPE.MULTI_STAMINA_PAID: player.multiStamina.pricedStamina += (int)amount; Touch(player.multiStamina); break;
            case ITEM_TYPE.CHALLENGE_STAMINA_FREE: player.challengeStamina.freeStamina += (int)amount; Touch(player.challengeStamina); break;
            case ITEM_TYPE.CHALLENGE_STAMINA_PAID: player.challengeStamina.pricedStamina += (int)amount; Touch(player.challengeStamina); break;
            case ITEM_TYPE.INVENTORY: Inventory(value).count += amount; Touch(Inventory(value)); break;
            case ITEM_TYPE.CHARACTER: Touch(Own(player.characters, one => one.characterId == value, () => EntityCharacter.Create(value))); break;
            case ITEM_TYPE.SKILL_CARD:
                var card = Own(player.skillCards, one => one.cardId == value, () => new() { cardId = value });
                card.totalCount += (int)amount;
                Touch(card);
                break;
            case ITEM_TYPE.PASS: Extend((PassType)value, amount); break;
            case ITEM_TYPE.EMBLEM:
                for (long i = 0; i < amount; i++)
                {
                    var emblem = new EntityEmblem { id = NewId(), emblemId = value };
                    player.emblems.Add(emblem);
                    Touch(emblem);
                }
                break;
            case ITEM_TYPE.MISSION_POINT: Count("MISSION_POINT", amount); break;
        }
    }

    /// Today's share of it comes at once: tomorrow it may be over before the player is back.
    void Extend(PassType type, long days)
    {
        if (type == PassType.MultiPass && !HasPass(type)) Give(ITEM_TYPE.MULTI_STAMINA_FREE, 0, Tables.Constant("MULTIPASS_MULTI_STAMINA_CHARGE_EXTRA", 0));
        var pass = Own(player.passes, one => one.passType == type, () => new() { passType = type, hasTimeLimit = true });
        if (pass.endTime < Time) pass.startTime = pass.endTime = Time;
        pass.endTime += days * TimeSpan.MillisecondsPerDay;
        Touch(pass);
    }

    bool IsCounted(int itemId) => Tables.Find<ItemJsonData>(item => item.id == itemId) is
    {
        itemType: < (int)ITEM_TYPE.CHARACTER or (int)ITEM_TYPE.INVENTORY or (int)ITEM_TYPE.MISSION_POINT
    };

    static T Own<T>(List<T> all, Predicate<T> like, Func<T> create)
    {
        if (all.Find(like) is { } found) return found;
        var made = create();
        all.Add(made);
        return made;
    }
}
