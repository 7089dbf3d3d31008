using TQ.ServerApis.Responses.Game;

namespace TQ.Player.Awaited;

/// Parts that are not built yet take nothing and have nothing. Their own members of the same names win over these.
static class Parts
{
    internal static void Update(this object part, object? records) { }
    internal static void Set(this object part, object? record) { }
    internal static object? Get(this object part, int key) => null;
    internal static void TriggerGetAll(this TQPlayerMails part) { }
    internal static void SetRequiredShopStatus(this TQPlayerMainSceneEvent part, TQPlayerShopProduct product) { }
    internal static bool HasCost(this TQPlayer owner, TQCost cost) => true;

    extension(TQPlayerMainSceneEvent part)
    {
        internal bool requiredVisitCardInventory { get => false; set { } }
    }

    extension(TQRootV2 root)
    {
        internal Nobody serverApiManager => new();
    }

    /// Does not answer.
    internal sealed class Nobody
    {
        public Nobody game => this;
        public void SkillCardChangePreset(int presetId, int[] cardIds, Action<ResponseGameSkillChangePreset> onSuccess, Action<object> onFail, Action<object> onError) => onError(this);
    }
}
