namespace Servers;

/// Cards, the decks they lie in, and badges.
public sealed partial class GameServer
{
    const int EmptySlot = -1;

    void AddCards()
    {
        Add<RequestSkillCardUpgrade, ResponseGameSkillCardUpgrade>(RaiseCard);
        Add<RequestSkillCardExpandSlot, ResponseGameSkillCardExpandSlot>(AddSlot);
        Add<RequestSkillCardExpandPreset, ResponseGameSkillCardExpandPreset>(AddPreset);
        Add<RequestSkillChangePreset, ResponseGameSkillChangePreset>(ChangePreset);
        Add<RequestSkillChangeDeck, ResponseGameSkillChangeDeck>(ChoosePreset);
        Add<RequestEmblemEquip, ResponsePlayerGearEmblemEquip>(WearEmblem);
    }

    /// Copies stay on record: what a level takes is counted from the first card on.
    ResponseGameSkillCardUpgrade RaiseCard(Turn turn, RequestSkillCardUpgrade asked)
    {
        int id = asked.cardId;
        var card = turn.Player.skillCards.Find(one => one.cardId == id);
        int tier = Tables.Find<SkillCardJsonData>(row => row.id == id)?.tier ?? 0;
        var row = Row(card?.level ?? -1);
        int spent = card is { level: > 0 } ? Row(card.level - 1)!.totalNextReqCardCount : 0;
        if (card == null || row is not { nextReqCardCount: > 0 } || card.totalCount - spent < row.nextReqCardCount) throw new Refused(Refused.Invalid);

        turn.Pay(row.nextCostId);
        turn.Grant(row.upgradeRewardId);
        card.level++;
        turn.Touch(card);
        turn.Count("CARD_LEVEL_UP");
        turn.Count("LEVEL_UP");
        return new() { body = turn.Rewarded(new ResponseGameSkillCardUpgrade.Body { card = card }) };

        SkillCardTierJsonData? Row(int level) => Tables.Find<SkillCardTierJsonData>(one => one.tier == tier && one.lv == level);
    }

    ResponseGameSkillCardExpandSlot AddSlot(Turn turn)
    {
        var deck = turn.Player.deck;
        var row = Tables.Find<SkillCardDeckSlotJsonData>(row => row.slot == deck.slotCount);
        PayForMore(turn, row?.nextReqMaxCampaignId, row?.nextCostId);
        return new() { body = turn.Rewarded(new ResponseGameSkillCardExpandSlot.Body { expandedSlot = ++deck.slotCount }) };
    }

    ResponseGameSkillCardExpandPreset AddPreset(Turn turn)
    {
        var deck = turn.Player.deck;
        var row = Tables.Find<SkillCardDeckPresetJsonData>(row => row.slot == deck.presetCount);
        PayForMore(turn, row?.nextReqMaxCampaignId, row?.nextCostId);
        deck.currentPresetId = ++deck.presetCount;
        turn.Player.presets.Add(EntitySkillCardDeckPreset.Empty(deck.presetCount));
        return new() { body = turn.Rewarded(new ResponseGameSkillCardExpandPreset.Body { expandedPreset = deck.presetCount }) };
    }

    ResponseGameSkillChangePreset ChangePreset(Turn turn, RequestSkillChangePreset asked)
    {
        var player = turn.Player;
        int id = Preset(turn, asked.presetId);
        int[] cards = asked.cards, used = Array.FindAll(cards, card => card != EmptySlot);
        if (cards.Length != player.deck.slotCount || used.Distinct().Count() != used.Length
            || !Array.TrueForAll(used, card => player.skillCards.Exists(one => one.cardId == card && one.level > 0))) throw new Refused(Refused.Invalid);
        player.presets.RemoveAll(one => one.presetId == id);
        player.presets.Add(new() { presetId = id, cards = cards });
        return new();
    }

    ResponseGameSkillChangeDeck ChoosePreset(Turn turn, RequestSkillChangeDeck asked)
    {
        turn.Player.deck.currentPresetId = Preset(turn, asked.presetId);
        return new();
    }

    /// 0 takes the badge off.
    ResponsePlayerGearEmblemEquip WearEmblem(Turn turn, RequestEmblemEquip asked)
    {
        var player = turn.Player;
        long id = asked.id;
        var emblem = player.emblems.Find(one => one.id == id);
        if (asked.slot != 0 || emblem == null && id != 0) throw new Refused(Refused.Invalid);
        var gear = new EntityGear { gearType = GEAR_TYPE.EMBLEM, gearId = id };
        player.gears.RemoveAll(one => one._key_ == gear._key_);
        if (emblem != null) player.gears.Add(gear);
        return new() { body = new() { emblemInfo = emblem, gearInfo = gear } };
    }

    static int Preset(Turn turn, int id) => id >= 1 && id <= turn.Player.deck.presetCount ? id : throw new Refused(Refused.Invalid);

    /// The last one has no next.
    static void PayForMore(Turn turn, int? night, int? cost)
    {
        if (cost is not > 0 || turn.Player.campaign.maxCampaignId < night) throw new Refused(Refused.Invalid);
        turn.Pay(cost.Value);
    }
}
