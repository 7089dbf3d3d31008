using System.Text.Json.Nodes;

/// Of a shared night.
public sealed class PopupBattleResultParamMultiplay(PopupBattleResultParam.ResultType resultType, int playerCharacterId, int bossCharacterId, int rewardId,
    int multiplayResult, string roomId, string token, int battleTime, JsonObject multiPlayRecord)
    : PopupBattleResultParam(BattleMode.MULTI_MODE, resultType, playerCharacterId, bossCharacterId, rewardId)
{
    /// A CampaignResult.
    public int multiplayResult = multiplayResult;
    public string roomId = roomId, token = token;

    /// Whole seconds.
    public int battleTime = battleTime;

    [Saved] string _multiPlayRecordString = "", _multiPlayRecord2ndString = "";

    /// What the room counted of the player's own play.
    public JsonObject multiPlayRecord { get; set; } = multiPlayRecord;

    /// How far the player was then in the event that counts kills. -1: there was none.
    public JsonObject multiPlayRecord2nd { get; set; } = Event();

    /// What ended it: monsters got to those who slept at the end of their way, or to the player himself. Only for this run: neither is
    /// stored nor sent.
    public bool IsShelterLost { get; init; }
    public bool IsCaught { get; init; }

    /// To be read back.
    PopupBattleResultParamMultiplay() : this(default, 0, 0, 0, 0, "", "", 0, []) { }

    /// Monsters that the whole room has sent to bed.
    public long TeamKills => (long?)multiPlayRecord["totalBossKillCount"] ?? 0;

    public override string GetModeName() => "MODE_MULTIPLAY".GetML();

    public override void OnPreSerialize() => (_multiPlayRecordString, _multiPlayRecord2ndString) = (multiPlayRecord.ToJsonString(), multiPlayRecord2nd.ToJsonString());

    public override void OnPostDeserialize() => (multiPlayRecord, multiPlayRecord2nd) = (Read(_multiPlayRecordString), Read(_multiPlayRecord2ndString));

    static JsonObject Event()
    {
        var mission = TQRootV2.Instance.player.gameEvents.GetMultiPlayMaxTotalKillCount();
        return new() { ["gameEventMaxStep"] = mission?.completedStep ?? -1, ["gameEventMaxValue"] = mission?.currentValue ?? -1 };
    }

    static JsonObject Read(string text) => JsonNode.Parse(text)!.AsObject();
}
