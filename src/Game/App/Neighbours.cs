// What the application's shell asks of parts that are not built yet. Each class goes when its own file comes.

/// Who takes part in a battle, as the lobby chose them.
public sealed class UIPlayerCharacterData
{
    public int index;
    public TQPlayer owner = null!;
    public int characterId, level;
}
