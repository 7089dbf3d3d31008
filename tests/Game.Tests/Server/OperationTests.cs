/*
 * Pins down the path and JSON body that each operation of TQServerApiGame sends. A test hands its
 * calls to Sends, which makes them, waits until as many requests have arrived as there are
 * expected lines, and compares them in order of arrival. The server answers each of them with a
 * bare success, which is enough to run the callbacks that start further calls. Property names,
 * their order and the presence of an empty body are all part of what is compared.
 */
using System.Text.Json.Nodes;
using TQ.ServerApis.Responses.Game;
using static TQServerApiGame;

namespace Game.Tests.Server;

/// What each operation asks, word for word: the server reads these paths and names.
public sealed class OperationTests : ServerStage
{
    /// <summary>
    /// Looked up at each use, so that it follows TQRootV2.Instance; a static field would hold on to
    /// the object that the first test found.
    /// </summary>
    static TQServerApiGame game => TQRootV2.Instance.serverApiManager.game;

    public OperationTests()
    {
        game.Connect(server.Address, 10);
        // The one answer serves all paths, so it has a header but no body: a callback in these
        // tests must not rely on one.
        server.Answer = asked => server.Send(asked.Path, new ResponseGame { header = { result = ResponseGameHeader.Result.Success } });
    }

    /// Path and body of each call, and the path alone of one without a body.
    void Sends(Action calls, params string[] expected)
    {
        // The calls are made one after another without a frame between them, so a call with the
        // same path and body as one still waiting would be dropped and the count never reached.
        calls();
        Until(() => server.Requests.Count == expected.Length);
        // Only the body is compared, since the header varies with the version. A request without
        // one ends in a space, which TrimEnd removes, so "mail/get/all" means no body and
        // "account/disable {}" would mean an empty one.
        Assert.Equal(expected, server.Requests.Select(one => (one.Path + " " + JsonNode.Parse(one.Plain)!["body"]?.ToJsonString()).TrimEnd()));
    }

    [Fact]
    public void Accounts() => Sends(() =>
    {
        // The language goes out as the number of its TQServerLanguageType, not of the
        // TQLanguageType that is passed in.
        game.LoginGuest("me", TQLanguageType.KO, true);
        game.LoginFirebase("pass", TQLanguageType.EN, false);
        // All five values are sent, -1 included, unlike the consents of the central server, which
        // are left out when not given.
        game.UpdatePrivacy(1, -1, 2, -1, 0);
        game.Disable();
        game.LinkFirebase(3, "pass");
        // The order of the two ids matters: the first account stays alive and the second is
        // disabled. Both are strings, so the compiler would not notice a swap.
        game.LinkFirebaseSwitch(5, "one", "other");
        game.ChangeNickname("Dot");
        game.LoginRewardFlag();
        game.LoginRewardCost();
    },
        $$"""auth/login/guest {"accountId":"me","language":{{(int)TQServerLanguageType.KO}},"byReconnect":true}""",
        $$"""auth/login/firebase {"idToken":"pass","language":{{(int)TQServerLanguageType.EN}},"byReconnect":false}""",
        """account/update/privacy {"agreeToTermsAndConditions":1,"optInOutConsent":-1,"pushConsent":2,"marketingConsent":-1,"pushNightTimeConsent":0}""",
        "account/disable",
        """account/link/firebase {"loginType":3,"idToken":"pass"}""",
        """account/link/firebase/switch {"loginType":5,"selectedAccountIdWillBeAlive":"one","notSelectedAccountIdWillBeDisabled":"other"}""",
        """player/changenickname {"nickname":"Dot"}""",
        "loginreward/flag {}",
        "loginreward/cost {}");

    /// Not a byte may change: a house may be older than the game.
    [Fact]
    public void LettersGoOutAsTheyAlwaysDid()
    {
        game.ChangeNickname("Zoë \"<&'+/\\ 잘 😴\n");
        Assert.EndsWith("""
            ,"body":{"nickname":"Zo\u00EB \u0022\u003C\u0026\u0027\u002B/\\ \uC798 \uD83D\uDE34\n"}}
            """, server.Requests.Single().Plain);
    }

