namespace TQ.Player;

public sealed class TQPlayerMultiStamina;
