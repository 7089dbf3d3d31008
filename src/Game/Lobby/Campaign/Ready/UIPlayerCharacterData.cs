/// A seat of a night: who sits there, and with which character.
public sealed class UIPlayerCharacterData
{
    /// 0 is the player's own.
    public int index;

    /// None while the seat is free.
    public TQPlayer? owner;

    /// -1 while the seat is free.
    public int characterId = -1;
    public int level;

    public UIPlayerCharacterData() { }

    public UIPlayerCharacterData(int index, TQPlayer? owner, int characterId, int level) =>
        (this.index, this.owner, this.characterId, this.level) = (index, owner, characterId, level);

    public void SetCharacterInfo(int characterId, int level) => (this.characterId, this.level) = (characterId, level);
}
