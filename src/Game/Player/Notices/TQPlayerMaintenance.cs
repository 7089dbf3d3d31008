namespace TQ.Player;

public sealed class TQPlayerMaintenance;
