/*
 * Reads the emojis of multiplayer rooms: picture, background, animation, time on show, message and
 * what unlocks them. Empty background and animation cells get defaults while the row is read, so
 * users of the data need no fallback for these two.
 */
using TQ.DataAsset.RawData;

/// A face that players of a room show each other.
public sealed class MultiEmojiData : IAbstractData<MultiEmojiJsonData, int>
{
    /// <summary>
    /// The background of rows that name none.
    /// </summary>
    const string Frame = "ingame_emoji_frame";

    public int id, unlockId;
    public string resourceName = "", bgResource = "", unlockType = "";
    public EMOJI_ANIMATION animType;
    /// Seconds.
    public float exposeTime;
    /// Of the toast that comes with it; "N/A" for none.
    public string messageId = "";

    public void Initialization(MultiEmojiJsonData source)
    {
        (id, resourceName) = (source.id, source.resourceName);
        bgResource = source.bgResource == "" ? Frame : source.bgResource;
        // The animation is read by its member's name, so renaming a member of EMOJI_ANIMATION
        // breaks rows that use it. The empty cell is caught before parsing.
        animType = source.animType == "" ? EMOJI_ANIMATION.SHAKE : Raw.Enum<EMOJI_ANIMATION>(source.animType);
        (exposeTime, messageId) = (source.exposeTime, source.messageId);
        (unlockType, unlockId) = (source.unlockType, source.unlockId);
    }

    public int GetDataID() => id;
}

public sealed class MultiEmojiDataManager : AbstractDataManager<MultiEmojiDataManager, MultiEmojiJsonData, MultiEmojiData, int>;

public sealed class MultiEmojiDataAsset : MVDataAsset<MultiEmojiJsonData>;
