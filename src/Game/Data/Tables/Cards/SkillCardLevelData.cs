/*
 * Holds what a card does at one level and follows the ids in its row to buffs, skills and boxes.
 * Initialization only parses and copies; the linked rows are looked up on first use and kept, so
 * their tables may be loaded later than this one. GetStatValue and the parameters of the battle
 * text take the chance from the same property, so both show the same number.
 */
using System.Globalization;
using TQ.DataAsset.RawData;

/// What a card does at one of its levels.
public sealed partial class SkillCardLevelData : IAbstractSubData<SkillCardLevelJsonData, int, int>
{
    public int id, level, serverBuffId;

    /// "N/A": none.
    public string activeSkillId = "";

    /// Rows of buffs for the side's towers, and of special skills.
    public int[]? buffIds, specialBuffIds;

    public int buffBoxId, linkedOriginTowerId;

    /// A tower that stands on a hidden place of the map, and one that may be built once for nothing.
    public int invisibleTowerId, freeTowerId;

    public TOWER_CATEGORY freeUpgradeCateogry;
    public int startGoldAmount, startEnergyAmount;

    /// What the bullets of the card's tower add, how often (from 0 to 1), for how many seconds, to how many, and to how many more.
    public ModuleEffectType moduleEffectType;
    public float moduleEffectProb, moduleEffectValue;
    public int moduleSpTypeValue, moduleEffectTick, moduleEffectTargetNum, moduleFireCount;

    public string? locStaticExplain, locExplain, locIngameExplain;
    public string[]? locIngameExpParams;

    /// <summary>
    /// Each is null until first asked for. Where the answer itself is null, as for a card without
    /// an active skill or a box, the next call simply looks again.
    /// </summary>
    ActiveSkillData? activeSkillData;
    List<BuffData>? _buffDatas;
    List<SpecialSkillData>? specialSkillDatas;
    BuffBoxData? _buffBoxData;
    List<BuffBoxItemData>? _buffBoxItemDatas;

    /// Of the side's towers.
    public List<BuffData> buffDatas => _buffDatas ??= [.. (buffIds ?? []).Select(BuffDataManager.Instance.FindObject)];

    public void Initialization(SkillCardLevelJsonData source)
    {
        id = source.id;
        level = source.level;
        serverBuffId = source.serverBuffId;
        // Kept as text, even when it means none; GetActiveSkillData tests for that.
        activeSkillId = source.activeSkillId;
        (buffIds, specialBuffIds) = (Ints(source.buffIds), Ints(source.specialBuffIds));
        (buffBoxId, linkedOriginTowerId) = (source.buffBoxId, source.linkedOriginTowerId);
        (invisibleTowerId, freeTowerId) = (source.invisibleTowerId, source.freeTowerId);
        freeUpgradeCateogry = Raw.Enum<TOWER_CATEGORY>(source.freeUpgradeCateogry);
        (startGoldAmount, startEnergyAmount) = (source.startGoldAmount, source.startEnergyAmount);
        moduleEffectType = Raw.Enum<ModuleEffectType>(source.moduleEffectType);
        moduleEffectProb = source.moduleEffectProb;
        moduleEffectValue = source.moduleEffectValue;
        moduleSpTypeValue = source.moduleSpTypeValue;
        moduleEffectTick = source.moduleEffectTick;
        moduleEffectTargetNum = source.moduleEffectTargetNum;
        moduleFireCount = source.moduleFireCount;
        (locStaticExplain, locExplain, locIngameExplain) = (Text(source.locStaticExplain), Text(source.locExplain), Text(source.locIngameExplain));
        // Must come after the module values above: Parameter reads them at once, and the finished
        // texts are kept. Further up it would write zeros into them.
        if (!Raw.IsNone(source.locIngameExpParams))
            locIngameExpParams = Array.ConvertAll(Raw.Enums<ModuleExplainType>(source.locIngameExpParams), Parameter);
    }

    public int GetDataID() => id;
    public int GetSubID() => level;

