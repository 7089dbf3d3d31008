using System.Security.Cryptography;

namespace Servers;

/// Shared wards: their keys, their starts and what they bring.
public sealed partial class GameServer
{
    const string Rooms = "room";
    const string KeyLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ";
    const int KeyLength = 9, MadeRoom = 2, RoomsEach = 10;

    /// The reward that brings back what a night costs.
    const int PaidBack = 1400;

    static readonly TimeSpan roomsLast = TimeSpan.FromDays(2);

    DateTimeOffset nextCleaning;

    void AddRooms()
    {
        Add<RequestMultiPlayEnter, ResponseMultiPlayEnter>(MissedRewards);
        Add<RequestMultiPlayMissRewardComplete, ResponseMultiPlayMissRewardComplete>(ReceiveMissedReward);
        Add<RequestCreateRoom, ResponseCreateRoom>(CreateRoom);
        Add<RequestStartMultiPlay, ResponseStartMultiPlay>(StartRoom);
        Add<RequestEndMultiPlay, ResponseEndMultiPlay>(CompleteRoom);
        AddFlag<RequestShowADInMultiPlay, ResponseShowADInMultiPlay>(Ads.Ward, static turn =>
        {
            if (!turn.Player.battles.Exists(one => one is { kind: BattleData.Shared, isReported: true, isMultiplied: false, isFree: false })) throw new Refused("NOT_AVAILABLE_ADS");
        });
        Add<RequestMultiPlayEndMultiply, ResponseMultiPlayEndMultiply>(DoubleRoom);
    }

    ResponseCreateRoom CreateRoom(Turn turn, RequestCreateRoom asked)
    {
        int type = asked.roomType;
        bool isFree = asked.freeMode;
        if (type is not (1 or MadeRoom) || isFree && type != MadeRoom) throw new Refused(Refused.Invalid);
        CleanRooms(turn.Now);
        var room = new Room
        {
            id = Turn.NewToken(), token = Turn.NewToken(), publicId = RandomNumberGenerator.GetString(KeyLetters, KeyLength), seed = Random.Next(), isFree = isFree,
            multiPlayId = CurrentWard(isFree, turn.Now).id, createdTime = turn.Time
        };
        // Friends may still wait in one that its maker left, but not in the one before all of these.
        var made = Store.Read<List<string>>(RoomsOf, turn.Player.accountId) ?? [];
        if (made.Count == RoomsEach)
        {
            if (Store.Read<Room>(Rooms, made[0]) is { members.Count: 0 }) Store.Remove(Rooms, made[0]);
            made.RemoveAt(0);
        }
        Store.Write(RoomsOf, turn.Player.accountId, (List<string>)[.. made, room.id]);
        Store.Write(Rooms, room.id, room);
        return new() { body = new() { roomData = new() { id = room.id, seed = room.seed, token = room.token, multiPlayId = room.multiPlayId, publicId = room.publicId } } };
    }

    /// Every member calls it, once the room's master has given him his number on the relay. What he says must be what is written there.
    ResponseStartMultiPlay StartRoom(Turn turn, RequestStartMultiPlay asked)
    {
        var player = turn.Player;
        int ward = asked.multiPlayId, number = asked.networkId;
        if (Store.Read<Room>(Rooms, asked.roomId) is not { } room || room.token != asked.token) throw new Refused(Refused.Invalid);
        if (!room.members.Exists(one => one.accountId == player.accountId))
        {
            // The master calls as soon as he has written the numbers, and the relay may still have to hear of it.
            if ((SeatOf(player.publicId) ?? throw new Early()) != new WardSeat(room.id, ward, number) || !Wards(room.isFree).Any(one => one.id == ward)) throw new Refused(Refused.Invalid);
            room.multiPlayId = ward;
            if (!room.isFree) turn.Pay(TQCostType.MultiStamina, -1, 1);

            room.members.Add(new() { accountId = player.accountId, player = Show(player, ward, number) });
            Store.Write(Rooms, room.id, room);
            var battle = turn.Begin(BattleData.Shared, ward);
            battle.token = room.token;
            battle.seed = room.seed;
            battle.roomId = room.id;
            battle.isFree = room.isFree;
        }
        return new() { body = new() { multiStamina = player.multiStamina } };
    }

    ResponseEndMultiPlay CompleteRoom(Turn turn, RequestEndMultiPlay asked)
    {
        var battle = RoomBattle(turn, asked.roomId);
        if (battle.token != asked.token) throw new Refused("NO_SUCH_PLAYER_DATA");
        if (battle.isReported) return new() { body = turn.AnsweredAgain(battle, new ResponseEndMultiPlay.Body { multiplayRanking = Ranking(turn.Player, battle.id) }) };

        turn.Record = asked.multiPlayRecord;
        turn.CheckPlayTime(battle, asked.playtime);
        battle.result = asked.multiPlayResult == Victory ? Victory : Defeat;
        // The ward is won at dawn, and not before.
        if (battle.result == Victory) turn.CheckPlayTime(battle, Ward(battle.id).playTimeSec);
        if (battle.isFree || PayBack(turn, battle)) return new() { body = turn.Answered(battle, new ResponseEndMultiPlay.Body { multiplayRanking = Ranking(turn.Player, battle.id) }) };

        turn.Grant(RewardOf(battle));
        CountRoom(turn, battle);
        return new() { body = turn.Answered(battle, new ResponseEndMultiPlay.Body { multiplayRanking = Report(turn, battle) }) };
    }

