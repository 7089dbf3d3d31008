/*
 * Carries one MULTI_EMOJI row; both pictures must name drawings, while unlockId has no mark that
 * names its table.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("MULTI_EMOJI")]
public sealed class MultiEmojiJsonData
{
    public int id;
    [Sprite] public string resourceName = "", bgResource = "";
    public string animType = "";
    public float exposeTime;
    public string unlockType = "";
    public int unlockId;
    public string messageId = "";
}
