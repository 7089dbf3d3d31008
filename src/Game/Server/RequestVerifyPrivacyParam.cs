using System.Text.Json.Nodes;

/// What the player has just agreed to, or not: values of EntityPrivacy.Status.
public sealed class RequestVerifyPrivacyParam
{
    const int NotSet = -1;

    public int agreeToTermsAndConditions = NotSet, optInOutConsent = NotSet, pushConsent = NotSet, pushNightTimeConsent = NotSet, marketingConsent = NotSet;

    public bool isEmpty => (agreeToTermsAndConditions, optInOutConsent, pushConsent, pushNightTimeConsent, marketingConsent) == (NotSet, NotSet, NotSet, NotSet, NotSet);

    public void Set(RequestVerifyPrivacyParam? source)
    {
        source ??= new();
        (agreeToTermsAndConditions, optInOutConsent) = (source.agreeToTermsAndConditions, source.optInOutConsent);
        pushConsent = source.pushConsent;
        pushNightTimeConsent = source.pushNightTimeConsent;
        marketingConsent = source.marketingConsent;
    }

    public void Clear() => Set(null);

    /// Only those that are set.
    public void SetValues(JsonObject json)
    {
        Add(nameof(agreeToTermsAndConditions), agreeToTermsAndConditions);
        Add(nameof(optInOutConsent), optInOutConsent);
        Add(nameof(pushConsent), pushConsent);
        Add(nameof(pushNightTimeConsent), pushNightTimeConsent);
        Add(nameof(marketingConsent), marketingConsent);

        void Add(string name, int value)
        {
            if (value != NotSet) json[name] = value;
        }
    }
}
