namespace TQ.Player;

public sealed class TQPlayerCurrency;
