/*
 * Carries one TUTORIAL row; isFinal is a number, so it must be compared and cannot be used as a
 * bool.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("TUTORIAL")]
public sealed class TutorialJsonData
{
    public int id, category, no;
    public string actionType = "", actionValue = "";
    public int requiredValue, isFinal;
    public string locTitle = "", locTitleParams = "", locDesc = "";
    public int gold, energy;
    [Refers("TOWER")] public int thumbTowerId;
}
