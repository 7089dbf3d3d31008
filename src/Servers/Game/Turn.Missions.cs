namespace Servers;

public sealed partial class Turn
{
    /// Kinds of missions.
    public const int Always = 1, Weekly = 2, Event = 1000;

    /// What the player did. Missions and products that ask for it follow by themselves.
    public void Count(string action, long by = 1) => Change(action, counter => counter.Add(by, Day));

    /// The highest so far.
    public void Reach(string action, long value) => Change(action, counter => counter.Reach(value, Day));

    /// How the player stands with a mission, which counts its day, its week or all his life.
    public EntityMission Mission(MissionJsonData mission)
    {
        var counter = player.counters.GetValueOrDefault(mission.actionRecordId);
        long progress = counter == null ? 0 : mission.missionType == Weekly ? counter.ThisWeek(Day)
            : mission.resetPeriod == (int)ActionRecordResetPeriod.Daily ? counter.Today(Day) : counter.total;
        return new()
        {
            missionId = mission.missionId, progress = progress, time = counter?.time ?? 0,
            completedStep = Tables.All<MissionStepJsonData>().Where(step => step.missionId == mission.missionId && step.requiredValue <= progress).Select(step => step.step).DefaultIfEmpty().Max(),
            rewardReceivedStep = IsOver(mission) ? 0 : player.receivedSteps.GetValueOrDefault(mission.missionId)
        };
    }

    /// The last reward was one of another day, or week. Whoever plays over midnight needs no login to begin anew, and the login takes
    /// nothing back that he received since.
    bool IsOver(MissionJsonData mission)
    {
        int day = player.receivedDays.GetValueOrDefault(mission.missionId, player.lastDay);
        return mission.missionType == Weekly ? PlayerData.WeekOf(day) != PlayerData.WeekOf(Day) : mission.resetPeriod == (int)ActionRecordResetPeriod.Daily && day != Day;
    }

    /// The missions of an event, the one first that the client shows beside it.
    public List<EntityGameEventMission> Missions(GameEvent of) =>
    [
        .. from id in of.missionIds.Split('|')
           let state = Mission(Tables.Find<MissionJsonData>(mission => mission.missionId == id) ?? throw new InvalidOperationException($"There is no mission {id}."))
           select new EntityGameEventMission
           {
               gameEventId = of.id, gameEventSubId = player.events.GetValueOrDefault(of.id), missionId = id, progress = state.progress,
               completedStep = state.completedStep, rewardReceivedStep = state.rewardReceivedStep, recentCompletedStepTime = state.time
           }
    ];

    void Change(string action, Action<PlayerData.Counter> change)
    {
        if (!player.counters.TryGetValue(action, out var counter)) player.counters.Add(action, counter = new());
        change(counter);
        counter.time = Time;
        foreach (var mission in Tables.All<MissionJsonData>())
            if (mission.actionRecordId == action) Touch(mission);
        foreach (var product in player.products)
            if (product.limitAlwaysActionRecord is { } limit && limit.actionRecordId == action) Follow(product, limit, counter.total);
    }

    void Follow(EntityShopProduct product, EntityShopProduct.LimitAlwaysActionRecord limit, long value)
    {
        bool was = limit.isConditionSatisfied;
        limit.currentValue = value;
        limit.isConditionSatisfied = limit.reqValueComparer switch
        {
            EntityShopProduct.ReqValueComparer.LessThan => value < limit.reqValue,
            EntityShopProduct.ReqValueComparer.LessThanEqual => value <= limit.reqValue,
            EntityShopProduct.ReqValueComparer.Equal => value == limit.reqValue,
            EntityShopProduct.ReqValueComparer.GreaterThanEqual => value >= limit.reqValue,
            EntityShopProduct.ReqValueComparer.GreaterThan => value > limit.reqValue,
            _ => true
        };
        if (limit.isConditionSatisfied && !was) Unlocked(product);
        Touch(product);
    }

    /// A product whose condition holds from now on: a sale may begin.
    partial void Unlocked(EntityShopProduct product);
}
