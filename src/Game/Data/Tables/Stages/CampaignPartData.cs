/*
 * Groups nights into chapters and chapters into parts. Rows are keyed by part and then chapter, so
 * a search by chapter or by night has to go through Rows, which flattens both levels. A chapter's
 * nights run from startCampaignId to endCampaignId, both included.
 */
using TQ.DataAsset.RawData;

/// A chapter, and its nights.
public sealed class CampaignPartData : IAbstractSubData<CampaignPartJsonData, int, int>
{
    public int partId, chapterId;

    /// Both belong to the chapter.
    public int startCampaignId, endCampaignId;

    /// The part's first chapter.
    public int minChapterId => CampaignPartDataManager.Instance.FindObjects(partId)!.Keys.Min();

    public void Initialization(CampaignPartJsonData source) =>
        (partId, chapterId, startCampaignId, endCampaignId) = (source.partId, source.chapterId, source.startCampaignId, source.endCampaignId);

    public int GetDataID() => partId;
    public int GetSubID() => chapterId;
}

public sealed class CampaignPartDataManager : AbstractSubDataManager<CampaignPartDataManager, CampaignPartJsonData, CampaignPartData, int, int>
{
    public const int MIN_CHAPTER_ID = 1;

    /// <summary>
    /// An empty table gives 0, which is below MIN_CHAPTER_ID.
    /// </summary>
    public int MAX_CHAPTER_ID => Rows.Select(row => row.chapterId).DefaultIfEmpty().Max();

    /// <summary>
    /// Walks the dictionaries anew at each use. Their order decides which chapter FindByCampaignId
    /// falls back on.
    /// </summary>
    IEnumerable<CampaignPartData> Rows => objectDic.Values.SelectMany(part => part.Values);

    /// <summary>
    /// Null for an unknown chapter, with no fallback such as FindByCampaignId has.
    /// </summary>
    public CampaignPartData? FindByChapterId(int chapterId) => Rows.FirstOrDefault(row => row.chapterId == chapterId);

    /// The table's first chapter for a night that belongs to none.
    public CampaignPartData? FindByCampaignId(int campaignId) =>
        Rows.FirstOrDefault(row => row.startCampaignId <= campaignId && campaignId <= row.endCampaignId) ?? Rows.FirstOrDefault();
}

public sealed class CampaignPartDataAsset : MVDataAsset<CampaignPartJsonData>;
