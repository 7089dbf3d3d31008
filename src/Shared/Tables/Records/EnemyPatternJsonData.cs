/*
 * Carries one ENENY_PATTERN row; valueDataId has no Refers mark that names its table.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("ENENY_PATTERN")]
public sealed class EnemyPatternJsonData
{
    public int id, patternId;
    public string patternTrigger = "";
    public int triggerValue;
    public string patternType = "";
    public int valueDataId, valueCount;
}
