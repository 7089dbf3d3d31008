using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

[Call("mission/get/always/all", IsBare = true)]
public sealed record RequestMissions : Request<ResponseMissions>;

public sealed class ResponseMissions : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<EntityMission>? missionProgress;
    }
}

/// All up to a step, or else the next one.
[Call("mission/receive/always/one")]
public sealed record RequestMissionReceive(string missionId, int? requireStep = null) : Request<ResponseMissionReceive>;

[Call("mission/receive/always/daily", IsBare = true)]
public sealed record RequestMissionReceiveDaily : Request<ResponseMissionReceive>;

[Call("mission/receive/always/permanent", IsBare = true)]
public sealed record RequestMissionReceivePermanent : Request<ResponseMissionReceive>;

public sealed class ResponseMissionReceive : ResponseRewarded<ResponseMissionReceive.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public List<EntityMission>? rewardReceivedMissions;
    }
}

[Call("mission/receive/gameevent/one")]
public sealed record RequestGameEventMissionReceive(string gameEventId, long gameEventSubId, string missionId, int step) : Request<ResponseGameEventMissionReceive>;

public sealed class ResponseGameEventMissionReceive : ResponseRewarded<ResponseGameEventMissionReceive.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public List<EntityGameEventMission>? rewardReceivedMissions;
    }
}

/// How many players completed each step of an event.
[Call("gameevent/overallserver/completedsteps")]
public sealed record RequestGameEventOverAllServerCompletedSteps(string gameEventId) : Request<ResponseGameEventOverAllServerCompletedSteps>;

public sealed class ResponseGameEventOverAllServerCompletedSteps : ResponseRewarded<ResponseGameEventOverAllServerCompletedSteps.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public List<EntityOverallServer>? completedSteps;
    }
}

[Call("mail/get/all", IsBare = true)]
public sealed record RequestMails : Request<ResponseMails>;

public sealed class ResponseMails : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<EntityMail>? mails;
    }
}

[Call("mail/read/one")]
public sealed record RequestMailRead(long mailId) : Request<ResponseMailRead>;

public sealed class ResponseMailRead : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<long>? readMailIds;
    }
}

[Call("mail/receive/one")]
public sealed record RequestMailReceive(long mailId) : Request<ResponseMailReceive>;

[Call("mail/receive/all", IsBare = true)]
public sealed record RequestMailReceiveAll : Request<ResponseMailReceive>;

public sealed class ResponseMailReceive : ResponseRewarded<ResponseMailReceive.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public List<long>? rewardReceivedMailIds;
    }
}

[Call("mail/remove/one")]
public sealed record RequestMailRemove(long mailId) : Request<ResponseMailRemove>;

[Call("mail/remove/all", IsBare = true)]
public sealed record RequestMailRemoveAll : Request<ResponseMailRemove>;

public sealed class ResponseMailRemove : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<long>? removedMailIds;
    }
}
