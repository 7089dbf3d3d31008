using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

public partial class TQServerApiGame
{
    /// Draws other offers for today.
    public void ShopProductRotationProductsReset(Action<ResponseRotationProductReset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("shop/rotation/reset", null, new(), onSuccess, onFail, onError);

    /// Whether a product may be had for an advertisement now.
    public void ShopPurchaseFlag(Action<ResponseCampaignPaidFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("shop/purchase/flag", null, new(), onSuccess, onFail, onError);

    public void ShopPurchaseCost(int productId, int costSlot, Action<ResponsePurchaseCost>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("shop/purchase/cost", null, new() { ["productId"] = productId, ["costSlot"] = costSlot }, onSuccess, onFail, onError);

    /// Otp: the code that the wallet shows for a moment.
    public void WalletVerify(string address, string otp, Action<ResponseWalletVerifyOtp>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("wallet/verifyotp", null, new() { ["address"] = address, ["otp"] = otp }, onSuccess, onFail, onError);

    public void WalletDisconnect(Action<ResponseWalletDisconnect>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("wallet/disconnect", null, new(), onSuccess, onFail, onError);

    public void WalletGetInfo(Action<ResponseWalletGetInfo>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("wallet/getinfo", null, new(), onSuccess, onFail, onError);

    public void WalletReceiveGoods(string hero, Action<ResponseWalletReceiveGoods>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("wallet/receivegoods", null, new() { ["hero"] = hero }, onSuccess, onFail, onError);
}
