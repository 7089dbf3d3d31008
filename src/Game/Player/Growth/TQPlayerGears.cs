namespace TQ.Player;

public sealed class TQPlayerGears;
