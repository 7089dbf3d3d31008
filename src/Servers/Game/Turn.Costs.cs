namespace Servers;

public sealed partial class Turn
{
    /// All that the cost holds, or nothing.
    public void Pay(int costId)
    {
        foreach (var cost in Costs(costId)) Pay((TQCostType)cost.costType, cost.costTypeValue, cost.amount);
    }

    /// What was given last is spent last: free goods go before bought ones.
    public void Pay(TQCostType type, int value, long amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        var currency = player.currency;
        switch (type)
        {
            case TQCostType.None or TQCostType.Free: return;
            case TQCostType.Ad: UseAdOfDay(Ads.Product); return;
            case TQCostType.Cash: Take(ref currency.freeCash, ref currency.pricedCash, amount, "CASH"); break;
            case TQCostType.PricedCash: Take(ref currency.pricedCash, amount, "CASH"); break;
            case TQCostType.Chip: Take(ref currency.chip, amount, "CHIP"); break;
            case TQCostType.PassiveStatPoint: Take(ref currency.passiveStatPoint, amount, "PASSIVE_STAT_POINT"); break;
            case TQCostType.Stamina: PayStamina(amount); return;
            case TQCostType.MultiStamina:
                Take(ref player.multiStamina.freeStamina, ref player.multiStamina.pricedStamina, amount, "MULTI_STAMINA");
                Touch(player.multiStamina);
                return;
            case TQCostType.ChallengeStamina:
                Take(ref player.challengeStamina.freeStamina, ref player.challengeStamina.pricedStamina, amount, "CHALLENGE_STAMINA");
                Touch(player.challengeStamina);
                return;
            case TQCostType.Inventory:
                var entry = Inventory(value);
                Take(ref entry.count, amount, "INVENTORY");
                Touch(entry);
                return;
            default: throw new Refused(Refused.Invalid);
        }
        Touch(currency);
    }

    /// Gives back what it cost. Nothing of it is shown as a reward.
    public void Refund(int costId)
    {
        foreach (var cost in Costs(costId))
            switch ((TQCostType)cost.costType)
            {
                case TQCostType.Cash: Give(ITEM_TYPE.CASH_FREE, 0, cost.amount); break;
                case TQCostType.PricedCash: Give(ITEM_TYPE.CASH_PAID, 0, cost.amount); break;
                case TQCostType.Chip: Give(ITEM_TYPE.CHIP, 0, cost.amount); break;
                case TQCostType.PassiveStatPoint: Give(ITEM_TYPE.PASSIVE_STAT_POINT, 0, cost.amount); break;
                case TQCostType.Stamina: Give(ITEM_TYPE.STAMINA, 0, cost.amount); break;
                case TQCostType.MultiStamina: Give(ITEM_TYPE.MULTI_STAMINA_FREE, 0, cost.amount); break;
                case TQCostType.ChallengeStamina: Give(ITEM_TYPE.CHALLENGE_STAMINA_FREE, 0, cost.amount); break;
                case TQCostType.Inventory: Give(ITEM_TYPE.INVENTORY, cost.costTypeValue, cost.amount); break;
            }
    }

    IEnumerable<CostJsonData> Costs(int costId)
    {
        var slots = Tables.All<CostJsonData>().Where(cost => cost.costId == costId).ToArray();
        return slots.Length > 0 ? slots : throw new Refused(Refused.Invalid);
    }

    static void Take(ref long balance, long amount, string name)
    {
        if (balance < amount) throw new Refused("NOT_ENOUGH_" + name);
        balance -= amount;
    }

    static void Take(ref long free, ref long priced, long amount, string name)
    {
        if (free + priced < amount) throw new Refused("NOT_ENOUGH_" + name);
        long first = Math.Min(Math.Max(free, 0), amount);
        free -= first;
        priced -= amount - first;
    }

    static void Take(ref int free, ref int priced, long amount, string name)
    {
        long a = free, b = priced;
        Take(ref a, ref b, amount, name);
        (free, priced) = ((int)a, (int)b);
    }
}
