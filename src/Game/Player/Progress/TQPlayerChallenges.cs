namespace TQ.Player;

public sealed class TQPlayerChallenges;
