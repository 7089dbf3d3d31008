namespace TQ.Player;

public sealed class TQPlayerLoginInfo;
