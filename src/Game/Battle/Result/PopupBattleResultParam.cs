/// How a battle went. It outlives the battle, and the application, until the server has it. Written in this order.
public abstract class PopupBattleResultParam(BattleMode mode, PopupBattleResultParam.ResultType resultType, int playerCharacterId, int bossCharacterId, int rewardId)
{
    public enum ResultType
    {
        WIN_KILL = 0, WIN_TIMEOUT = 1, FAIL = 2,

        /// A snapshot of a battle that still runs, or a challenge that ended early.
        COMPLETE = 3
    }

    public BattleMode mode = mode;
    public ResultType resultType = resultType;
    public int playerCharacterId = playerCharacterId, bossCharacterId = bossCharacterId, rewardId = rewardId;

    /// Not to be shown again in this run.
    public bool IsDisabled { get; private set; }

    /// Of this run, not read back from an earlier one.
    public bool IsOnlineData { get; private set; }

    public abstract string GetModeName();

    public virtual void OnPreSerialize() { }

    public virtual void OnPostDeserialize() { }

    public void Disable() => IsDisabled = true;

    public void Enable() => IsDisabled = false;

    public void SetOnlineData() => IsOnlineData = true;
}

public static class PopupBattleResultParamResultTypeExt
{
    public static bool IsWin(this PopupBattleResultParam.ResultType type) => type != PopupBattleResultParam.ResultType.FAIL;

    public static bool IsFail(this PopupBattleResultParam.ResultType type) => type == PopupBattleResultParam.ResultType.FAIL;
}
