namespace TQ.Player;

public sealed class TQPlayerShopProducts;
