namespace TQ.Purchase;

/// Something that the shop sells, whatever it is paid with.
public interface ITQProduct
{
    PaymentType PaymentType { get; }
    int ProductId { get; }
    int RewardId { get; }
    string ProductName { get; }
    string ProductNameShort { get; }
    string ProductAmount { get; }
    string ProductComment { get; }
}
