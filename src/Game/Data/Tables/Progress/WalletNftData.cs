/*
 * Describes what heroes held in a wallet give, one row for each hero and rank: the reward, how
 * often it pays in a period, and the texts and picture to show. Names and descriptions are
 * localized with parameters from the row, while the labels for tribe, rank and category are fixed
 * English words. The picture's address is put together when it is asked for.
 */
using TQ.DataAsset.RawData;

/// What a hero in the player's wallet gives, by its rank.
public sealed class WalletNftData : IAbstractSubData<WalletNftJsonData, string, int>
{
    public string hero = "", locName = "", locDesc = "";
    public int rank, rewardId;
    public WalletNftTribe tribe;
    public WalletNftCategory category;
    public ActionRecordResetPeriod resetPeriod;
    /// How often a period pays. Below 1 it never does.
    public int actionRecordLimit;
    public string[] locNameParam = [], locDescParam = [];
    /// Of the picture, under the address of all of them.
    public string resourceUri = "";

    /// <summary>
    /// The two parts are joined without a separator, so the slash between them has to come from the
    /// constant or from resourceUri. The constant is read at each call, which needs TQRootV2 to be
    /// running.
    /// </summary>
    public string imageUrl => TQRootV2.Instance.constManager.GetString("WALLET_NFT_CARD_IMAGE_PATH") + resourceUri;

    public void Initialization(WalletNftJsonData source)
    {
        hero = source.hero;
        rank = source.rank;
        rewardId = source.rewardId;
        resourceUri = source.resourceUri;
        (tribe, category) = ((WalletNftTribe)source.tribe, (WalletNftCategory)source.category);
        (resetPeriod, actionRecordLimit) = ((ActionRecordResetPeriod)source.resetPeriod, source.actionRecordLimit);
        (locName, locNameParam) = (source.locName, Parameters(source.locNameParam));
        (locDesc, locDescParam) = (source.locDesc, Parameters(source.locDescParam));
    }

    public string GetDataID() => hero;
    public int GetSubID() => rank;

    public string GetName() => locName.GetML(locNameParam);
    public string GetDescription() => locDesc.GetML(locDescParam);

    public string GetTribeLabel() => tribe switch { WalletNftTribe.Goods => "Goods", WalletNftTribe.Skin => "Skin", _ => "Undefined" };

    /// <summary>
    /// A rank outside 1 to 7 is "Common", so 0 and 8 both give that. The other two labels fall back
    /// to "Undefined".
    /// </summary>
    public string GetRankLabel() => rank switch
    {
        1 => "Normal", 2 => "Magic", 3 => "Rare", 4 => "Epic", 5 => "Unique", 6 => "Legendar", 7 => "Mythic", _ => "Common"
    };

    public string GetCategoryLabel() => category switch
    {
        WalletNftCategory.Gem => "Gem",
        WalletNftCategory.AccessCard => "Access Card",
        WalletNftCategory.MultiplayAccessCard => "Multiplay Access Card",
        WalletNftCategory.RedKey => "Red Key",
        _ => "Undefined"
    };

    /// <summary>
    /// Without the test, a cell that says "none" could end up as a parameter in the text.
    /// </summary>
    static string[] Parameters(string text) => Raw.IsNoneOrEmpty(text) ? [] : Raw.Texts(text);
}

public sealed class WalletNftDataManager : AbstractSubDataManager<WalletNftDataManager, WalletNftJsonData, WalletNftData, string, int>;

public sealed class WalletNftDataAsset : MVDataAsset<WalletNftJsonData>;
