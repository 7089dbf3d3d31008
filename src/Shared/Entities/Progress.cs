namespace TQ.ServerApis.Responses.Entities;

public sealed class EntityCampaign
{
    /// The highest one that was won.
    public int maxCampaignId;
    public int selectedCharacterId;
}

public sealed class EntityChallenge : TQPlayerSystemItemEntity<int>
{
    public int challengeId, maxLevel;
    public EntityChallengeSurvivor[]? survivors;

    public override int _key_ => challengeId;

    /// How many players came through a level.
    public sealed class EntityChallengeSurvivor
    {
        public int level, survivor;
    }
}

public sealed class EntityLoginInfo
{
    public int currentRewardStep;

    /// A LoginRewardData.TableType.
    public int tableType;
    public int currentLoginCount, currentLoginCombo, maxLoginCombo;
    public bool isAdRewardReceived;
}

/// What missions tell of themselves, whether they are always there or belong to an event.
public interface IEntityMission
{
    string MissionId { get; }
    int CompletedStep { get; }
    int RewardReceivedStep { get; }
    long Time { get; }
    long Progress { get; }
}

public sealed class EntityMission : IEntityMission
{
    public string missionId = "";
    public int completedStep, rewardReceivedStep;
    public long time, progress;

    string IEntityMission.MissionId => missionId;
    int IEntityMission.CompletedStep => completedStep;
    int IEntityMission.RewardReceivedStep => rewardReceivedStep;
    long IEntityMission.Time => time;
    long IEntityMission.Progress => progress;
}

public sealed class EntityGameEventMission : IEntityMission
{
    public string gameEventId = "";
    public long gameEventSubId;
    public string missionId = "";
    public int completedStep, rewardReceivedStep;
    public long recentCompletedStepTime, progress;

    string IEntityMission.MissionId => missionId;
    int IEntityMission.CompletedStep => completedStep;
    int IEntityMission.RewardReceivedStep => rewardReceivedStep;
    long IEntityMission.Time => recentCompletedStepTime;
    long IEntityMission.Progress => progress;
}

public sealed class EntityGameEvent : TQPlayerSystemItemEntity<string>
{
    public enum GameEventType { None = 0, LoginAtSpecificPeriod = 1, MultiPlayMaxTotalKillCount = 2 }

    public string id = "";
    public long startDate, endDate;
    public GameEventType eventType;

    /// The event's missions, as JSON.
    public string eventData = "";

    public override string _key_ => id;

    /// New ones each time. None when there are none.
    public List<EntityGameEventMission>? GetMissions() => eventData is null or "" ? null : ServerJson.Read<List<EntityGameEventMission>>(eventData);
}

/// How many players reached a step of an event.
public sealed class EntityOverallServer
{
    public int step, count;
}
