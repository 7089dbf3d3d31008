/*
 * Puts questions to the badge manager about one prepared account and checks which badges light up.
 * The constructor fills the data tables first, then the player, then the manager, since the
 * player's entries refer to table rows and the manager reads the player. Tests change the account
 * or the clock and ask again through Ask, which steps the application before every question. Three
 * things are covered: each badge type with its arguments, badges bound to times, and badges that
 * go out once the player has looked.
 */
using Game.Tests.Player;
using Morvale.Badge;
using TQ.DataAsset.RawData;
using static TQBadgeType;

namespace Game.Tests;

/// A player for whom there is news everywhere: patient 1, card 101, thing 7, badge 4 and offer 1 are new; the patient, the card and stat 1
/// can grow; mission PLAIN, event E and ward 1 have something to collect, each from its first step.
public sealed class BadgeRuleTests : IDisposable
{
    readonly App app = new() { Logged = (_, _) => { } };
    readonly TQPlayer player;
    readonly TQBadgeManager badges;

    public BadgeRuleTests()
    {
        CardRows.Fill();
        MissionRows.Fill();
        // Cost 2 is the price of the patient's next level and cost 3 that of the stat; the account
        // below can pay both.
        CostDataManager.Instance.Fill(new CostJsonData { costId = 1, slot = 1 }, new CostJsonData { costId = 2, slot = 1, costType = 8, amount = 20 }, new CostJsonData { costId = 3, slot = 1, costType = 900, amount = 1 });
        var patients = CharacterDataManager.Instance.Fill();
        for (int id = 1; id <= 2; id++) patients.RegisterObject(new() { id = id });
        // Patient 2 has no next cost at level 1, so he cannot grow however much the player owns.
        CharacterSkillDataManager.Instance.Fill(new() { characterId = 1, level = 1, nextCostId = 2 }, new() { characterId = 2, level = 1 });
        InventoryDataManager.Instance.Fill(new InventoryJsonData { id = 7 });
        EmblemDataManager.Instance.Fill(new EmblemJsonData { id = 4 });
        ProductCostDataManager.Instance.Fill(new ProductCostJsonData { id = 1, rewardId = 2 });
        // Shop 3 is the one that SHOP_ID_BOX_PASS names below, which makes this product a card
        // box. The tests call it Cost@1, after its payment type and product id.
        ShopProductDataManager.Instance.Fill(new ShopProductJsonData { shopId = 3, rowNo = 1, productId = 1, paymentType = 2 });
        // Both ranks carry rewards, but the player reaches only rank 1, so a question about rank 2
        // must be answered with no.
        MultiplayRankDataManager.Instance.Fill(new() { multiPlayId = 1, rank = 1, rewardId = 2, firstRewardId = 2 }, new() { multiPlayId = 1, rank = 2, rewardId = 2, firstRewardId = 2 });
        // Level 1 leads on to level 2 at cost 3; level 2 has no further cost.
        PlayerPassiveStatDataManager.Instance.Fill(new() { statId = 1, level = 1, nextCostId = 3, locValueUnit = "N/A" }, new() { statId = 1, level = 2, locValueUnit = "N/A" });
        TQRootV2.Instance.constManager.Setup([new() { Key = "SHOP_ID_BOX_PASS", Value = "3" }]);

        player = TQRootV2.Instance.player;
        // The account starts with empty lists; the updates that follow bring the things in.
        player.Setup(new() { body = new()
        {
            publicId = "1", nickname = "Pip", currency = new() { chip = 100, passiveStatPoint = 5 }, characters = [], skillCards = [], inventory = [], emblems = [],
            shopProducts = [], passiveStats = [new() { statId = 1, level = 1 }], loginInfo = new(), gameEvents = [], multiPlayRankings = [], mails = []
        } });
        player.Characters.Update([new() { characterId = 1, level = 1 }, new() { characterId = 2, level = 1 }]);
        // Patients and cards that come in through Update count as new. Patient 2 and card 205 are
        // unmarked to serve as the counterexamples.
        player.Characters.Get(2)!.UnmarkNew(true);
        // Ten copies are enough for card 101 to grow, a single one is not for card 205.
        player.SkillCards.Update([new() { cardId = 101, totalCount = 10 }, new() { cardId = 205, totalCount = 1 }]);
        player.SkillCards.Get(205)!.UnmarkNew(true);
        player.Inventory.Update([new() { id = 7, count = 1 }]);
        player.Emblems.Update([new() { id = 100, emblemId = 4 }]);
        // None of the 3 purchases is used up, so the box can be taken.
        player.ShopProducts.Set(player, [ServerJson.Read<EntityShopProduct>("""{"paymentType":2,"productId":1,"limitCount":{"limitCount":3,"currentCount":0,"countResetPeriod":2000}}""")]);
        player.ShopProducts.GetProduct("Cost@1")!.isNew = true;
        player.Missions.Update([new() { missionId = "PLAIN", completedStep = 1, progress = 10 }]);
        // The event brings its own mission progress as JSON text, apart from the player's
        // missions.
        player.GameEvents.Upsert(new() { id = "E", eventData = """[{"gameEventId":"E","missionId":"PLAIN","completedStep":1,"progress":10}]""" });
        player.MultiplayRankings.Update([new() { multiPlayId = 1, currentTeamRank = 1 }]);
        player.Mails.TriggerGetAll();
        var lobby = player.MainSceneEvent;
        // These flags keep the questions about whole lists lit. Without them only questions about
        // a single thing would be answered with yes, as BadgesGoWhenThePlayerHasLooked shows.
        lobby.requiredVisitCharacterList = lobby.requiredVisitCardInventory = lobby.requiredVisitMenuLab = lobby.requiredVisitMainShop = true;

        // The prefab is set while the component is being added, ahead of Initialization.
        badges = new SceneObject("badges").Add<TQBadgeManager>(one => one.defaultBadgePrefab = new("marker"));
        badges.Initialization();
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Arguments left at -1 or empty count as not given, and what that means depends on the badge
    /// type.
    /// </summary>
    bool Ask(TQBadgeType type, int value = -1, int value2 = -1, string text = "", string text2 = "")
    {
        // Moves on by 1 before each question, well over the 0.01 passed along below, so two
        // questions in a row do not fall on the same moment.
        app.Frame(1);
        return badges.IsActivated(type, new() { IntValue = value, IntValue2 = value2, StringValue = text, StringValue2 = text2 }, 0.01f);
    }

    /// <summary>
    /// How a whole list is asked about differs by type: NEW_CHARACTER takes -1, while the level-up
    /// badges of patients and cards, and NEW_CARD, want 0. Another number names one thing.
    /// NEW_INVEN_ITEM has the thing's id in second place. For an event's mission the texts are
    /// event and mission and the number is the step: step 1 can be collected, step 2 cannot. For
    /// rankings the numbers are the ranking and the class.
    /// </summary>
    [Theory]
    [InlineData(true, MAIL_NEW)]
    [InlineData(false, ANNOUNCEMENT)]
    [InlineData(true, LOGIN_EXT_REWARD)]
    [InlineData(true, NEW_CHARACTER)]
    [InlineData(true, NEW_CHARACTER, 1)]
    [InlineData(false, NEW_CHARACTER, 2)]
    [InlineData(false, NEW_CHARACTER, 3)] // not owned
    [InlineData(false, CHARACTER_LEVEL_UP)] // only 0 asks about all
    [InlineData(true, CHARACTER_LEVEL_UP, 0)]
    [InlineData(true, CHARACTER_LEVEL_UP, 1)]
    [InlineData(false, CHARACTER_LEVEL_UP, 2)]
    [InlineData(false, CARD_LEVEL_UP)]
    [InlineData(true, CARD_LEVEL_UP, 0)]
    [InlineData(true, CARD_LEVEL_UP, 101)]
    [InlineData(false, CARD_LEVEL_UP, 205)]
    [InlineData(false, NEW_CARD)]
    [InlineData(true, NEW_CARD, 0)]
    [InlineData(true, NEW_CARD, 101)]
    [InlineData(false, NEW_CARD, 205)]
    [InlineData(true, NEW_INVEN_ITEM)]
    [InlineData(true, NEW_INVEN_ITEM, 100000, 7)]
    [InlineData(false, NEW_INVEN_ITEM, 100000, 0)]
    [InlineData(false, NEW_INVEN_ITEM, 8, 7)] // no thing of the inventory
    [InlineData(true, NEW_SHOP_PRODUCT)]
    [InlineData(true, NEW_SHOP_PRODUCT, -1, -1, "Cost@1")]
    [InlineData(false, NEW_SHOP_PRODUCT, -1, -1, "Cost@2")]
    [InlineData(true, GETTABLE_CARD_BOX)]
    [InlineData(true, GETTABLE_CARD_BOX, -1, -1, "Cost@1")]
    [InlineData(false, GETTABLE_CARD_BOX, -1, -1, "Cost@2")]
    [InlineData(false, NEW_EVENT_PRODUCT)]
    [InlineData(false, NEW_TODAY_SPECIAL_PRODUCT)]
    [InlineData(true, PLAYER_PASSIVE_LEVEL_UP)]
    [InlineData(true, PLAYER_PASSIVE_LEVEL_UP, 1)]
    [InlineData(false, PLAYER_PASSIVE_LEVEL_UP, 2)]
    [InlineData(false, NFT_GOODS_REWARDABLE)] // no wallets here
    [InlineData(true, MISSION_REWARDABLE)]
    [InlineData(true, MISSION_REWARDABLE, 2000)]
    [InlineData(false, MISSION_REWARDABLE, 1000)]
    [InlineData(true, MISSION_REWARDABLE, -1, -1, "PLAIN")]
    [InlineData(false, MISSION_REWARDABLE, -1, -1, "STEPS")]
    [InlineData(false, MISSION_REWARDABLE, -1, -1, "UNKNOWN")]
    [InlineData(true, GAMEVENT_MISSION_REWARDABLE, -1, -1, "E", "PLAIN")]
    [InlineData(true, GAMEVENT_MISSION_REWARDABLE, 1, -1, "E", "PLAIN")]
    [InlineData(false, GAMEVENT_MISSION_REWARDABLE, 2, -1, "E", "PLAIN")]
    [InlineData(false, GAMEVENT_MISSION_REWARDABLE, -1, -1, "E", "STEPS")]
    [InlineData(false, GAMEVENT_MISSION_REWARDABLE, -1, -1, "E")]
    [InlineData(true, MULTIPLAY_RANKING_REWARDABLE)]
    [InlineData(true, MULTIPLAY_RANKING_REWARDABLE, 1)]
    [InlineData(true, MULTIPLAY_RANKING_REWARDABLE, 1, 1)]
    [InlineData(false, MULTIPLAY_RANKING_REWARDABLE, 1, 2)] // a class that was not reached
    [InlineData(false, MULTIPLAY_RANKING_REWARDABLE, 2)]
    [InlineData(true, MULTIPLAY_RANKING_FIRST_REWARDABLE, 1, 1)]
    [InlineData(true, NEW_EMBLEM)]
    [InlineData(true, NEW_EMBLEM, 4)]
    [InlineData(false, NEW_EMBLEM, 5)]
    public void EachBadgeAsksTheAccount(bool expected, TQBadgeType type, int value = -1, int value2 = -1, string text = "", string text2 = "")
    {
        Assert.Equal(expected, Ask(type, value, value2, text, text2));
        player.publicId = ""; // nobody signed in
        // The account still holds all its news, so a yes that turns into a no here comes from the
        // missing id alone.
        Assert.False(Ask(type, value, value2, text, text2));
    }

    /// They come and go with the clock, whatever the game does meanwhile. A box that comes after the player looked at the shelves is news.
    [Fact]
    public void MarksFollowTheClock()
    {
        // The device clock counts seconds, the entries milliseconds: 2_000_000 and 3_000_000 stand
        // for 2000 and 3000 on this clock. It stays put during frames and moves only when the test
        // sets it.
        double now = 1000;
        Morvale.Net.MVServerTimeManager.Instance.DeviceTime = () => now;
        player.ShopProducts.Update([new() { paymentType = PaymentType.Cost, productId = 1, limitTime = new() { startTime = 2_000_000, endTime = 3_000_000 } }]);
        player.Announcements.Update([new() { id = 1, startDate = 2_000_000, endDate = 3_000_000 }]);
        player.Mails.Set(player, [new() { mailId = 1, hasExpireTime = true, expireTime = 3_000_000 }]);
        // At 1000 the box and the announcement have not begun. The mail has an end but no start,
        // so it shows already.
        Assert.Equal((false, false, true), (Ask(GETTABLE_CARD_BOX), Ask(ANNOUNCEMENT), Ask(MAIL_NEW)));
        now = 2500;
        Assert.Equal((true, true, true), (Ask(GETTABLE_CARD_BOX), Ask(ANNOUNCEMENT), Ask(MAIL_NEW)));
        // Having looked at the shelves puts the box's badge out although the box can still be
        // taken.
        player.MainSceneEvent.isViewedBoxPass = true;
        Assert.False(Ask(GETTABLE_CARD_BOX));
        // The condition now met makes the box available anew, and that outweighs the earlier look.
        player.ShopProducts.Update([new() { paymentType = PaymentType.Cost, productId = 1, limitAlwaysActionRecord = new() { isConditionSatisfied = true } }]);
        Assert.True(Ask(GETTABLE_CARD_BOX));
        // Long past 3000, when the announcement and the mail end; the box is gone as well.
        now = 90_000;
        Assert.Equal((false, false, false), (Ask(GETTABLE_CARD_BOX), Ask(ANNOUNCEMENT), Ask(MAIL_NEW)));
    }

    /// What lists of all things tell goes when the player has been there; each thing keeps its own.
    [Fact]
    public void BadgesGoWhenThePlayerHasLooked()
    {
        var lobby = player.MainSceneEvent;
        // Clearing the visit flags and setting the viewed ones is what remains after the player
        // has been to each place. The account's contents stay as they were.
        lobby.requiredVisitCharacterList = false;
        lobby.requiredVisitCardInventory = false;
        lobby.requiredVisitMenuLab = false;
        lobby.isViewedBoxPass = true;
        lobby.isViewedLoginPopup = true;
        // These ask about whole lists, with 0 or no number, and follow the flags.
        Assert.Equal([false, false, false, false, false], new[] { Ask(CHARACTER_LEVEL_UP, 0), Ask(CARD_LEVEL_UP, 0), Ask(PLAYER_PASSIVE_LEVEL_UP), Ask(GETTABLE_CARD_BOX), Ask(LOGIN_EXT_REWARD) });
        // The same five types, now each with an id, a name or a 1, look at the thing itself and
        // ignore the flags.
        Assert.Equal([true, true, true, true, true], new[] { Ask(CHARACTER_LEVEL_UP, 1), Ask(CARD_LEVEL_UP, 101), Ask(PLAYER_PASSIVE_LEVEL_UP, 1), Ask(GETTABLE_CARD_BOX, text: "Cost@1"), Ask(LOGIN_EXT_REWARD, 1) });
        player.LoginInfo.loginInfo!.isAdRewardReceived = true;
        // The new currency has chips but no passive stat points, so the 1 that cost 3 asks for is
        // missing and stat 1 can no longer grow.
        player.Currency.Set(player, new() { chip = 100 });
        Assert.Equal([false, false], new[] { Ask(LOGIN_EXT_REWARD, 1), Ask(PLAYER_PASSIVE_LEVEL_UP, 1) });
    }
}
