using static TQ.ServerApis.Responses.Entities.EntityMaintenance;

namespace TQ.Player;

/// When the servers will rest next. Every answer of theirs says it anew.
public sealed class TQPlayerMaintenance
{
    public EntityMaintenance? _original;

    public bool IsNull => _original is null or { type: MaintenanceType.None } or { id: <= 0 };

    /// Milliseconds since 1970, UTC. 0 when none is planned.
    public long startDate => IsNull ? 0 : _original!.startDate;
    public long endDate => IsNull ? 0 : _original!.endDate;

    public void Set(EntityMaintenance? record) => _original = record;
}