    public ActiveSkillData? GetActiveSkillData() =>
        activeSkillData ??= Raw.IsNone(activeSkillId) ? null : ActiveSkillDataManager.Instance.FindObject(activeSkillId);

    /// <summary>
    /// A card without special skills gives an empty list, not null.
    /// </summary>
    public List<SpecialSkillData> GetSpecialSkillDatas() =>
        specialSkillDatas ??= [.. (specialBuffIds ?? []).Select(SpecialSkillDataManager.Instance.FindObject)];

    /// <summary>
    /// An id that the table lacks gives null just as 0 does, because ContainsObject is asked before
    /// FindObject.
    /// </summary>
    public BuffBoxData? GetBuffBoxData() =>
        _buffBoxData ??= buffBoxId > 0 && BuffBoxDataManager.Instance.ContainsObject(buffBoxId) ? BuffBoxDataManager.Instance.FindObject(buffBoxId) : null;

    /// <summary>
    /// In the order of the box. No box and a box without items both give null, never an empty list,
    /// so callers need only one check.
    /// </summary>
    public List<BuffBoxItemData>? GetBuffBoxItemDatas() => _buffBoxItemDatas ??=
        GetBuffBoxData() is { buffBoxItemIds.Length: > 0 } box ? [.. box.buffBoxItemIds.Select(BuffBoxItemDataManager.Instance.FindObject)] : null;

    /// By the field's name, or 0.
    public float GetStatValue(string fieldName) => fieldName switch
    {
        nameof(startGoldAmount) => startGoldAmount,
        nameof(startEnergyAmount) => startEnergyAmount,
        nameof(moduleEffectProb) => moduleEffectProb,
        "chance" => Chance,
        nameof(moduleEffectTick) => moduleEffectTick,
        nameof(moduleEffectTargetNum) => moduleEffectTargetNum,
        nameof(moduleEffectValue) => moduleEffectValue,
        nameof(moduleFireCount) => moduleFireCount,
        _ => 0
    };

    /// A stun that is drawn also succeeds at its very number.
    float Chance => moduleEffectProb + (moduleEffectType == ModuleEffectType.STUN_GUN ? RandomGenerator.Percent : 0);

    /// In battle.
    public string? GetInGameExplain() => locIngameExplain?.GetML(locIngameExpParams);

    /// <summary>
    /// The same value can be shown in two ways: 0.25 is "0.25" as VALUE and "25" as VALUE_100. The
    /// invariant culture keeps the dot whatever the device's language.
    /// </summary>
    string Parameter(ModuleExplainType type) => type switch
    {
        ModuleExplainType.PROB => Percent(Chance),
        ModuleExplainType.VALUE => moduleEffectValue.ToString(CultureInfo.InvariantCulture),
        ModuleExplainType.TICK => $"{moduleEffectTick}",
        ModuleExplainType.NUM => $"{moduleEffectTargetNum}",
        ModuleExplainType.VALUE_100 => Percent(moduleEffectValue),
        _ => null!
    };

    /// <summary>
    /// Rounds to whole percents and adds no sign. Exact halves go to the even number: 0.125 gives
    /// 12, 0.375 gives 38.
    /// </summary>
    static string Percent(float share) => $"{(int)MathF.Round(share * 100)}";

    /// <summary>
    /// None becomes null here, not an empty array, which is why buffDatas and GetSpecialSkillDatas
    /// put an empty one in its place.
    /// </summary>
    static int[]? Ints(string text) => Raw.IsNone(text) ? null : Raw.Ints(text);

    /// <summary>
    /// With null, GetInGameExplain returns null instead of translating the mark for none.
    /// </summary>
    static string? Text(string text) => Raw.IsNone(text) ? null : text;
}

/// <summary>
/// Both keys are needed to find a row, the card's id and then the level, as
/// CharacterSkillData.linkedCard passes them.
/// </summary>
public sealed class SkillCardLevelDataManager : AbstractSubDataManager<SkillCardLevelDataManager, SkillCardLevelJsonData, SkillCardLevelData, int, int>;

public sealed class SkillCardLevelDataAsset : MVDataAsset<SkillCardLevelJsonData>;