    ResponseMultiPlayEndMultiply DoubleRoom(Turn turn, RequestMultiPlayEndMultiply asked)
    {
        var battle = RoomBattle(turn, asked.roomId);
        if (battle.token != asked.token || !battle.isReported || battle.isFree) throw new Refused(Refused.Invalid);
        if (battle.isMultiplied) throw new Refused("ALREADY_RECEIVED");
        turn.UseAd(Ads.Ward);
        battle.isMultiplied = true;
        var ward = Ward(battle.id);
        turn.GrantRest(battle.result == Victory ? ward.victoryAdRewardId : ward.defeatAdRewardId, RewardOf(battle));
        return new() { body = turn.Rewarded(new ResponseMultiPlayEndMultiply.Body()) };
    }

    /// Wards that were begun and of which nothing was heard since, the oldest first.
    ResponseMultiPlayEnter MissedRewards(Turn turn) => new()
    {
        body = new()
        {
            missRewards = [.. turn.Player.battles.Where(one => one is { kind: BattleData.Shared, isReported: false, isFree: false }).OrderBy(one => one.startTime)
                .Select(one => new EntityMultiplayMissReward { roomId = one.roomId, missRewardId = MissedRewardOf(turn, one), createdTime = one.startTime })]
        }
    };

    ResponseMultiPlayMissRewardComplete ReceiveMissedReward(Turn turn, RequestMultiPlayMissRewardComplete asked)
    {
        var battle = RoomBattle(turn, asked.roomId);
        if (battle.isReported) throw new Refused("ALREADY_RECEIVED");
        if (battle.isFree) throw new Refused(Refused.Invalid);
        battle.result = Defeat;
        if (!PayBack(turn, battle)) turn.Grant(RewardOf(battle));
        return new() { body = turn.Answered(battle, new ResponseMultiPlayMissRewardComplete.Body()) };
    }

    /// If the night never began for him, he has back what it cost, and nothing else: there is nothing to double either.
    bool PayBack(Turn turn, BattleData battle)
    {
        if (MissedRewardOf(turn, battle) != PaidBack) return false;
        turn.Grant(PaidBack);
        return battle.isMultiplied = true;
    }

    /// Rooms that nobody can report any more.
    void CleanRooms(DateTimeOffset now)
    {
        if (now < nextCleaning) return;
        nextCleaning = now.AddHours(1);
        foreach (var old in Store.All<Room>(Rooms).Where(room => room.createdTime < (now - roomsLast).ToUnixTimeMilliseconds())) Store.Remove(Rooms, old.id);
    }

    /// The player's own one that the call names.
    static BattleData RoomBattle(Turn turn, string id) =>
        turn.Player.battles.Find(one => one.kind == BattleData.Shared && one.roomId == id) ?? throw new Refused("NO_SUCH_PLAYER_DATA");

    /// Nobody pays for a night that never began for him.
    int MissedRewardOf(Turn turn, BattleData battle) =>
        Store.Read<Room>(Rooms, battle.roomId)?.members.Find(one => one.accountId == turn.Player.accountId) is { neverBegan: true }
        && Tables.Find<RewardJsonData>(static one => one.id == PaidBack) != null ? PaidBack : RewardOf(battle);

    int RewardOf(BattleData battle) => battle.result == Victory ? Ward(battle.id).victoryRewardId : Ward(battle.id).defeatRewardId;

    MultiPlayCampaignJsonData Ward(int id) => Tables.Find<MultiPlayCampaignJsonData>(one => one.id == id) ?? throw new Refused(Refused.Invalid);

    IEnumerable<MultiPlayCampaignJsonData> Wards(bool forPractice) =>
        Tables.All<MultiPlayCampaignJsonData>().Where(one => forPractice ? !Raw.IsTrue(one.practiceHide) : one.mapRotation >= 0).OrderBy(one => one.mapRotation);

    /// They take turns all day, the first one from midnight on.
    MultiPlayCampaignJsonData CurrentWard(bool forPractice, DateTimeOffset now)
    {
        var all = Wards(forPractice).ToArray();
        int turn = Tables.Constant("MULTI_ROTATION_TIME_SEC", 0);
        return all[turn <= 0 ? 0 : (int)now.UtcDateTime.TimeOfDay.TotalSeconds / turn % all.Length];
    }

    EntityMultiplayRankingTeamPlayer Show(PlayerData player, int ward, int number)
    {
        var deck = player.presets.Find(one => one.presetId == player.deck.currentPresetId)?.cards ?? [];
        var cards = deck.Select(id => player.skillCards.Find(card => card.cardId == id)).OfType<EntitySkillCard>().ToArray();
        long emblem = player.gears.Find(one => one is { gearType: GEAR_TYPE.EMBLEM, gearSlot: 0 })?.gearId ?? 0;
        return new()
        {
            networkId = number, multiPlayId = ward, charId = player.campaign.selectedCharacterId,
            charLv = player.characters.Find(one => one.characterId == player.campaign.selectedCharacterId)?.level ?? 1,
            cardIds = string.Join('|', cards.Select(card => card.cardId)), cardLvs = string.Join('|', cards.Select(card => card.level)),
            emblemId = player.emblems.Find(one => one.id == emblem)?.emblemId ?? -1,
            playerProfile = new() { nickname = player.nickname, publicId = player.publicId }
        };
    }
}
