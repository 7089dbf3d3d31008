/*
 * Reads the rows that define missions: which action record measures one, when that record resets
 * and how the mission is displayed. Initialization turns the raw row into typed fields, and the
 * manager finds missions by their text id. The steps are rows of MissionStepData, which carry the
 * same missionId.
 */
using TQ.DataAsset.RawData;

/// Something to do, in steps.
public sealed class MissionData : IAbstractData<MissionJsonData, string>
{
    /// <summary>
    /// The table stores these as numbers that are cast without a check, so the values must stay as
    /// they are, and a number without a member is kept as it is.
    /// </summary>
    public enum MissionType { None = 0, Always = 1, MultiPlay = 2, MultiPlayMaxTotalKillCount = 1000 }

    public enum DisplayType { Undefined = 0, List = 1, Top = 2 }

    /// Of progress: the value reached, or the number of steps.
    public enum ProgressLabelType { Acc = 0, Step = 1 }

    public string missionId = "", actionRecordId = "";
    public MissionType missionType;
    public ActionRecordResetPeriod resetPeriod;
    public int order;
    public DisplayType displayType;
    public ProgressLabelType progressLabelType;
    public bool isHidden;
    /// Of the text around the progress, which is its one parameter.
    public string? locDisplayUnit;

    public void Initialization(MissionJsonData source)
    {
        missionId = source.missionId;
        actionRecordId = source.actionRecordId;
        order = source.order;
        (missionType, resetPeriod) = ((MissionType)source.missionType, (ActionRecordResetPeriod)source.resetPeriod);
        displayType = (DisplayType)source.displayType;
        progressLabelType = (ProgressLabelType)source.progressLabelType;
        isHidden = Raw.IsYes(source.isHidden);
        // Both ways of writing "none" become null, so one null test is enough for readers.
        locDisplayUnit = Raw.IsNoneOrEmpty(source.locDisplayUnit) ? null : source.locDisplayUnit;
    }

    public string GetDataID() => missionId;
}

public sealed class MissionDataManager : AbstractDataManager<MissionDataManager, MissionJsonData, MissionData, string>;

public sealed class MissionDataAsset : MVDataAsset<MissionJsonData>;
