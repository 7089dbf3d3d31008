namespace TQ.Player;

public sealed class TQPlayerGameEvents;
