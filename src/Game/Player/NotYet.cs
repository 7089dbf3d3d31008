/*
 * Supplies extension members that do nothing, read as empty, false or 0, and drop what is written;
 * GetChallengeDetail alone answers, through onError.
 */
using TQ.ServerApis.Responses.Game;

namespace TQ.Player.NotYet;

/// Parts that are not built yet take nothing and have nothing. Their own members of the same names win over these.
static class Parts
{
    /// <summary>
    /// The receiver is object, so this fits any type where the namespace is imported: if a type
    /// loses its own Set, its callers still compile and silently do nothing.
    /// </summary>
    internal static void Set(this object part, object? a) { }
    internal static void Set(this object part, object a, object? b) { }
    internal static void SetCurrentStatus(this object part, object? a) { }
    internal static void Apply(this object reply, TQPlayer player) { }
    internal static void Update(this object body, TQPlayer player) { }

    internal static Dictionary<string, TQPlayerShopProduct> GetProducts(this object part) => [];
    internal static List<TQPlayerSystemItem<EntityAnnouncement, long>> GetAllItems(this object part) => [];
    internal static void UpdateNewItemCount(this object part) { }

    extension(TQPlayerReviewTracker part)
    {
        internal bool accessed { get => false; set { } }
        internal int point { get => 0; set { } }
    }

    extension(TQRootV2 root)
    {
        internal Nobody serverApiManager => new();
    }

    /// Does not answer.
    internal sealed class Nobody
    {
        public Nobody game => this;
        /// <summary>
        /// onError runs before this returns, so what the callback uses must be ready before the
        /// call.
        /// </summary>
        public void GetChallengeDetail(int id, Action<ResponseChallengeSurvivor> onSuccess, Action<object> onFail, Action<object> onError) => onError(this);
    }
}
