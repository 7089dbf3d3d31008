namespace Servers;

/// Missions and their rewards.
public sealed partial class GameServer
{
    /// Rewards that were received from missions of the day. One of them counts the others.
    const string DailyRewards = "MISSION_REWARD";

    void AddMissions()
    {
        Add<RequestMissions, ResponseMissions>(turn => new() { body = new() { missionProgress = [.. Tables.All<MissionJsonData>().Where(one => one.missionType != Turn.Event).Select(turn.Mission)] } });
        Add<RequestMissionReceive, ResponseMissionReceive>(ReceiveMission);
        Add<RequestMissionReceiveDaily, ResponseMissionReceive>(turn => ReceiveMissions(turn, ActionRecordResetPeriod.Daily));
        Add<RequestMissionReceivePermanent, ResponseMissionReceive>(turn => ReceiveMissions(turn, ActionRecordResetPeriod.Permanent));
        Add<RequestGameEventMissionReceive, ResponseGameEventMissionReceive>(ReceiveEventMission);
        Add<RequestGameEventOverAllServerCompletedSteps, ResponseGameEventOverAllServerCompletedSteps>(CompletedSteps);
    }

    /// The next step, or all up to the one that is asked for.
    ResponseMissionReceive ReceiveMission(Turn turn, RequestMissionReceive asked)
    {
        if (Tables.Find<MissionJsonData>(one => one.missionId == asked.missionId) is not { } mission || mission.missionType == Turn.Event) throw new Refused(Refused.Invalid);
        Receive(turn, mission, asked.requireStep ?? turn.Mission(mission).rewardReceivedStep + 1);
        return Received(turn, [mission]);
    }

    ResponseMissionReceive ReceiveMissions(Turn turn, ActionRecordResetPeriod period)
    {
        var received = new List<MissionJsonData>();
        // The one that counts the others comes last.
        foreach (var mission in Tables.All<MissionJsonData>().Where(one => one.missionType == Turn.Always && one.resetPeriod == (int)period).OrderBy(one => one.actionRecordId == DailyRewards))
        {
            var state = turn.Mission(mission);
            if (state.completedStep <= state.rewardReceivedStep) continue;
            Receive(turn, mission, state.completedStep);
            received.Add(mission);
        }
        return Received(turn, received);
    }

    ResponseGameEventMissionReceive ReceiveEventMission(Turn turn, RequestGameEventMissionReceive asked)
    {
        string id = asked.missionId;
        var now = Running(turn, asked.gameEventId);
        if (!now.missionIds.Split('|').Contains(id) || asked.gameEventSubId != turn.Player.events.GetValueOrDefault(now.id)) throw new Refused(Refused.Invalid);
        Receive(turn, Tables.Find<MissionJsonData>(one => one.missionId == id)!, asked.step);
        return new() { body = turn.Rewarded(new ResponseGameEventMissionReceive.Body { rewardReceivedMissions = turn.Missions(now).FindAll(one => one.missionId == id) }) };
    }

    /// How many players got how far, in the mission that the event is about.
    ResponseGameEventOverAllServerCompletedSteps CompletedSteps(Turn turn, RequestGameEventOverAllServerCompletedSteps asked)
    {
        var now = Running(turn, asked.gameEventId);
        string mission = now.missionIds.Split('|')[0], board = Board(now, turn.Time);
        return new()
        {
            body = turn.Rewarded(new ResponseGameEventOverAllServerCompletedSteps.Body
            {
                completedSteps = [.. Tables.All<MissionStepJsonData>().Where(step => step.missionId == mission)
                    .Select(step => new EntityOverallServer { step = step.step, count = Store.CountAtLeast(board, step.requiredValue) })]
            })
        };
    }

    /// Pays every step that was not received yet, up to this one.
    void Receive(Turn turn, MissionJsonData mission, int step)
    {
        var state = turn.Mission(mission);
        if (step <= state.rewardReceivedStep) throw new Refused("ALREADY_RECEIVED");
        if (step > state.completedStep) throw new Refused(Refused.Invalid);
        foreach (var one in Tables.All<MissionStepJsonData>().Where(one => one.missionId == mission.missionId && one.step > state.rewardReceivedStep && one.step <= step))
            turn.Grant(one.rewardId);
        (turn.Player.receivedSteps[mission.missionId], turn.Player.receivedDays[mission.missionId]) = (step, turn.Day);
        if (mission.resetPeriod == (int)ActionRecordResetPeriod.Daily && mission.actionRecordId != DailyRewards) turn.Count(DailyRewards, step - state.rewardReceivedStep);
    }

    static ResponseMissionReceive Received(Turn turn, List<MissionJsonData> missions) =>
        new() { body = turn.Rewarded(new ResponseMissionReceive.Body { rewardReceivedMissions = [.. missions.Select(turn.Mission)] }) };

    /// The event that the call names, while it lasts.
    GameEvent Running(Turn turn, string id) => Rules.Events.FirstOrDefault(one => one.id == id && one.Holds(turn.Time)) ?? throw new Refused(Refused.Invalid);

    /// Where players of one of its times are compared.
    static string Board(GameEvent one, long time) => $"event {one.id} {one.At(time)!.Value.Number}";
}
