namespace Shared;

/// What an advertisement brings: paths that end in "/flag" for the question whether it may be shown, and in "/cost" for its reward.
/// AD_USE names them too.
public static class Ads
{
    /// What a product or anything else in the COST table asks for.
    public const string Product = "shop/purchase";

    public const string Login = "loginreward", Night = "campaign/complete/multiply", Ward = "multiplay/complete/multiply",
        Parcel = "campaign/supply", Trial = "campaign/trial";
}
