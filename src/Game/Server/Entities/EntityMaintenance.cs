namespace TQ.ServerApis.Responses.Entities;

/// When the servers rest, and why. Dates are milliseconds since 1970, UTC.
public sealed class EntityMaintenance
{
    public enum MaintenanceType { None = 0, Periodic = 1, Emergency = 2 }

    public long id;
    public MaintenanceType type;
    public long startDate, endDate;

    /// Key of the notice.
    public string template = "";

    public bool hasLink;
    public string link = "";
}
