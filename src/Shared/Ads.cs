namespace Shared;

/// What an advertisement brings: paths that end in "/flag" for the question whether it may be shown, and in "/cost" for its reward.
/// AD_USE names them too.
public static class Ads
{
    /// What a product or anything else in the COST table asks for.
    public const string Product = "shop/purchase";

    public const string Login = "loginreward", Night = "campaign/complete/multiply", Ward = "multiplay/complete/multiply",
        Parcel = "campaign/supply", Trial = "campaign/trial";

    /// What helps during a night, by the numbers that both sides give it.
    public static readonly IReadOnlyDictionary<int, string> Helps = new Dictionary<int, string>
    {
        [1000] = Trial, [1001] = "campaign/revival", [1003] = "campaign/invincible", [1004] = "campaign/firsttower", [1005] = Parcel,
        [1100] = "campaign/paidup/door", [1101] = "campaign/paidup/shelter"
    };
}
