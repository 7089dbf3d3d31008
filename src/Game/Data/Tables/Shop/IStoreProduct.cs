namespace TQ.Purchase;

/// A product as the platform's store knows it.
public interface IStoreProduct
{
    /// In the player's currency and language.
    string LocalizedPrice { get; }
}
