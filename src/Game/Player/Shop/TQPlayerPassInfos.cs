namespace TQ.Player;

public sealed class TQPlayerPassInfos;