    [Fact]
    public void Nights()
    {
        // The numbers from 2 to 14 differ, so that two fields changed about would show. The three
        // fields set to 99 must not be sent at all, and doorLevel, which is not set here, goes out
        // as 1.
        var record = new CampaignRecord
        {
            victoryType = 1, bossKillCount = 2, isDoorBroken = true, bedLevel = 3, attackLevel = 4, pharmacyLevel = 5, produceLevel = 99, removeTowerCount = 6,
            buildTowerTypeCount = 7, supplyCount = 8, earnBedMaxGold = 9, earnAtmMaxGold = 10, earnIVMaxGold = 11, earnMaxEnergy = 12, startGold = 13,
            startEnergy = 14, statBed = 99, bedBuff = 99
        };
        Sends(() =>
        {
            game.CampaignSelectedCharacter(1001);
            game.CampaignStart(7);
            game.CampaignEnd(7, CampaignResult.Victory, "token", 61, record);
            game.CampaignEndMultiplyAdFlag();
            // Only the campaign, the result and the token go out here, without playtime or record;
            // Defeat is sent as 2.
            game.CampaignEndMultiply(7, CampaignResult.Defeat, "token");
            // The use type picks the path and does not appear in the body, which stays empty. The
            // names differ in places: paidup_bed goes to campaign/paidup/shelter.
            game.CampaignBattleADFlag(BattleADUseType.paidup_bed);
            game.CampaignBattleADFlag(BattleADUseType.revival);
            game.CampaignBattleADCost(BattleADUseType.paidup_door);
            game.CampaignBattleADCost(BattleADUseType.firsttower);
            // The flag is not sent either: true picks freesupply and false picks supply, each with
            // its play time.
            game.SupplyRewardCost(true, 30);
            game.SupplyRewardCost(false, 31);
            game.CampaignTrialCost(1002);
        },
            """campaign/selectedcharacter {"characterId":1001}""",
            """campaign/start {"campaignId":7}""",
            """campaign/complete {"campaignId":7,"campaignResult":1,"token":"token","playtime":61,"campaignRecord":{"attackLevel":4,"bedLevel":3"""
                + ""","bossKillCount":2,"buildTowerTypeCount":7,"doorLevel":1,"isDoorBroken":true,"pharmacyLevel":5,"removeTowerCount":6,"supplyCount":8"""
                + ""","victoryType":1,"earnAtmMaxGold":10,"earnBedMaxGold":9,"earnIVMaxGold":11,"earnMaxEnergy":12,"startGold":13,"startEnergy":14}}""",
            "campaign/complete/multiply/flag {}",
            """campaign/complete/multiply/cost {"campaignId":7,"campaignResult":2,"token":"token"}""",
            "campaign/paidup/shelter/flag {}",
            "campaign/revival/flag {}",
            "campaign/paidup/door/cost {}",
            "campaign/firsttower/cost {}",
            """campaign/freesupply/cost {"playTime":30}""",
            """campaign/supply/cost {"playTime":31}""",
            """campaign/trial/cost {"characterId":1002}""");
    }

    [Fact]
    public void Challenges()
    {
        // Left without its closing brace, so that the two mission fields can follow in the same
        // object. It is what a record with nothing filled in looks like, with doorLevel at 1.
        const string Nothing = """{"attackLevel":0,"bedLevel":0,"bossKillCount":0,"buildTowerTypeCount":0,"doorLevel":1,"isDoorBroken":false,"pharmacyLevel":0"""
            + ""","removeTowerCount":0,"supplyCount":0,"victoryType":0,"earnAtmMaxGold":0,"earnBedMaxGold":0,"earnIVMaxGold":0,"earnMaxEnergy":0,"startGold":0,"startEnergy":0""";
        Sends(() =>
        {
            game.ChallengeStart(2, 3);
            // Each id is followed by a bar, the last one too, so 3 and 7 become "3|7|".
            game.ChallengeEnd(2, 3, 4, CampaignResult.Victory, "token", new() { missionRewardCnt = 2, selectedMissionRewardIds = [3, 7] });
            // A null record is sent as an empty one, with no missions and an empty id text, rather
            // than left out.
            game.ChallengeEnd(2, 3, 4, CampaignResult.None, "token", null);
            game.GetChallengeDetail(2);
        },
            """challenge/start {"challengeId":2,"level":3}""",
            """challenge/complete {"challengeId":2,"level":3,"clearedWaveId":4,"campaignResult":1,"token":"token","campaignRecord":"""
                + Nothing + ""","missionRewardCnt":2,"selectedMissionIds":"3|7|"}}""",
            """challenge/complete {"challengeId":2,"level":3,"clearedWaveId":4,"campaignResult":0,"token":"token","campaignRecord":"""
                + Nothing + ""","missionRewardCnt":0,"selectedMissionIds":""}}""",
            """challenge/detail {"challengeId":2}""");
    }

    [Fact]
    public void Growth()
    {
        Sends(() =>
        {
            game.CharacterLevelUpgrade(1000);
            game.CharacterLevelReset(1000);
            // Five billion does not fit in an int, so this fails if the id is narrowed anywhere on
            // the way. The event and mail ids are checked in the same way.
            game.EmblemEquip(1, 5_000_000_000);
            // There is one level too many: the ids decide the length, and the 7 is not sent.
            game.PassiveStatUpgradeTargets([1, 2], [5, 6, 7]);
            game.PassiveStatReset();
            game.SkillCardUpgrade(4);
            game.SkillCardExpandSlot();
            game.SkillCardExpandPreset();
            // The -1 is sent in its place. Were it filtered out, the 8 would move up from the
            // third position to the second.
            game.SkillCardChangePreset(2, [9, -1, 8]);
            game.SkillCardChangeDeck(2);
        },
            """character/level/upgrade {"characterId":1000}""",
            """character/level/reset {"characterId":1000}""",
            """gear/emblem/equip {"slot":1,"id":5000000000}""",
            """passivestat/upgrade/targets {"statIds":[1,2],"targetLevels":[5,6]}""",
            "passivestat/reset {}",
            """skillcard/upgrade {"cardId":4}""",
            "skillcard/expand/deck/slot {}",
            "skillcard/expand/deck/preset {}",
            """skillcard/change/preset {"presetId":2,"cards":[9,-1,8]}""",
            """skillcard/change/deck/preset {"presetId":2}""");
        // Too few levels are not padded or cut: the call itself throws.
        Assert.Throws<ArgumentOutOfRangeException>(() => game.PassiveStatUpgradeTargets([1, 2], new List<int> { 5 }));
    }

