namespace TQ.Player;

/// Missions by their id, in the order in which they came.
public class TQPlayerMissionsBase<TEntity, TMission> where TEntity : class, IEntityMission where TMission : TQPlayerMissionBase<TEntity>, new()
{
    protected readonly OrderedDictionary<string, TMission> missions = [];

    /// Nobody changes them from outside.
    public OrderedDictionary<string, TMission> GetAllItems() => missions;

    /// None: everything stays.
    public void Set(IEnumerable<TEntity>? records)
    {
        if (records == null) return;
        missions.Clear();
        Update(records);
    }

    public void Update(IEnumerable<TEntity>? records)
    {
        if (records == null) return;
        foreach (var record in records)
            try { GetMission(record.MissionId).playerData = record; }
            catch (UnknownRowException unknown) { Log.Warning($"{GetType().Name}: {unknown.Message}"); }
    }

    /// One that nobody told of yet stands at its beginning. It must be in the table.
    public TMission GetMission(string missionId)
    {
        if (missions.TryGetValue(missionId, out var mission)) return mission;
        mission = new();
        mission.Set(MissionDataManager.Instance.FindObject(missionId));
        missions.Add(missionId, mission);
        return mission;
    }

    public bool HasRewardable()
    {
        foreach (var mission in missions.Values)
            if (mission.isRewardable) return true;
        return false;
    }

    public bool HasRewardableByResetPeriod(ActionRecordResetPeriod resetPeriod)
    {
        foreach (var mission in missions.Values)
            if (mission.isRewardable && mission.info.resetPeriod == resetPeriod) return true;
        return false;
    }

    /// Of all completed steps, not only of those that are worked on.
    public bool HasRewardableAllRange()
    {
        foreach (var mission in missions.Values)
            if (mission.HasRewardableStep()) return true;
        return false;
    }
}

/// Those of every day, and those that stay.
public sealed class TQPlayerMissions : TQPlayerMissionsBase<EntityMission, TQPlayerMission>;

/// Those of one event.
public sealed class TQPlayerGameEventMissions : TQPlayerMissionsBase<EntityGameEventMission, TQPlayerGameEventMission>;
