/*
 * Checks how a login reply fills the player, and what a second one may change. The constructor
 * sets the server names and fills the data rows before it calls `Setup` with `Everything`, because
 * the reply refers to those rows by id. Single tests then read the parts of the player, sign in
 * again with a shorter reply, or use a player of their own. A gift that comes with a login is held
 * back from the counters until `HandOver`.
 */
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Player;

public sealed class LoginTests : IDisposable
{
    /// <summary>
    /// One reply that touches each part of the player. The ids hang together: gear 9 in slot 0 is
    /// badge 9 of kind 4, and the current preset 2 holds card 101.
    /// </summary>
    const string Everything = """
        {"serverInfo":"ward.asia","publicId":"P1","nickname":"Pip","currency":{"freeCash":3,"chip":50},"stamina":{"currentStamina":7},
        "multiStamina":{"freeStamina":2},"challengeStamina":{"pricedStamina":4},
        "characters":[{"characterId":1000,"level":1},{"characterId":1001,"level":2}],"currentCampaign":{"maxCampaignId":1,"selectedCharacterId":1001},
        "skillCards":[{"cardId":101,"level":1,"totalCount":15}],"skillCardDeckPresets":[{"presetId":2,"cards":[101]}],
        "skillCardDeck":{"slotCount":3,"presetCount":2,"currentPresetId":2},
        "shopProducts":[{"paymentType":2,"productId":1},{"paymentType":2,"productId":2,"limitDailyRotation":{"isRotation":true}}],
        "mails":[{"mailId":1}],"itemDetails":[{"itemId":1,"amount":5}],"loginInfo":{"currentRewardStep":3},
        "emblems":[{"id":9,"emblemId":4}],"gears":[{"gearType":5000,"gearSlot":0,"gearId":9}],"inventory":[{"id":5,"count":6}],"challenges":[{"challengeId":1,"maxLevel":3}]}
        """;

    readonly App app = new();
    readonly TQPlayer player = new();

