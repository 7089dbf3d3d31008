using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// What makes the player stronger for good.
public partial class TQServerApiGame
{
    public void CharacterLevelUpgrade(int characterId, Action<ResponseGameCharacter>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestCharacterLevelUpgrade(characterId), onSuccess, onFail, onError);

    public void CharacterLevelReset(int characterId, Action<ResponseGameCharacter>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestCharacterLevelReset(characterId), onSuccess, onFail, onError);

    /// Id 0: nothing.
    public void EmblemEquip(int slot, long id, Action<ResponsePlayerGearEmblemEquip>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestEmblemEquip(slot, id), onSuccess, onFail, onError);

    /// A target level for each stat.
    public void PassiveStatUpgradeTargets(IReadOnlyList<int> statIds, IReadOnlyList<int> targetLevels,
        Action<ResponsePassiveStatsUpgrade>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestPassiveStatsUpgrade([.. statIds], [.. statIds.Select((_, i) => targetLevels[i])]), onSuccess, onFail, onError);

    public void PassiveStatReset(Action<ResponsePassiveStatReset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestPassiveStatReset(), onSuccess, onFail, onError);

    public void SkillCardUpgrade(int cardId, Action<ResponseGameSkillCardUpgrade>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestSkillCardUpgrade(cardId), onSuccess, onFail, onError);

    public void SkillCardExpandSlot(Action<ResponseGameSkillCardExpandSlot>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestSkillCardExpandSlot(), onSuccess, onFail, onError);

    public void SkillCardExpandPreset(Action<ResponseGameSkillCardExpandPreset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestSkillCardExpandPreset(), onSuccess, onFail, onError);

    /// The cards as they lie in their slots.
    public void SkillCardChangePreset(int presetId, IReadOnlyList<int> cardIds,
        Action<ResponseGameSkillChangePreset>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestSkillChangePreset(presetId, [.. cardIds]), onSuccess, onFail, onError);

    public void SkillCardChangeDeck(int presetId, Action<ResponseGameSkillChangeDeck>? onSuccess = null, Fail? onFail = null, Error? onError = null)
    {
        logger.Error($"SkillCardChangeDeck() presetId= {presetId}");
        Request(new RequestSkillChangeDeck(presetId), onSuccess, onFail, onError);
    }
}
