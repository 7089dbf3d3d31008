using System.Text.Json.Nodes;
using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// What makes the player stronger for good.
public partial class TQServerApiGame
{
    public void CharacterLevelUpgrade(int characterId, Action<ResponseGameCharacter>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("character/level/upgrade", null, new() { ["characterId"] = characterId }, onSuccess, onFail, onError);

    public void CharacterLevelReset(int characterId, Action<ResponseGameCharacter>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("character/level/reset", null, new() { ["characterId"] = characterId }, onSuccess, onFail, onError);

    /// Id 0: nothing.
    public void EmblemEquip(int slot, long id, Action<ResponsePlayerGearEmblemEquip>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("gear/emblem/equip", null, new() { ["slot"] = slot, ["id"] = id }, onSuccess, onFail, onError);

    /// A target level for each stat.
    public void PassiveStatUpgradeTargets(IReadOnlyList<int> statIds, IReadOnlyList<int> targetLevels,
        Action<ResponsePassiveStatsUpgrade>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("passivestat/upgrade/targets", null, new()
        {
            ["statIds"] = Numbers(statIds, statIds.Count), ["targetLevels"] = Numbers(targetLevels, statIds.Count)
        }, onSuccess, onFail, onError);

    public void PassiveStatReset(Action<ResponsePassiveStatReset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("passivestat/reset", null, new(), onSuccess, onFail, onError);

    public void SkillCardUpgrade(int cardId, Action<ResponseGameSkillCardUpgrade>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("skillcard/upgrade", null, new() { ["cardId"] = cardId }, onSuccess, onFail, onError);

    public void SkillCardExpandSlot(Action<ResponseGameSkillCardExpandSlot>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("skillcard/expand/deck/slot", null, new(), onSuccess, onFail, onError);

    public void SkillCardExpandPreset(Action<ResponseGameSkillCardExpandPreset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("skillcard/expand/deck/preset", null, new(), onSuccess, onFail, onError);

    /// The cards as they lie in their slots.
    public void SkillCardChangePreset(int presetId, IReadOnlyList<int> cardIds,
        Action<ResponseGameSkillChangePreset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("skillcard/change/preset", null, new() { ["presetId"] = presetId, ["cards"] = Numbers(cardIds, cardIds.Count) }, onSuccess, onFail, onError);

    public void SkillCardChangeDeck(int presetId, Action<ResponseGameSkillChangeDeck>? onSuccess = null, Fail? onFail = null, Error? onError = null)
    {
        logger.Error($"SkillCardChangeDeck() presetId= {presetId}");
        Request("skillcard/change/deck/preset", null, new() { ["presetId"] = presetId }, onSuccess, onFail, onError);
    }

    static JsonArray Numbers(IReadOnlyList<int> numbers, int count)
    {
        var all = new JsonArray();
        for (int i = 0; i < count; i++) all.Add((JsonNode)numbers[i]);
        return all;
    }
}
