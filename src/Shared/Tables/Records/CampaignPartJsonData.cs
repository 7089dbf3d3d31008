using Shared;

namespace TQ.DataAsset.RawData;

[Book("CAMPAIGN_PART")]
public sealed class CampaignPartJsonData
{
    public int partId, chapterId;
    [Refers("CAMPAIGN")] public int startCampaignId, endCampaignId;
}
