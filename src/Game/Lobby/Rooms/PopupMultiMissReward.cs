using Morvale.Utils;
using ZP.Game.Common;

/// The reward of a shared night whose end the player missed.
public sealed class PopupMultiMissReward : PopupItem
{
    public Text txtBattleTime;
    public UIRewardView rewardView;

    Action? onClose;

    public override void Dispose()
    {
        rewardView.Clear();
        onClose = null;
    }

    /// CreatedTime: in milliseconds since 1970.
    public void Show(int rewardId, long createdTime, Action? onClose)
    {
        rewardView.Draw(rewardId);
        txtBattleTime.Value = "MULTI_MISS_REWARD_3".GetML(MVDateUtil.ToDateString(createdTime * 0.001, useUTC: false));
        this.onClose = onClose;
    }

    public void OnConfirm() => OnClose();

    /// Once, also where two ways lead out of it.
    public override void OnClose()
    {
        var then = onClose;
        onClose = null;
        then?.Invoke();
        base.OnClose();
    }
}
