using TQ.ServerApis.Responses.Game;

namespace TQ.Player;

/// Calls that are not built yet. Their own members of the same names win over these.
static class Parts
{
    internal static void SkillCardChangePreset(this TQServerApiGame game, int presetId, int[] cardIds, Action<ResponseGameSkillChangePreset> onSuccess,
        Action<ResponseGameHeader> onFail, Action<TQHttpError> onError) =>
        game.Request("skillcard/change/preset", null, new() { ["presetId"] = presetId, ["cards"] = new System.Text.Json.Nodes.JsonArray([.. cardIds.Select(id => (System.Text.Json.Nodes.JsonNode)id)]) }, onSuccess, onFail, onError);

    internal static void GetChallengeDetail(this TQServerApiGame game, int id, Action<ResponseChallengeSurvivor> onSuccess, Action<ResponseGameHeader> onFail, Action<TQHttpError> onError) =>
        game.Request("challenge/detail", null, new() { ["challengeId"] = id }, onSuccess, onFail, onError);
}
