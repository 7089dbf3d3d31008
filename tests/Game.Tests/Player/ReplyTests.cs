/*
 * Checks that replies change the player as soon as they are applied. What any reply can carry goes
 * through Apply, and bodies with rewards go through Update. The constructor starts an App in a
 * scratch folder, fills the data tables and gives the player a known state with Setup, and the
 * tests then build replies in memory without a server. The list named changed records which
 * balances reported a change, in order.
 */
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Player;

public sealed class ReplyTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly App app;
    readonly TQPlayer player = new();
    /// <summary>
    /// Names of the balances, in the order in which onChangedCost reported them.
    /// </summary>
    readonly List<string> changed = [];

    /// The player has 7 of the paid cash, 5 chips, patient 1002 and a mission of an event.
    public ReplyTests()
    {
        // The App comes first, since the texts and tables below are loaded into it, and the tables
        // come before Setup, whose records refer to their rows by id.
        app = scratch.Start();
        scratch.Speak(app, (TQLanguageType.EN, "KILL,Beat {P:0} monsters\nKILLS,{P:0} kills"));
        MissionRows.Fill();
        CardRows.Fill();
        CharacterDataManager.Instance.Fill().RegisterObject(new() { id = 1002 });
        ProductCostDataManager.Instance.Fill([.. Enumerable.Range(1, 2).Select(id => new TQ.DataAsset.RawData.ProductCostJsonData { id = id })]);
        // The event needs its mission PLAIN from the start, because progress for a mission that an
        // event doesn't hold is ignored. Shop products and rankings start empty, so whatever is
        // found there later came from a reply.
        player.Setup(new()
        {
            body =
            {
                currency = new() { pricedCash = 7, chip = 5 }, multiStamina = new(), challengeStamina = new(),
                characters = [new() { characterId = 1002, level = 1 }], shopProducts = [], skillCards = [], emblems = [], passInfos = [],
                multiPlayRankings = [], gameEvents = [new() { id = "hunt", eventData = """[{"gameEventId":"hunt","missionId":"PLAIN"}]""" }]
            }
        });
        // Subscribed after Setup, so the opening balances don't appear in the list.
        player.onChangedCost += (type, _) => changed.Add($"{type}");
    }

    public void Dispose()
    {
        // The App goes first because it works in the folder that scratch removes.
        app.Dispose();
        scratch.Dispose();
    }

    /// <summary>
    /// Throws if the event or its mission is gone, so a reply that dropped them would fail the
    /// test.
    /// </summary>
    long EventProgress => player.gameEvents.Get("hunt")!.missions.GetMission("PLAIN").playerData!.progress;

    TQPlayerShopProduct? Product(int id) => player.shopProducts.GetProduct(PaymentType.Cost, id);

    static EntityShopProduct Sold(int id) => new() { paymentType = PaymentType.Cost, productId = id };

    [Fact]
    public void AnyReplyMayTellWhatElseChanged()
    {
        var reply = new ResponseGame
        {
            isMailReceived = true, updatedMissions = [new() { missionId = "STEPS", progress = 4 }], updatedGameEventMissions = [new() { gameEventId = "hunt", missionId = "PLAIN", progress = 3 }],
            updatedShopProducts = [Sold(1)], reservedMaintenance = new() { id = 1, type = EntityMaintenance.MaintenanceType.Periodic, endDate = 9 }
        };
        // The missions of the player and those of an event arrive in separate lists, and each has
        // to reach its own collection: 4 for STEPS, 3 for PLAIN.
        reply.Apply(player);
        Assert.True(player.mails.isTriggerdGetAll);
        Assert.Equal((4, 3, 1, 9), (player.missions.GetMission("STEPS").currentValue, EventProgress, Product(1)?.productId, player.maintenance.endDate));

        // Missing lists leave everything as it was, and a missing mail flag doesn't take back the
        // earlier one. The maintenance is different: every reply states it anew, so leaving it out
        // clears it.
        new ResponseGame().Apply(player); // the maintenance was called off
        Assert.Equal((true, 4, 3, true), (player.mails.isTriggerdGetAll, player.missions.GetMission("STEPS").currentValue, EventProgress, player.maintenance.IsNull));
    }

    /// The balances come first, so the card is ready for its next level as soon as it is known.
    [Fact]
    public void WhatAReplyGrantsIsThereAtOnce()
    {
        // At level 1 the card has 5 of its 15 copies left and needs 20 chips. The player starts
        // with 5, so if cards were taken before balances, it would be judged not ready and
        // requiredVisitCardInventory would stay false.
        RewardedBodyBase body = new()
        {
            effectToPlayer = new()
            {
                currency = new() { pricedCash = 8, chip = 20 }, multiStamina = new() { freeStamina = 2 }, challengeStamina = new() { pricedStamina = 3 },
                characters = [new() { characterId = 1002, level = 4 }], passInfos = [new() { passType = PassType.SkipAd, startTime = 1 }], skillCards = [new() { cardId = 101, level = 1, totalCount = 15 }]
            },
            itemDetails = [new() { itemId = 2, amount = 1000 }] // only for showing
        };
        body.Update(player);
        // The amounts are new balances, not additions. Applying the same body again therefore
        // changes none of them, and each balance is reported once.
        body.Update(player);
        Assert.Equal(["PricedCash", "Chip", "MultiStamina", "ChallengeStamina"], changed);
        Assert.Equal((8, 20, 2, 3), (player.currency.cash, player.currency.chip, player.multiStamina.stamina, player.challengeStamina.stamina));
        Assert.Equal((4, true, true), (player.characters.Get(1002)!.level, player.passInfos.hasSkipAdPass, player.mainSceneEvent.requiredVisitCardInventory));
    }

    /// Whoever applies them later knows them only as bodies with rewards.
    [Fact]
    public void EachKindOfReplyTakesItsOwnStepToo()
    {
        // Held as the base type, so Update must reach the step of the actual class by itself. The
        // last four bodies are empty: they must pass without an error and without wiping out what
        // those before them brought.
        RewardedBodyBase[] bodies =
        [
            new ResponseGameCharacter.Body { character = new() { characterId = 1002, level = 3 } },
            new ResponseGameEventMissionReceive.Body { rewardReceivedMissions = [new() { gameEventId = "hunt", missionId = "PLAIN", progress = 8 }] },
            new ResponseEndMultiPlay.Body { multiplayRanking = new() { multiPlayId = 1, teamScoreMax = 50 } },
            new ResponseMultiPlayRankingReceive.Body { multiplayRanking = new() { multiPlayId = 2, teamScoreMax = 60 } },
            new ResponsePurchaseCost.Body { shopProduct = Sold(1) },
            new ResponseRotationProductReset.Body { rotationResetCount = new() { currentCount = 1, limitCount = 2 }, shopProducts = [Sold(2)] },
            new ResponsePurchaseCost.Body(), new ResponseGameCharacter.Body(), new ResponseEndMultiPlay.Body(), new ResponseRotationProductReset.Body()
        ];
        foreach (var body in bodies) body.Update(player);
        Assert.Equal((3, 8), (player.characters.Get(1002)!.level, EventProgress));
        Assert.Equal([50, 60], player.multiPlayRankings.GetAllItems().Select(ranking => ranking.teamScoreMax));
        // The exchange of offers adds product 2 but keeps product 1, which was bought before it.
        Assert.Equal(["Cost@1", "Cost@2"], player.shopProducts.GetProducts().Keys);
        Assert.Equal((1, 2), (player.rotationResetCount.currentCount, player.rotationResetCount.limitCount));
    }
}
