namespace TQ.Player;

public sealed class TQPlayerPassiveStats;
