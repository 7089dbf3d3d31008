using Morvale.Utils;

namespace TQ.Player;

public sealed class TQPlayerChallenge : TQPlayerSystemItem<EntityChallenge, int>, MVLoadCompletePoolClient
{
    MVLoadCompletePool? loadPool;

    public int challengeId => _original.challengeId;

    /// The highest one that the player came through.
    public int maxLevel => _original.maxLevel;

    /// How many players came through a level. 0 until the list is loaded.
    public int GetSurvivorCount(int level)
    {
        foreach (var one in _original.survivors ?? [])
            if (one.level == level) return one.survivor;
        return 0;
    }

    /// Asks the server once. Those who wait while it does not answer hear of the next answer.
    public void LoadSurvivorList(Action<TQPlayerChallenge>? onComplete) => (loadPool ??= new(this)).Enqueue(() => onComplete?.Invoke(this));

    void MVLoadCompletePoolClient.LoadStart(Action onComplete)
    {
        var pool = loadPool!;
        TQRootV2.Instance.serverApiManager.game.GetChallengeDetail(challengeId, reply =>
        {
            if (reply.body.playerChallenge is { } record) Set(record);
            onComplete();
        }, _ => pool.Reset(), _ => pool.Reset());
    }
}
