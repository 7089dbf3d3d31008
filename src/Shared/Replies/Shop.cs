using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

public sealed class ResponsePurchaseCost : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityShopProduct? shopProduct;
    }
}

public sealed class ResponseRotationProductReset : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityRotationResetCount? rotationResetCount;
        public List<EntityShopProduct>? shopProducts;
    }
}

public sealed class ResponseWalletVerifyOtp : ResponseGame
{
    public WalletBody body = new();
}

public sealed class ResponseWalletGetInfo : ResponseGame
{
    public WalletBody body = new();
}

public sealed class ResponseWalletDisconnect : ResponseGame;

public sealed class ResponseWalletReceiveGoods : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityWalletNft? playerNft;
    }
}

public sealed class WalletBody
{
    public EntityWallet? playerWallet;
    public EntityWalletNft[]? playerNftList;

    /// The wallet service failed, although the call went well.
    public bool walletServerError;
    public string walletServerErrorCode = "";
}
