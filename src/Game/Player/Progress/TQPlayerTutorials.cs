namespace TQ.Player;

public sealed class TQPlayerTutorials;
