namespace TQ.Player;

public sealed class TQPlayerChallengeStamina;
