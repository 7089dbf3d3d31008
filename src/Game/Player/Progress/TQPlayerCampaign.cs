namespace TQ.Player;

/// How far the player got.
public sealed class TQPlayerCampaign
{
    TQPlayer? owner;

    /// The highest night that was won, and 0 before the first.
    public int maxCampaignId { get; private set; }

    /// Who goes to bed, as the server last said.
    public int selectedCharacterId { get; private set; }

    /// The night that was played last. Only this device knows it.
    public int recentPlayCampaignId { get; private set; }

    public void Set(TQPlayer owner, EntityCampaign? record)
    {
        if (record == null) return;
        this.owner = owner;
        Update(record);
    }

    public void Update(EntityCampaign? record)
    {
        if (record == null) return;
        (maxCampaignId, selectedCharacterId) = (record.maxCampaignId, record.selectedCharacterId);
        owner?.characters.Select(selectedCharacterId);
    }

    public void UpdateRecentCampaignId(int campaignId)
    {
        recentPlayCampaignId = campaignId;
        TQPlayerLocalSavedDataSet.GetInstance().UpdateRecentPlayCampaignId(campaignId);
    }
}
