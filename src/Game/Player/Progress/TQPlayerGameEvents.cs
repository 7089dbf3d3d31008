using Morvale.Net;

namespace TQ.Player;

public sealed class TQPlayerGameEvents : TQPlayerSystem<TQPlayerGameEvent, EntityGameEvent, string>
{
    /// What belongs to no event here is passed by.
    public void Update(IEnumerable<EntityGameEventMission>? records)
    {
        if (records == null) return;
        foreach (var record in records)
            if (Get(record.gameEventId)?.missions.GetAllItems().GetValueOrDefault(record.missionId) is { } mission) mission.playerData = record;
    }

    public TQPlayerGameEvent? Find(EntityGameEvent.GameEventType eventType)
    {
        foreach (var one in _list)
            if (one.original.eventType == eventType) return one;
        return null;
    }

    /// By which the shared wards' event counts kills. None when there is no such event now.
    public TQPlayerGameEventMission? GetMultiPlayMaxTotalKillCount() =>
        Find(EntityGameEvent.GameEventType.MultiPlayMaxTotalKillCount) is { isExpired: false } found ? found.missions.GetAllItems().Values.FirstOrDefault() : null;
}

public sealed class TQPlayerGameEvent : TQPlayerSystemItem<EntityGameEvent, string>
{
    public TQPlayerGameEventMissions missions { get; private set; } = new();

    public EntityGameEvent original => _original;

    /// Over, or not begun yet.
    public bool isExpired => MVServerTimeManager.Instance.ServerTimeMilliseconds is var now && (now < _original.startDate || now > _original.endDate);

    public override void Set(EntityGameEvent record)
    {
        base.Set(record);
        missions = new();
        missions.Set(record.GetMissions());
    }
}
