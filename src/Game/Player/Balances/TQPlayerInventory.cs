namespace TQ.Player;

public sealed class TQPlayerInventory;
