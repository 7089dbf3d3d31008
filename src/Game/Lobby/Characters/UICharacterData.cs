/// A patient of the game, and what the player has of him.
public sealed class UICharacterData(CharacterData? info, TQPlayerCharacter? playerCharacter)
{
    public readonly CharacterData? _info = info;
    public readonly TQPlayerCharacter? playerCharacter = playerCharacter;

    public bool isHas => playerCharacter != null;
    public bool isEmpty => _info == null;
    public bool isSelected => playerCharacter is { isSelected: true };
    public int level => playerCharacter?.level ?? 1;
}
