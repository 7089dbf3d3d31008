using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

public partial class TQServerApiGame
{
    /// Draws other offers for today.
    public void ShopProductRotationProductsReset(Action<ResponseRotationProductReset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestRotationProductReset(), onSuccess, onFail, onError);

    /// Whether a product may be had for an advertisement now.
    public void ShopPurchaseFlag(Action<ResponseCampaignPaidFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestPurchaseFlag(), onSuccess, onFail, onError);

    public void ShopPurchaseCost(int productId, int costSlot, Action<ResponsePurchaseCost>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestPurchaseCost(productId, costSlot), onSuccess, onFail, onError);

    /// Otp: the code that the wallet shows for a moment.
    public void WalletVerify(string address, string otp, Action<ResponseWalletVerifyOtp>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestWalletVerifyOtp(address, otp), onSuccess, onFail, onError);

    public void WalletDisconnect(Action<ResponseWalletDisconnect>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestWalletDisconnect(), onSuccess, onFail, onError);

    public void WalletGetInfo(Action<ResponseWalletGetInfo>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestWalletGetInfo(), onSuccess, onFail, onError);

    public void WalletReceiveGoods(string hero, Action<ResponseWalletReceiveGoods>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestWalletReceiveGoods(hero), onSuccess, onFail, onError);
}
