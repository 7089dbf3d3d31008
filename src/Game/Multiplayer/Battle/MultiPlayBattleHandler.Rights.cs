/// What a member may do to the shared ward: what the tables, his cards and his purse allow, as this board sees it. The master's word holds.
public sealed partial class MultiPlayBattleHandler
{
    /// All boards reckon alike. In whole nights they differed by a second's income; seconds, and gold or energy beside them, that are let pass.
    const int Behind = 30, Beside = 200;

    /// A patient may be faster than he looks from here by this, and nearer by so many units.
    const float Faster = 1.5f, Nearer = 3;

    /// By battle ids: insurances that a member was paid, when he last made a face and a gift, and where and when he last took something.
    readonly Dictionary<int, int> insured = [];
    readonly Dictionary<int, double> faces = [], gifts = [];
    readonly Dictionary<int, (MapNodeCoordinate Place, float Time)> steps = [];

    /// What each member has said to have beyond what he has here, since it counted last. Little by little it would come to much.
    readonly Dictionary<int, (long Gold, long Energy)> ahead = [];

    bool IsMasters => view.Caller == Relay.Master;

    /// Nobody but the master decides over what belongs to others.
    bool IsCallers(int objectId) => IsMasters || (battle.FindObject(objectId) is { } one && view.Caller.IsMyBattleID(one.ownedPlayerID));

    static bool Affords(BattlePlayer side, long gold, long energy) => gold >= 0 && energy >= 0
        && gold <= side.playerGold + Beside + Behind * side.GetResourcesPerSec(0) && energy <= side.playerEnergy + Beside;

    /// All that his menu offers, on a tile of his room.
    bool MayBuild(BattlePlayer side, int towerId, MapNodeCoordinate tile, long gold, long energy, bool isFree)
    {
        var table = TowerDataManager.Instance;
        if (side.cardSystem is not { } cards || !table.ContainsObject(towerId) || !side.IsOwnedTile(tile)) return false;
        var row = table.FindObject(towerId);
        if (!TowerDataManager.IsOffered(row, cards) || side.IsMaxTowerBuilt(row, battle.Seat.BuildLimit(side, row))) return false;
        var price = side.GetPrice(row, BuffType.DISCOUNT_B);
        return isFree ? cards.CanBuildFreeTower(towerId) : gold * 2 >= price.gold && energy * 2 >= price.energy && Affords(side, gold, energy);
    }

    /// Gold and energy: what he has left, as he says.
    bool MayUpgrade(BattlePlayer side, TowerObject tower, TowerData next, long gold, long energy, bool isFree)
    {
        if (tower.ownedPlayerID != side.playerID) return false;
        if (isFree ? side.cardSystem?.CansUpgradeFreeTower(next.towerType) != true : next.reqTowerId != -1 && !side.towerManager.HaveTower(next.reqTowerId)) return false;
        var price = isFree ? default : side.GetPrice(next, BuffType.DISCOUNT_U);
        var (moreGold, moreEnergy) = ahead.GetValueOrDefault(side.playerID);
        moreGold = Math.Max(0, moreGold + Math.Max(0, gold) + price.gold / 2 - side.playerGold);
        moreEnergy = Math.Max(0, moreEnergy + Math.Max(0, energy) + price.energy / 2 - side.playerEnergy);
        long pills = side.towerManager.battleObjects.Values.Sum(static one => one.towerAI?.ProduceEnergy() ?? 0); // a second
        if (moreGold > Beside + Behind * side.GetResourcesPerSec(0) || moreEnergy > Beside + Behind * pills) return false;
        ahead[side.playerID] = (moreGold, moreEnergy);
        return true;
    }

    /// Nobody gets more than the menu offers, and beds and doors stay.
    static bool MaySell(TowerObject tower, long gold, long energy)
    {
        float rate = TQRootV2.Instance.constManager.GetInt("REFUND_COST_RATE", 0) / 100f;
        return (tower.towerTemplate.towerType & TOWER_CATEGORY.CANT_REMOVE_TOWER) == 0 && gold >= 0 && energy >= 0 && gold <= tower.stackGold * rate + 1 && energy <= tower.stackEnergy * rate + 1;
    }

