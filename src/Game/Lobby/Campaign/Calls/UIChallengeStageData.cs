/// A challenge, and the levels of it that the player may play.
public sealed class UIChallengeStageData
{
    public readonly int challengeId;

    /// From 1. It begins at the highest that is open.
    public int currentLevel { get; private set; }

    /// The table has no levels for it yet.
    public readonly bool isComingSoon;
    public readonly ChallengeModeData Mode;

    /// By level.
    public readonly ChallengeData[] infoList = [];
    public readonly int availableMinLevel = 1, availableMaxLevel = 1, maxLevel = 1;

    public UIChallengeStageData(int challengeId)
    {
        this.challengeId = challengeId;
        Mode = ChallengeModeDataManager.Instance.FindObject(challengeId);
        if (ChallengeDataManager.Instance.FindObjects(challengeId) is { Count: > 0 } levels)
        {
            infoList = [.. levels.Values.OrderBy(static row => row.level)];
            maxLevel = infoList[^1].level;
            availableMaxLevel = Math.Min(maxLevel, (TQRootV2.Instance.player.challenges.Get(challengeId)?.maxLevel ?? 0) + 1);
        }
        else isComingSoon = true;
        currentLevel = availableMaxLevel;
    }

    public ChallengeData Current => infoList[currentLevel - 1];

    public void SetCurrent(int level) => currentLevel = level;

    /// Begins anew at the highest open level.
    public UIChallengeStageData Clone() => new(challengeId);
}
