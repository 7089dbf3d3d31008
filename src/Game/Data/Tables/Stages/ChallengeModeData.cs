/*
 * Describes a challenge for the lobby: its picture, texts and sample items. Initialization parses
 * the raw row and keeps the texts as keys with their parameters, and GetStageName and GetExplain
 * join the two when asked. The sample items are built from their ids only when a screen wants
 * them.
 */
using TQ.DataAsset.RawData;

/// How the lobby shows a challenge.
public sealed class ChallengeModeData : IAbstractData<ChallengeModeJsonData, int>
{
    public int id;

    /// Items that it may reward.
    public int[]? sampleItemIds;

    public string thumbResource = "", locStageName = "", locExplainName = "", locBattleComment = "";
    public string[]? locStageNameParams, locExplainParams;

    List<EntityItemActionResult>? _sampleItems;

    public void Initialization(ChallengeModeJsonData source)
    {
        (id, thumbResource) = (source.id, source.thumbResource);
        // Null if the row names no items, and GetSampleItems passes that null on.
        sampleItemIds = Raw.IsNoneOrEmpty(source.sampleItemIds) ? null : Raw.Ints(source.sampleItemIds);
        locStageName = source.locStageName;
        locExplainName = source.locExplainName;
        locBattleComment = source.locBattleComment;
        locStageNameParams = Raw.IsNoneOrEmpty(source.locStageNameParams) ? null : Raw.Texts(source.locStageNameParams);
        locExplainParams = Raw.IsNoneOrEmpty(source.locExplainParams) ? null : Raw.Texts(source.locExplainParams);
    }

    public int GetDataID() => id;

    /// <summary>
    /// Ids 7 and 9 give two entries of amount 1 each. The list is built once and handed to later
    /// callers as well, so they should not change it.
    /// </summary>
    public List<EntityItemActionResult>? GetSampleItems() => _sampleItems ??=
        sampleItemIds == null ? null : [.. sampleItemIds.Select(item => new EntityItemActionResult { itemId = item, amount = 1, itemTag = ItemTag.Normal })];

    public string GetStageName() => locStageName.GetML(locStageNameParams);
    public string GetExplain() => locExplainName.GetML(locExplainParams);
}

public sealed class ChallengeModeDataManager : AbstractDataManager<ChallengeModeDataManager, ChallengeModeJsonData, ChallengeModeData, int>;

public sealed class ChallengeModeDataAsset : MVDataAsset<ChallengeModeJsonData>;