    /// Hidden towers stand where the ward has a place for each of them.
    bool MayHide(int playerId, int towerId, MapNodeCoordinate place)
    {
        if (battle.GetPlayer(playerId)?.cardSystem?.invisibleTowerList is not { } hidden || !invisibleIndexes.TryGetValue(playerId, out int first)) return false;
        for (int i = 0; i < hidden.Count && first + i < battle.invisibleTowerNodes.Count; i++)
            if (hidden[i] == towerId && battle.invisibleTowerNodes[first + i] is { HasTileOwner: false } node && node.coordinate.Equals(place)) return true;
        return false;
    }

    /// One bed for each, while he lives.
    bool MayLieDown(int playerId, TowerObject bed) =>
        battle.GetPlayer(playerId) is { linkedBedObject: null, mainPlayerObject: { } character } side && character.IsAlive() && MayReach(side, bed.Location);

    /// What the tower's card offers, for what it costs.
    static bool MayChoose(BattlePlayer side, TowerObject box, int itemId, int gold, int energy) =>
        side.cardSystem?.GetSkillCardData(box.towerTemplate.linkedSkillCardId)?.GetBuffBoxData() is { } row && row.buffBoxItemIds.Contains(itemId)
        && gold >= row.costGold && energy >= row.costEnergy && Affords(side, gold, energy);

    static bool MayAddOn(BattlePlayer side, TowerObject tower, ADDON_TYPE type)
    {
        var (table, category, times) = (TowerAddonDataManager.Instance, tower.towerTemplate.towerType, tower.addonSystem?.GetActivateTime(type) ?? 0);
        return table.ContainsObject(category, type, times) && table.FindObject(category, type, times) is var row && Affords(side, row.fixCostGold, row.fixCostEnergy);
    }

    /// Members' towers only make monsters slower to hit, and no more than they can.
    bool MaySlow(int towerId, int targetId, int buffId, BuffType type, float amount) => IsCallers(towerId) && buffId == -1 && type == BuffType.ATKSPD && amount <= 0
        && battle.FindObject(towerId) is TowerObject { towerAI: ReactingTowerAI tower } && -amount <= tower.EffectValue && battle.FindObject(targetId)?.ownedPlayerID == battle.enemyPlayerID;

    /// For each who fell, once, and by what the member's own bed earns.
    bool MayInherit(BattlePlayer side, long gold, long energy)
    {
        long most = 2 * side.GetResourcesPerSec(TOWER_CATEGORY.BED) * TQRootV2.Instance.constManager.GetLong("MULTI_DEATH_REWARD_CURRENT_BED_EARN_SEC", 0);
        int times = insured.GetValueOrDefault(side.playerID), fallen = battle.Members.Count(member => member != side && member.mainPlayerObject?.IsAlive() != true);
        if (gold < 0 || gold > most || energy != 0 || times >= fallen) return false;
        insured[side.playerID] = times + 1;
        return true;
    }

    /// His own game makes him wait; one that doesn't is not heard so often.
    bool MayMakeFace(int playerId, int emojiId) => MultiEmojiDataManager.Instance.ContainsObject(emojiId) && HasWaited(faces, playerId, emojiInnerCooltime);

    bool MayGive(BattlePlayer giver, long gold, long energy) =>
        Affords(giver, gold, energy) && HasWaited(gifts, giver.playerID, TQRootV2.Instance.constManager.GetFloat("MULTI_GIFT_COOLTIME_SEC", 0));

    /// On the way two may come closer together.
    bool HasWaited(Dictionary<int, double> last, int playerId, float seconds)
    {
        double now = App.Clock.Real;
        if (now - last.GetValueOrDefault(playerId, double.MinValue) < seconds / 2) return false;
        last[playerId] = now;
        return true;
    }

    /// Whether he can have walked there since he last took something, or since the night began. What he says of his place is not asked.
    bool MayReach(BattlePlayer side, MapNodeCoordinate place)
    {
        if (IsMasters) return true;
        if (side.mainPlayerObject is not { } character || battle.GetStartLocation(side.playerID) is not { } start) return false;
        var (from, since) = steps.GetValueOrDefault(side.playerID, (start.coordinate, -battle.MultiPlayCampaignData.battleReadyTime));
        float speed = side.towerManager.towerBuffHolder.AdjustBuff(character.GetObjectID(), BuffType.MOV, character.objectStats.mov, false), now = battle.GetFloatPassedTime();
        if (Vector3.Distance(battle.WorldOf(from), battle.WorldOf(place)) > Nearer + Faster * speed * (now - since)) return false;
        steps[side.playerID] = (place, now);
        return true;
    }
}
