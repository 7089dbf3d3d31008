/*
 * Carries one MISSION row, which the rows of MISSION_STEP name by a text id, missionId.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("MISSION")]
public sealed class MissionJsonData
{
    public int missionType, resetPeriod;
    public string actionRecordId = "", missionId = "";
    public int order, displayType, progressLabelType;
    public string isHidden = "", locDisplayUnit = "";
}
