/*
 * Holds a player's wallet address with its time of verification, and the tokens, which hero and
 * rank together tell apart.
 */
namespace TQ.ServerApis.Responses.Entities;

public sealed class EntityWallet
{
    public string address = "";
    public long verifiedTime;

    /// <summary>
    /// A new object at each read, so filling one leaves others empty.
    /// </summary>
    public static EntityWallet Empty => new();
}

public sealed class EntityWalletNft
{
    public string hero = "";
    public int rank, actionRecordValue;

    /// Nothing when the other is not the same one.
    public void Update(EntityWalletNft other)
    {
        if (hero == other.hero && rank == other.rank) actionRecordValue = other.actionRecordValue;
    }
}
