using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

[Call(Ads.Product + "/flag")]
public sealed record RequestPurchaseFlag : Request<ResponseCampaignPaidFlag>;

[Call(Ads.Product + "/cost")]
public sealed record RequestPurchaseCost(int productId, int costSlot) : Request<ResponsePurchaseCost>;

public sealed class ResponsePurchaseCost : ResponseRewarded<ResponsePurchaseCost.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public EntityShopProduct? shopProduct;
    }
}

[Call("shop/rotation/reset")]
public sealed record RequestRotationProductReset : Request<ResponseRotationProductReset>;

public sealed class ResponseRotationProductReset : ResponseRewarded<ResponseRotationProductReset.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public EntityRotationResetCount? rotationResetCount;
        public List<EntityShopProduct>? shopProducts;
    }
}

/// Otp: the code that the wallet shows for a moment.
[Call("wallet/verifyotp")]
public sealed record RequestWalletVerifyOtp(string address, string otp) : Request<ResponseWalletVerifyOtp>;

public sealed class ResponseWalletVerifyOtp : ResponseGame
{
    public WalletBody body = new();
}

[Call("wallet/getinfo")]
public sealed record RequestWalletGetInfo : Request<ResponseWalletGetInfo>;

public sealed class ResponseWalletGetInfo : ResponseGame
{
    public WalletBody body = new();
}

[Call("wallet/disconnect")]
public sealed record RequestWalletDisconnect : Request<ResponseWalletDisconnect>;

public sealed class ResponseWalletDisconnect : ResponseGame;

[Call("wallet/receivegoods")]
public sealed record RequestWalletReceiveGoods(string hero) : Request<ResponseWalletReceiveGoods>;

public sealed class ResponseWalletReceiveGoods : ResponseRewarded<ResponseWalletReceiveGoods.Body>
{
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
