/*
 * Reads the tutorial's steps: what the player must do, how much of it, the gold and energy that
 * belong to the step, and its texts. The manager finds a step by id, while category and no are
 * plain fields that a caller has to filter and sort by itself.
 */
using TQ.DataAsset.RawData;

/// A step of the first night's lesson.
public sealed class TutorialData : IAbstractData<TutorialJsonData, int>
{
    public enum Category { NONE = 0, CAMPAIGN = 1 }

    /// What completes the step.
    public enum ActionType { INTO_BED = 1, BUILD_TOWER_ID = 2, VICTORY = 3 }

    public int id, no, requiredValue, gold, energy, thumbTowerId;
    /// <summary>
    /// Cast from a number in the table, whereas actionType is parsed from its member's name: here
    /// the values must stay, there the names.
    /// </summary>
    public Category category;
    public ActionType actionType;
    /// The tower's id for BUILD_TOWER_ID.
    public string actionValue = "";
    public bool isFinal;
    public string locTitle = "", locDesc = "";
    public string[] locTitleParams = [];

    public void Initialization(TutorialJsonData source)
    {
        (id, category, no) = (source.id, (Category)source.category, source.no);
        (actionType, actionValue) = (Raw.Enum<ActionType>(source.actionType), source.actionValue);
        (requiredValue, isFinal) = (source.requiredValue, source.isFinal == 1);
        (locTitle, locDesc) = (source.locTitle, source.locDesc);
        // The sign for "none" must not become a parameter itself, so it gives an empty array.
        locTitleParams = Raw.IsNone(source.locTitleParams) ? [] : Raw.Texts(source.locTitleParams);
        (gold, energy, thumbTowerId) = (source.gold, source.energy, source.thumbTowerId);
    }

    public int GetDataID() => id;

    public string GetTitle() => locTitle.GetML(locTitleParams);
    public string GetDesc() => locDesc.GetML();
}

public sealed class TutorialDataManager : AbstractDataManager<TutorialDataManager, TutorialJsonData, TutorialData, int>;

public sealed class TutorialDataAsset : MVDataAsset<TutorialJsonData>;
