namespace TQ.Player;

public sealed class TQPlayerMissions;
