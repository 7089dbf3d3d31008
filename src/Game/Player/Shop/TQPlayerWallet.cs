namespace TQ.Player;

public sealed class TQPlayerWallet;
