namespace TQ.ServerApis.Responses.Entities;

/// One of the game's tuning values, as the central server sends it.
public sealed class EntityGameConstant
{
    public string Key = "", Value = "";
}
