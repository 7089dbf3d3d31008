namespace TQ.Player;

public sealed class TQPlayerCharacters
{
    public (int characterId, int level) SelectedCharacter = (1000, 1);
}