    public LoginTests()
    {
        TQRootV2.Instance.settings.serverInfoAsia = "ward.asia";
        TQRootV2.Instance.settings.serverInfoGlobal = "ward.us";
        // Rows for the ids in the reply: cards, characters 1000 and 1001, badge kind 4, inventory
        // row 5 and products 1 and 2. A new id in the reply needs its row here.
        CardRows.Fill();
        BenchRows.Fill<CharacterDataManager, CharacterJsonData, CharacterData, int>(CharacterDataManager.Instance, [new() { id = 1000 }, new() { id = 1001 }]);
        BenchRows.Fill<EmblemDataManager, EmblemJsonData, EmblemData, int>(EmblemDataManager.Instance, [new() { id = 4 }]);
        BenchRows.Fill<TutorialDataManager, TutorialJsonData, TutorialData, int>(TutorialDataManager.Instance, [new() { id = 1 }, new() { id = 2 }]);
        TQRootV2.Instance.constManager.Setup([new() { Key = "SHOP_ID_ON_MAINSHOP", Value = "1" }]);
        ItemDataManager.Instance.Fill(new ItemJsonData { id = 1 });
        InventoryDataManager.Instance.Fill(new InventoryJsonData { id = 5, refItemId = 1 });
        RewardDataManager.Instance.Fill(new RewardJsonData { id = 1, slotNo = 1, itemId = 1 });
        ProductCostDataManager.Instance.Fill(new() { id = 1, rewardId = 1 }, new() { id = 2, rewardId = 1 });
        ShopProductDataManager.Instance.Fill(new ShopProductJsonData { shopId = 1, productId = 1, paymentType = 2 });
        Assert.True(player.isNull);
        player.Setup(Reply(Everything));
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Goes through `ServerJson`, so the names in the text have to be those the reader expects.
    /// </summary>
    static ResponseLogin Reply(string body) => new() { body = ServerJson.Read<ResponseLogin.Body>(body) };

    [Fact]
    public void ALoginBringsEverythingThatThePlayerHas()
    {
        Assert.Equal(("Pip", "P1", false, 2), (player.Nickname, player.PublicId, player.isNull, player.newbieLevel));
        // Cash and the two special staminas are each sent with only one of their parts, so the sum
        // equals that part.
        Assert.Equal((3, 50, 7, 2, 4), (player.Currency.cash, player.Currency.chip, player.Stamina.stamina, player.MultiStamina.stamina, player.ChallengeStamina.stamina));
        Assert.Equal((1001, 2), (player.Characters.SelectedCharacter!.characterId, player.Characters.SelectedCharacter.level));
        // The two tutorials are not in the reply; they come from the two tutorial rows.
        Assert.Equal((6, 3, 1, 2), (player.Inventory.GetCount(5), player.Challenges.Get(1)!.maxLevel, player.Mails.newItemCount, player.Tutorials.GetAllItems().Count));
        // True because the reply brought an item that has not been handed over yet.
        Assert.Equal((3, true), (player.LoginInfo.loginInfo!.currentRewardStep, player.LoginInfo.hasReceivedReward));
        var lobby = player.MainSceneEvent;
        Assert.Equal((false, true, false), (lobby.requiredVisitMainShop, lobby.requiredTodaySpecialShop, lobby.requiredEventShop));
    }

    /// Until he is shown it, no counter tells of it; he can pay with it all the same.
    [Theory]
    [InlineData(50, 20, 0, 30)]
    [InlineData(50, 20, 10, 30)]
    [InlineData(50, 20, 45, 30)]
    public void AGiftIsCountedWhenItIsHandedOver(int all, int gift, int paid, int before)
    {
        const int Chips = 40;
        // Without the type CHIP the gift could not be told apart as part of the chips.
        ItemDataManager.Instance.Fill(new ItemJsonData { id = Chips, itemType = (int)ITEM_TYPE.CHIP, isHidden = "N" });
        var one = new TQPlayer();
        one.Setup(Reply($$"""{"publicId":"P2","nickname":"Ann","currency":{"chip":{{all}}},"itemDetails":[{"itemId":{{Chips}},"amount":{{gift}}}]}"""));
        // He can pay up to the full 50, and 51 is refused.
        Assert.Equal((before, true, false), (one.Currency.chip, one.HasCost(TQCostType.Chip, -1, all), one.HasCost(TQCostType.Chip, -1, all + 1)));
        Assert.True(one.UseCost(TQCostType.Chip, -1, paid));
        Assert.Equal(Math.Max(0, before - paid), one.Currency.chip);
        // Neither the missing currency nor the empty item list may wipe out the chips or the
        // waiting gift.
        one.Setup(Reply("""{"publicId":"P2","nickname":"Ann","itemDetails":[]}""")); // he signs in again meanwhile
        // Hands out the gift once; after it nothing is left to receive.
        Assert.Equal(gift, Assert.Single(one.LoginInfo.HandOver(one)).amount);
        Assert.Equal((all - paid, false), (one.Currency.chip, one.LoginInfo.hasReceivedReward));
    }

    /// As after a lost connection. The gift still waits.
    [Fact]
    public void ASecondOneLeavesWhatItDoesNotTell()
    {
        // Taken before the second login, to prove that the object is kept and updated, not
        // replaced.
        var characters = player.Characters;
        player.Setup(Reply("""{"publicId":"P1","nickname":"Pip","currentCampaign":{"maxCampaignId":2,"selectedCharacterId":1000},"itemDetails":[]}"""));
        // Chips, characters and inventory are not in the second reply and stay. Only the campaign
        // moved from 1 to 2, and `newbieLevel` goes from 2 to 9999 with it.
        Assert.Equal((50, 2, 6, 9999), (player.Currency.chip, player.Characters.GetAllItems().Count, player.Inventory.GetCount(5), player.newbieLevel));
        Assert.Equal((1000, true, 3), (characters.SelectedCharacter!.characterId, player.LoginInfo.hasReceivedReward, player.LoginInfo.loginInfo!.currentRewardStep));
    }

    /// <summary>
    /// The shown id is the server name in capitals with a prefix and an underscore for the dot. The
    /// location is found by exact comparison with the settings, so "Ward.asia" shows the same id as
    /// "ward.asia" but has no location.
    /// </summary>
    [Theory]
    [InlineData("ward.us", "QX_WARD_US", SERVER_LOCATION.US)]
    [InlineData("ward.asia", "QX_WARD_ASIA", SERVER_LOCATION.ASIA)]
    [InlineData("Ward.asia", "QX_WARD_ASIA", SERVER_LOCATION.NONE)]
    [InlineData("", "", SERVER_LOCATION.US)]
    public void RoomsMeetWhereTheServerIs(string serverInfo, string shown, SERVER_LOCATION location)
    {
        // Sets US first, so that ASIA or NONE can only come from the assignment below.
        player.serverInfo = "ward.us";
        player.serverInfo = serverInfo;
        Assert.Equal((shown, location), (player.displayServerId, player.relayServerLoc));
    }

    [Fact]
    public void BotsHaveNothingButAName()
    {
        var bot = TQPlayer.CreateBot("BOT");
        Assert.Equal(("BOT", "__bot__", true, "", SERVER_LOCATION.ASIA, 2), (bot.Nickname, bot.PublicId, bot.isBot, bot.displayServerId, bot.relayServerLoc, bot.Tutorials.GetAllItems().Count));
        // Making a bot must not sign anybody in.
        Assert.True(TQRootV2.Instance.player.isNull);
        Assert.Null(bot.Characters.SelectedCharacter);
    }

    [Fact]
    public void BattlesAskWhoeverIsSignedIn()
    {
        // Fetched before the login and used again after it: the account looks up the signed-in
        // player at each question, and must answer with an empty name, -1 and no cards while there
        // is none.
        var account = IBattleAccount.Current;
        Assert.Equal(("", -1, 0), (account.nickname, account.EmblemId, account.DeckCards.Count()));
        // The player of the root, not the field of this class, is the one that battles ask.
        TQRootV2.Instance.player.Setup(Reply(Everything));
        var card = Assert.Single(account.DeckCards);
        // The badge kind 4 is found by way of the gear in slot 0 and badge 9.
        Assert.Equal(("Pip", 4, 101, 1), (account.nickname, account.EmblemId, card.id, card.level));
    }
}
