namespace TQ.Player;

public sealed class TQPlayerShopProduct
{
    public bool isMainShopProduct, IsFlashSaleProduct, isRotation;
}
