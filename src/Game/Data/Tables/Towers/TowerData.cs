/*
 * Holds one step of a tower per row: its price, stats, effect, looks and texts. Initialization
 * copies the plain values and leaves the rest to ReadStats, ReadLooks and ReadTexts; the last two
 * also handle missing values. Steps refer to each other by id, and TowerDataManager follows these
 * links and sorts the rows into categories and menus. The other part of the class builds the
 * displayed texts from what is read here.
 */
using TQ.DataAsset.RawData;
using ZP.Game.Common;

/// A step of a tower: what it costs, can do and looks like.
public sealed partial class TowerData : IAbstractData<TowerJsonData, int>
{
    /// How the explanation uses the linked card: not, with its lines below, or by its lines alone.
    public enum DisplayCardDetail { N = 0, Y = 1, O = 2 }

    /// <summary>
    /// nextTowerId links a step to its successor, and originTowerId is the id under which the
    /// cards' bonus is looked up.
    /// </summary>
    public int id, level, nextTowerId, reqTowerId, originTowerId, openClearCampaignId, linkedSkillCardId;
    public string name = "";
    public long costGold, costEnergy;
    public TOWER_CATEGORY towerType;
    public TOWER_MENU_GROUP menuGroup;
    public DisplayCardDetail displayCardDetail;
    public string towerPrefabName = "", towerResource = "", bulletResource = "", uiResource = "";
    public float uiResourceScale;

    /// None where the menus show no bullet.
    public string? uiBulletResource;
    public float uiBulletRotation;
    public Vector2 uiBulletLocalPosXY;
    public BulletMove bulletMoveType;
    public int buffId, maxbuildcount;
    public Stats towerStats;
    /// <summary>
    /// effectProb is a fraction: 0.25 is shown as 25 percent. An effectValue below 1 is shown in
    /// percent too.
    /// </summary>
    public float effectProb, effectValue;
    public string locName = "", locExplain = "", locComment = "";
    /// <summary>
    /// The order matters: it is the order in which the values are passed to the explanation text.
    /// </summary>
    public BuffType[] locExplainParam = [];
    public InGameSFX hitSFX, brokenSFX;
    public UIEffectType selectSFX;
    public GameEffectType effectType, effectType_crit;

    public void Initialization(TowerJsonData source)
    {
        (id, name, level) = (source.id, source.name, source.level);
        nextTowerId = source.nextTowerId;
        reqTowerId = source.reqTowerId;
        originTowerId = source.originTowerId;
        (openClearCampaignId, linkedSkillCardId) = (source.openClearCampaignId, source.linkedSkillCardId);
        (costGold, costEnergy) = (source.costGold, source.costEnergy);
        towerType = Raw.Enum<TOWER_CATEGORY>(source.towerType);
        // Cast straight from the number, so a negative group survives; TowerDataManager.IsOffered
        // keeps such towers out of the menu.
        menuGroup = (TOWER_MENU_GROUP)source.menuGroup;
        displayCardDetail = Raw.Enum<DisplayCardDetail>(source.displayCardDetail);
        (buffId, maxbuildcount) = (source.buffId, source.maxbuildcount);
        (effectProb, effectValue) = (source.effectProb, source.effectValue);
        towerStats = ReadStats(source);
        ReadLooks(source);
        ReadTexts(source);
    }

    public int GetDataID() => id;

    static Stats ReadStats(TowerJsonData source) => new()
    {
        atk = source.atk, def = source.def, hp = source.hp, atkspd = source.atkSpd, atkrange = source.atkRange,
        crirate = source.criRate, cridmg = source.criDmg, registCrirate = source.registCriRate,
        resgold = source.resGold, resenergy = source.resEnergy, avd = source.avd, acc = source.acc
    };

    void ReadLooks(TowerJsonData source)
    {
        towerPrefabName = source.towerPrefabName;
        towerResource = source.towerResource;
        bulletResource = source.bulletResource;
        (uiResource, uiResourceScale) = (source.uiResource, source.uiResourceScale);
        bulletMoveType = Raw.Enum<BulletMove>(source.bulletMoveType);
        hitSFX = Raw.Enum<InGameSFX>(source.hitSFX);
        brokenSFX = Raw.Enum<InGameSFX>(source.brokenSFX);
        selectSFX = Raw.Enum<UIEffectType>(source.selectSFX);
        effectType = Raw.Enum<GameEffectType>(source.effectType);
        // Looks for an effect of the same name with _CRIT added, and falls back to the normal
        // effect when there is none. effectType must therefore be set first.
        effectType_crit = Enum.TryParse(source.effectType.Trim() + "_CRIT", out GameEffectType critical) ? critical : effectType;
        // Rows without a menu bullet end here, so anything added below is skipped for them.
        if (Raw.IsNoneOrEmpty(source.uiBulletResource)) return;
        // Needs at least two numbers, x then y; with fewer, the indexing below throws.
        int[] place = Raw.Ints(source.uiBulletLocalPosXY);
        uiBulletResource = source.uiBulletResource;
        uiBulletRotation = source.uiBulletRotation;
        uiBulletLocalPosXY = new(place[0], place[1]);
    }

    void ReadTexts(TowerJsonData source)
    {
        (locName, locExplain) = (source.locName, source.locExplain);
        locComment = Raw.IsNone(source.locComment) ? "" : source.locComment;
        // An empty array rather than null, because GetExplain goes through it unchecked.
        locExplainParam = Raw.IsNone(source.locExplainParam) ? [] : Raw.Enums<BuffType>(source.locExplainParam);
    }
}

public sealed class TowerDataAsset : MVDataAsset<TowerJsonData>;
