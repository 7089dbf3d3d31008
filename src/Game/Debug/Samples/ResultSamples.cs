/*
 * Opens the popup for a battle's result with made-up figures. Started finds or adds the tables and
 * passes Show to them; Show builds the result for a night or a call, opens the popup and draws the
 * rewards a little later.
 */
using ZP.Game.Common;

namespace Morvale.Debugging;

/// How a battle went, without one, and without a server that pays for it.
public sealed class ResultSamples : Component
{
    public PopupBattleResultParam.ResultType result;

    /// Of a challenge, which has no title when it ends early.
    public bool isCall;
    public int characterId = 1000;
    /// <summary>
    /// The two lists belong together by position: each item needs an amount at the same index, or
    /// Show fails with an index out of range.
    /// </summary>
    public int[] items = [], amounts = [];

    protected override void Started()
    {
        var tables = App.Only<TQGameDataManager_Local>() ?? new SceneObject("books").Add<TQGameDataManager_Local>();
        tables.LoadData(Show);
    }

    void Show()
    {
        // Only a night uses this ending; a call is given None and is told apart by its result
        // type.
        var ending = result.IsWin() ? CampaignResult.Victory : CampaignResult.Defeat;
        PopupBattleResultParam param = isCall ? new PopupBattleResultParamMission(result, characterId, 0, 0, 1, 1, 3, CampaignResult.None, "", 200, null)
            : new PopupBattleResultParamCampaign(result, characterId, 0, 0, 2, ending, "", 200, new() { bedLevel = 2, attackLevel = 1, doorLevel = 2, isDoorBroken = true });
        param.SetOnlineData();
        var popup = PopupManager.Instance.OpenPopup<PopupBattleResult>();
        popup.Show(param, null);
        List<EntityItemActionResult> rewards = [.. items.Select((id, i) => new EntityItemActionResult { itemId = id, amount = amounts[i] })];
        // The rewards come a second after the popup, where a server's answer would otherwise bring
        // them.
        App.Tweens.Wait(this, 1, () =>
        {
            popup.DrawRewards(rewards);
            popup.SetRewardButtons(rewards, isCall);
        });
    }
}
