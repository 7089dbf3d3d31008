namespace TQ.Player;

public sealed class TQPlayerMultiplayRankings;
