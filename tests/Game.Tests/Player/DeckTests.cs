/*
 * Checks how a deck of skill cards is edited locally and pushed to the server. Deck sets up a
 * committed starting state, Equip and Unequip change it, and Push sends the difference, if there
 * is one, and calls back when it is settled. Answers scripts the results, and Sent turns the
 * received requests into text that is compared with Change. Until lets replies arrive, so edits
 * made before it happen while a deck is still on its way.
 */
using System.Text.Json.Nodes;
using Game.Tests.Server;
using TQ.ServerApis.Responses.Game;
using static TQ.ServerApis.Responses.Game.ResponseGameHeader;

namespace Game.Tests.Player;

public sealed class DeckTests : ServerStage
{
    const int None = TQPlayerSkillCardDeckPreset.EMPTY_ID;

    readonly TQPlayer player;
    readonly TQPlayerSkillCardDeckPresets decks;

    /// Decks of three slots. The player owns cards 101 and 205.
    public DeckTests()
    {
        CardRows.Fill();
        player = TQRootV2.Instance.player;
        // Card 206 has table rows but is not owned, so a deck can hold its id without yielding a
        // card.
        player.skillCards.Set(player, [new() { cardId = 101, level = 2 }, new() { cardId = 205, level = 1 }]);
        decks = player.skillCardDeckPresets;
        decks.SetCurrentStatus(new() { presetCount = 2, slotCount = 3, currentPresetId = 1 });
        TQRootV2.Instance.serverApiManager.game.Connect(server.Address, 10);
        Answers(Result.Success);
    }

    void Answers(params Result[] results)
    {
        int count = 0;
        // One result is used per request and the last one repeats: after Success, Error the second
        // request and all later ones fail. At least one result must be given.
        server.Answer = asked => server.Send(asked.Path, new ResponseGame { header = { result = results[Math.Min(count++, results.Length - 1)] } });
    }

    TQPlayerSkillCardDeckPreset Deck(params int[] cards)
    {
        decks.Set(player, [new() { presetId = 1, cards = cards }]);
        // Commit makes these cards the state that Push compares with. Without it the starting
        // cards would themselves count as a change.
        decks.CurrentPreset.Commit();
        return decks.CurrentPreset;
    }

    /// <summary>
    /// Only path and body are kept, so the header plays no part in the comparison.
    /// </summary>
    IEnumerable<string> Sent => server.Requests.Select(asked => $"{asked.Path} {JsonNode.Parse(asked.Plain)!["body"]!.ToJsonString()}");

    static string Change(params int[] cards) => $$"""skillcard/change/preset {"presetId":1,"cards":[{{string.Join(',', cards)}}]}""";

    [Fact]
    public void CardsTakeTheirSlotsAndLeaveThem()
    {
        var deck = Deck(101, 999, 205);
        Assert.Equal(("101|205", "2|1"), deck.GetSkillCardStrings()); // the player doesn't own 999
        // Slots count from 1 here but from 0 in Equip. Card 999 yields nothing yet keeps slot 2
        // filled, so no slot is empty.
        Assert.Equal((101, null, 205, null), (deck.GetSkillCard(1)?.key, deck.GetSkillCard(2), deck.GetSkillCard(3)?.key, deck.GetSkillCard(4)));
        Assert.Equal((false, 0), (deck.HasEmptySlot(), deck.CountEmptySlot()));

        deck = Deck(101);
        Assert.Equal((2, 1), (deck.CountEmptySlot(), deck.cardIds.Count));
        // Asking for an empty slot has an effect: it lengthens the list from one entry to two. The
        // tuple is evaluated from left to right, so the count already shows it.
        Assert.Equal((1, 2), (deck.GetEmptySlotId(), deck.cardIds.Count));
        // The gap before index 2 is filled with None, so that 205 keeps its place.
        deck.Equip(2, 205);
        Assert.Equal([101, None, 205], deck.cardIds);
        deck.Equip(0, 206);
        deck.Unequip(205);
        // Card 7 is not in the deck, and taking it out changes nothing.
        deck.Unequip(7);
        Assert.Equal([206, None, None], deck.cardIds);
        Assert.Equal((0, None, false), (deck.GetSlotIndex(206), deck.GetSlotIndex(205), deck.isEquipped(101)));
        Assert.Empty(deck.GetSkillCards());
        Assert.Equal(("", ""), deck.GetSkillCardStrings());

        // No record was set for preset 2. It comes into being empty, with all three slots free,
        // and later lookups return the same object.
        decks.UpdatePresetId(2);
        Assert.Equal((2, 3), (decks.CurrentPreset.presetId, decks.CurrentPreset.CountEmptySlot()));
        Assert.Same(decks.CurrentPreset, decks.GetOrDefault(2));
    }

    [Fact]
    public void OnlyChangesAreSentAndWhatIsRefusedIsUndone()
    {
        var deck = Deck(101);
        Answers(Result.Success, Result.Error);
        // Nothing has changed, so no request goes out, but the callback still runs.
        deck.Push(() => events.Add("same"));
        deck.Equip(0, 205);
        deck.Push(() => events.Add("changed"));
        Until(() => events.Count == 2);
        deck.Equip(1, 101);
        deck.Push(() => events.Add("refused"));
        Until(() => events.Count == 3);
        // The refusal brings back the last accepted state, and the cards derived from it as well.
        Assert.Equal([205], deck.cardIds);
        Assert.Equal([205], deck.GetSkillCards().Select(card => card.key));
        // After the undo there is no difference left to send, as the two requests below confirm.
        deck.Push(null);
        Assert.Equal(["same", "changed", "refused"], events);
        Assert.Equal([Change(205, None, None), Change(205, 101, None)], Sent);
    }

    [Fact]
    public void WhoeverAsksWhileADeckIsOnItsWayHearsTheAnswerToo()
    {
        server.Holds = true;
        var deck = Deck();
        deck.Equip(0, 101);
        deck.Push(() => events.Add("first"));
        deck.Push(() => events.Add("second"));
        // The request has arrived but its reply is held back, so neither callback may have run
        // yet.
        Until(() => !server.Requests.IsEmpty);
        Assert.Empty(events);
        server.Holds = false;
        Until(() => events.Count == 2);
        Assert.Equal(["first", "second"], events);
        // The second push had nothing to add and shares the first one's request.
        Assert.Equal([Change(101, None, None)], Sent);
    }

    /// The last one may well be what the server had at first: it must get it all the same.
    [Fact]
    public void ChangesMadeWhileADeckIsOnItsWayFollowIt()
    {
        var deck = Deck(101);
        deck.Equip(0, 205);
        deck.Push(null);
        // No reply has been handled since the push above, so this edit falls into the time when
        // 205 is under way.
        deck.Equip(0, 101);
        deck.Push(() => events.Add("back"));
        Until(() => events.Count == 1);
        Assert.Equal([Change(205, None, None), Change(101, None, None)], Sent);
        // Empty slots are sent to fill up three places but are not kept at the end of the
        // committed list.
        Assert.Equal([101], deck.cachedCardIdList);
    }
}
