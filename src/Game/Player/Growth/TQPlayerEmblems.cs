namespace TQ.Player;

public sealed class TQPlayerEmblems;