    [Fact]
    public void MissionsAndMail() => Sends(() =>
    {
        game.MissionGetAlwaysAll();
        game.MissionReceiveAlwaysOne("DAILY");
        // The step is sent only when it is given; the call above has no requireStep at all, not a
        // zero.
        game.MissionReceiveAlwaysOne("DAILY", 3);
        game.MissionReceiveAlwaysDaily();
        game.MissionReceiveAlwaysPermanent();
        game.MissionReceiveGameEventOne("event", 5_000_000_000, "KILLS", 2);
        game.GameEventOverAllServerCompletedSteps("event");
        game.MailGetAll();
        game.MailReadOne(1);
        game.MailReceiveOne(5_000_000_000);
        game.MailRemoveOne(2);
        game.MailReceiveAll();
        game.MailRemoveAll();
    },
        "mission/get/always/all",
        """mission/receive/always/one {"missionId":"DAILY"}""",
        """mission/receive/always/one {"missionId":"DAILY","requireStep":3}""",
        "mission/receive/always/daily",
        "mission/receive/always/permanent",
        """mission/receive/gameevent/one {"gameEventId":"event","gameEventSubId":5000000000,"missionId":"KILLS","step":2}""",
        """gameevent/overallserver/completedsteps {"gameEventId":"event"}""",
        "mail/get/all",
        """mail/read/one {"mailId":1}""",
        """mail/receive/one {"mailId":5000000000}""",
        """mail/remove/one {"mailId":2}""",
        "mail/receive/all",
        "mail/remove/all");

    [Fact]
    public void ShopAndWallet() => Sends(() =>
    {
        game.ShopProductRotationProductsReset();
        game.ShopPurchaseFlag();
        game.ShopPurchaseCost(12, 1);
        game.WalletVerify("0x1", "123456");
        game.WalletDisconnect();
        game.WalletGetInfo();
        game.WalletReceiveGoods("COLIN");
    },
        "shop/rotation/reset {}",
        "shop/purchase/flag {}",
        """shop/purchase/cost {"productId":12,"costSlot":1}""",
        """wallet/verifyotp {"address":"0x1","otp":"123456"}""",
        "wallet/disconnect {}",
        "wallet/getinfo {}",
        """wallet/receivegoods {"hero":"COLIN"}""");

    [Fact]
    public void SharedNights()
    {
        // Both objects go out twice. A JsonNode can have only one parent, so EndMultiPlay must not
        // leave them attached to the first body, or the second call would throw.
        var (record, second) = (new JsonObject { ["gold"] = 5 }, new JsonObject { ["step"] = -1 });
        Sends(() =>
        {
            // Each step starts in the callback of the one before, so start and the two completes
            // arrive after all the calls made directly below and stand last in the list. The
            // second complete equals the first and is still sent, because the first has its answer
            // by then. Of the two numbers, 3 is the networkId and 4 the multiPlayId.
            game.CreateMultiPlayRoom(2, true, _ => game.StartMultiPlay("room", "token", 3, 4, _ => End(_ => End(null))));
            game.ShowADInMultiPlay();
            game.MultiPlayEndMultiply("room", "token", 2);
            game.MultiPlayEnter();
            game.MultiPlayMissRewardComplete("room");
            game.MultiplayRankingList(4);
            game.MultiplayRankingReceiveReward(4, 2);
            game.MultiplayRankingReceiveFirstReward(4, 2);
        },
            """multiplay/create {"roomType":2,"freeMode":true}""",
            "multiplay/complete/multiply/flag {}",
            """multiplay/complete/multiply/cost {"roomId":"room","multiPlayResult":2,"token":"token"}""",
            "multiplay/enter {}",
            """multiplay/missreward/complete {"roomId":"room"}""",
            """multiplayranking/list {"multiPlayId":4}""",
            """multiplayranking/receive/reward {"multiPlayId":4,"rank":2}""",
            """multiplayranking/receive/firstreward {"multiPlayId":4,"rank":2}""",
            """multiplay/start {"roomId":"room","multiPlayId":4,"token":"token","networkId":3}""",
            """multiplay/complete {"roomId":"room","multiPlayResult":1,"token":"token","playtime":61,"multiPlayRecord":{"gold":5},"multiPlayRecord2nd":{"step":-1}}""",
            """multiplay/complete {"roomId":"room","multiPlayResult":1,"token":"token","playtime":61,"multiPlayRecord":{"gold":5},"multiPlayRecord2nd":{"step":-1}}""");

        // The last call passes null here, so the callback must be optional.
        void End(Action<ResponseEndMultiPlay>? then) => game.EndMultiPlay("room", "token", 61, 1, record, second, then);
    }
}
