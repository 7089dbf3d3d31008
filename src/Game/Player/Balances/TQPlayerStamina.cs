namespace TQ.Player;

public sealed class TQPlayerStamina;
