using Morvale.IO;

namespace TQ.Player;

/// What only this device knows of a player.
public sealed class TQPlayerLocalSavedDataSet() : MVLocalDataManagerDataSet<TQPlayerLocalSavedDataSet>("TQPlayerLocalSavedDataSet", 1)
{
    /// -1: none.
    [Saved] int selectedCharacterId;
    [Saved] List<long> viewedAnnouncements = [];
    [Saved] int recentPlayCampaignId;
    [Saved] bool accessedInAppReview;
    [Saved] int inAppPoint;

    /// What has opened and was shown to him.
    [Saved] List<int> seenOpenings = [];

    /// Advice that battles gave him, once for each time.
    [Saved] List<string> heardAdvice = [];

    /// What logins brought and he was not shown: items, and how many of each. The server tells it only once.
    [Saved] List<int> giftItems = [];
    [Saved] List<long> giftAmounts = [];

    /// The player has those of earlier runs.
    bool hasGivenBack;

    protected override string? playerId => TQRootV2.Instance.player.publicId is { Length: > 0 } id ? id : null;

    protected override void Write(TQPlayerLocalSavedDataSet from)
    {
        (selectedCharacterId, recentPlayCampaignId) = (from.selectedCharacterId, from.recentPlayCampaignId);
        viewedAnnouncements.Clear();
        viewedAnnouncements.AddRange(from.viewedAnnouncements);
        (accessedInAppReview, inAppPoint) = (from.accessedInAppReview, from.inAppPoint);
        seenOpenings.Clear();
        seenOpenings.AddRange(from.seenOpenings);
        heardAdvice.Clear();
        heardAdvice.AddRange(from.heardAdvice);
        (giftItems, giftAmounts, hasGivenBack) = ([.. from.giftItems], [.. from.giftAmounts], false);
    }

    protected override void Clear()
    {
        (selectedCharacterId, recentPlayCampaignId) = (-1, 0);
        viewedAnnouncements.Clear();
        (accessedInAppReview, inAppPoint) = (false, 0);
        seenOpenings.Clear();
        heardAdvice.Clear();
        (giftItems, giftAmounts, hasGivenBack) = ([], [], false);
    }

    /// Adds it to what the server told of a player who just signed in. Whom the server knows as chosen stays so.
    public void Apply(TQPlayer owner)
    {
        if (selectedCharacterId != -1 && !CharacterDataManager.Instance.ContainsObject(owner.currentCampaign.selectedCharacterId))
            owner.characters.Select(selectedCharacterId);
        foreach (var announcement in owner.announcements.GetAllItems())
            if (!viewedAnnouncements.Contains(announcement.key)) announcement.MarkNew(autoUpdateCounter: false);
        owner.announcements.UpdateNewItemCount();
        owner.currentCampaign.UpdateRecentCampaignId(recentPlayCampaignId);
        (owner.reviewTracker.accessed, owner.reviewTracker.point) = (accessedInAppReview, inAppPoint);
        if (!hasGivenBack) owner.loginInfo.Set(owner, null, [.. giftItems.Zip(giftAmounts, static (id, amount) => new EntityItemActionResult { itemId = id, amount = amount, itemTag = ItemTag.Login })]);
        hasGivenBack = true;
        UpdateGifts(owner.loginInfo);
    }

    public void UpdateGifts(TQPlayerLoginInfo login)
    {
        var gifts = login.rewardedItems ?? [];
        if (gifts.Count == 0 && giftItems.Count == 0) return;
        (giftItems, giftAmounts) = ([.. gifts.Select(static one => one.itemId)], [.. gifts.Select(static one => one.amount)]);
        Save();
    }

    public void UpdateSelectedCharacterId(int characterId)
    {
        selectedCharacterId = characterId;
        Save();
    }

    public void UpdateRecentPlayCampaignId(int campaignId)
    {
        recentPlayCampaignId = campaignId;
        Save();
    }

    public void UpdateInAppReview(TQPlayerReviewTracker tracker)
    {
        (accessedInAppReview, inAppPoint) = (tracker.accessed, tracker.point);
        Save();
    }

    public bool HasSeenOpening(int opening) => seenOpenings.Contains(opening);

    public void SeeOpening(int opening)
    {
        if (seenOpenings.Contains(opening)) return;
        seenOpenings.Add(opening);
        Save();
    }

    /// False once he has heard it so often that he knows it.
    public bool Advise(string advice, int often)
    {
        if (heardAdvice.Count(heard => heard == advice) >= often) return false;
        heardAdvice.Add(advice);
        Save();
        return true;
    }

    /// These were seen.
    public void UpdateAnnouncement(IEnumerable<TQPlayerSystemItem<EntityAnnouncement, long>> announcements)
    {
        int known = viewedAnnouncements.Count;
        foreach (var announcement in announcements)
            if (!viewedAnnouncements.Contains(announcement.key)) viewedAnnouncements.Add(announcement.key);
        if (viewedAnnouncements.Count > known) Save();
    }

    public void ClearAnnouncements()
    {
        viewedAnnouncements.Clear();
        Save();
    }
}
