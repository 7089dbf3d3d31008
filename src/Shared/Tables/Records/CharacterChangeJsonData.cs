using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHARACTER_CHANGE")]
public sealed class CharacterChangeJsonData
{
    [Refers("CHARACTER")] public int originCharId, nextCharId;
    public string changeTrigger = "";
    public float changeTriggerValue, changeTriggerValue2;
    public string changeSFX = "";
}
