namespace TQ.ServerApis.Responses.Entities;

/// What a player agrees to, or not: values of EntityPrivacy.Status. What is none, or -1, stays as it was.
public interface IConsents
{
    int? agreeToTermsAndConditions { get; }
    int? optInOutConsent { get; }
    int? pushConsent { get; }
    int? pushNightTimeConsent { get; }
    int? marketingConsent { get; }
}
