using TQ.DataAsset.RawData;

/// The form that a monster changes to.
public sealed class CharacterChangeData : IAbstractData<CharacterChangeJsonData, int>
{
    public int originCharId, nextCharId;
    public CHARACTER_CHANGE_TRIGGER changeTrigger;

    /// The second is for the remaining time only: it must be above the first and at most the second.
    public float changeTriggerValue, changeTriggerValue2;
    public InGameSFX changeSFX;

    public void Initialization(CharacterChangeJsonData source)
    {
        (originCharId, nextCharId) = (source.originCharId, source.nextCharId);
        changeTrigger = Raw.Enum<CHARACTER_CHANGE_TRIGGER>(source.changeTrigger);
        (changeTriggerValue, changeTriggerValue2) = (source.changeTriggerValue, source.changeTriggerValue2);
        changeSFX = Raw.Enum<InGameSFX>(source.changeSFX);
    }

    public int GetDataID() => originCharId;
}

public sealed class CharacterChangeDataManager
    : AbstractDataManager<CharacterChangeDataManager, CharacterChangeJsonData, CharacterChangeData, int>;

public sealed class CharacterChangeDataAsset : MVDataAsset<CharacterChangeJsonData>;
