namespace Servers;

/// Help during a night, for an advertisement: Care Parcels, a patient on trial, and more.
public sealed partial class GameServer
{
    const int Parcel = 1005;

    /// Not the client's: it asks for these without an advertisement, as often as for the others.
    const int FreeParcel = 1;

    /// In seconds: a parcel drifts over the ward for half a minute, and its question may stay open.
    const int ParcelLife = 60;

    /// By the numbers that the client knows.
    static readonly Dictionary<int, string> helps = new(Ads.Helps.Where(static help => help.Value != Ads.Trial)) { [FreeParcel] = Ads.Parcel };

    void AddHelps()
    {
        foreach (var (help, path) in helps)
        {
            if (help == FreeParcel) continue;
            AddFlag<ResponseCampaignPaidFlag>(path, turn => OpenNight(turn, help));
            if (help != Parcel) Add(path + "/cost", turn => Help(turn, help));
        }
        Add<RequestParcel, ResponseSupplyAD>((turn, asked) => OpenParcel(turn, Parcel, asked.playTime));
        Add<RequestFreeParcel, ResponseSupplyAD>((turn, asked) => OpenParcel(turn, FreeParcel, asked.playTime));
        AddFlag<ResponseCampaignPaidFlag>(Ads.Trial, static turn => turn.CheckAdsOfDay(Ads.Trial));
        Add<RequestTrial, ResponseInGameADResponse>(TryCharacter);
    }

    /// Before an advertisement is shown, it is asked for. The check refuses.
    void AddFlag<T>(string path, Action<Turn> check) where T : ResponseGame, new() => Add(path + "/flag", turn =>
    {
        check(turn);
        turn.ArmAd(path);
        return new T();
    });

    void AddFlag<TRequest, TReply>(string ad, Action<Turn> check) where TRequest : Request<TReply> where TReply : ResponseGame, new() => Add<TRequest, TReply>(turn =>
    {
        check(turn);
        turn.ArmAd(ad);
        return new();
    });

    ResponseInGameADResponse Help(Turn turn, int help)
    {
        var battle = OpenNight(turn, help);
        turn.UseAd(helps[help]);
        battle.usesLeft[help]--;
        return new() { body = turn.Rewarded(new ResponseInGameADResponse.Body { count = Used(battle, help), leftCount = battle.usesLeft[help] }) };
    }

    /// The next night is played with somebody who is not the player's yet.
    ResponseInGameADResponse TryCharacter(Turn turn, RequestTrial asked)
    {
        int id = asked.characterId;
        if (Tables.Find<CharacterJsonData>(one => one.id == id) is not { acquireType: > 0 } || turn.Player.characters.Exists(one => one.characterId == id)) throw new Refused(Refused.Invalid);
        turn.UseAdOfDay(Ads.Trial);
        turn.Player.trialCharacterId = id;
        return new() { body = turn.Rewarded(new ResponseInGameADResponse.Body { count = 1 }) };
    }

    ResponseSupplyAD OpenParcel(Turn turn, int help, int time)
    {
        var battle = OpenNight(turn, help);
        turn.CheckPlayTime(battle, time);
        int box = Night(battle.id).supplyBoxId;
        if (help == Parcel) turn.UseAd(Ads.Parcel);
        else if (Tables.Find<SupplyBoxJsonData>(row => row.id == box && row.passedTimeSec != -1 && row.passedTimeSec >= time - ParcelLife) is not { isFree: "Y" }) throw new Refused(Refused.Invalid);
        battle.usesLeft[help]--;

        var content = Rules.Supply(box, time, Random);
        return new()
        {
            body = turn.Rewarded(new ResponseSupplyAD.Body
            {
                count = Used(battle, Parcel) + Used(battle, FreeParcel), supplyType = (int)content.Kind, supplyValue = content.value, leftCount = battle.usesLeft[help]
            })
        };
    }

    /// The night that is being played, while the help is still to be had.
    static BattleData OpenNight(Turn turn, int help) =>
        turn.Player.battles.FindLast(one => one.kind == BattleData.Campaign) is { isReported: false } battle && battle.usesLeft.GetValueOrDefault(help) > 0
            ? battle : throw new Refused("NOT_AVAILABLE_ADS");

    int UsesOf(int help) => Rules.Ad(helps[help])?.uses ?? 0;

    int Used(BattleData battle, int help) => UsesOf(help) - battle.usesLeft[help];
}
