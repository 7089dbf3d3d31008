using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHARACTER_NICKNAME")]
public sealed class CharacterNicknameJsonData
{
    public int groupId, no;
    public string locName = "";
}
