using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

public sealed class ResponseMissions : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<EntityMission>? missionProgress;
    }
}

public sealed class ResponseMissionReceive : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public List<EntityMission>? rewardReceivedMissions;
    }
}

public sealed class ResponseGameEventMissionReceive : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public List<EntityGameEventMission>? rewardReceivedMissions;
    }
}

public sealed class ResponseGameEventOverAllServerCompletedSteps : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public List<EntityOverallServer>? completedSteps;
    }
}

public sealed class ResponseMails : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<EntityMail>? mails;
    }
}

public sealed class ResponseMailRead : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<long>? readMailIds;
    }
}

public sealed class ResponseMailReceive : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public List<long>? rewardReceivedMailIds;
    }
}

public sealed class ResponseMailRemove : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public List<long>? removedMailIds;
    }
}
