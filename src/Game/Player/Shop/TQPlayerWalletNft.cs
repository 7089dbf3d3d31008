using TQ.ServerApis.Responses.Game;

namespace TQ.Player;

/// A hero in the player's wallet. The highest of its kind pays now and then.
public sealed class TQPlayerWalletNft(EntityWalletNft source)
{
    public readonly EntityWalletNft playerInfo = source;
    public readonly WalletNftData info = WalletNftDataManager.Instance.FindObject(source.hero, source.rank);

    /// The player has none of this hero that ranks above it.
    public bool isOwnedMaxRank;

    public bool isRewadable => isOwnedMaxRank && info.actionRecordLimit > 0 && playerInfo.actionRecordValue < info.actionRecordLimit;

    /// Takes what it pays. OnComplete: the player has seen it.
    public void RecieveGoods(Action? onComplete)
    {
        if (!isRewadable)
        {
            IToasts.Instance.ToastMessage(ToastMessageType.INFO, "WALLET_RECEIVED_ALREADY".GetML());
            return;
        }
        TQRootV2.Instance.serverApiManager.game.WalletReceiveGoods(playerInfo.hero, reply =>
        {
            if (reply.body.playerNft is { } told) playerInfo.Update(told);
            IRewardGettingLayer.Instance.Collect(reply.body.itemDetails, onComplete);
        });
    }
}
