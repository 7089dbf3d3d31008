using TQ.ServerApis.Responses.Game;

/// More of the same reward, for an advertisement or with the pass that spares them.
public sealed partial class PopupBattleResult
{
    static readonly KeyValuePair<TQAppsFlyerEventParams, object>[] whichAd =
        [new(TQAppsFlyerEventParams.tq_ad_type, "battle"), new(TQAppsFlyerEventParams.tq_ad_type_value, "battle_end")];

    public void OnRewardWithAD()
    {
        AgainId = 0; // he may have wanted that before, and the server did not answer
        TakeLarger();
    }

    void TakeLarger()
    {
        Player.mainSceneEvent.isShowedBattleRewardedAd = true;
        switch (_param)
        {
            case PopupBattleResultParamCampaign night:
                Ask(() => Server.CampaignEndMultiply(night.campaignId, night.campaignResult, night.token, reply => TakeMore(reply.body)),
                    watch => Server.CampaignEndMultiplyAdFlag(_ => watch()));
                break;
            case PopupBattleResultParamMultiplay room:
                Ask(() => Server.MultiPlayEndMultiply(room.roomId, room.token, room.multiplayResult, reply => TakeMore(reply.body)),
                    watch => Server.ShowADInMultiPlay(_ => watch()));
                break;
        }
    }

    /// Whoever did not wait for the answer may be in the next night by then.
    void Ask(Action multiply, Action<Action> mayWatch)
    {
        if (Player.passInfos.hasSkipAdPass) multiply();
        else mayWatch(() => { if (IsOpen) TQRootV2.Instance.ShowRewardAd(0, multiply, null, whichAd); });
    }

    void TakeMore(RewardedBodyBase body)
    {
        Player.mainSceneEvent.AddRewardedResponses(body);
        if (IsOpen) OnClose();
    }
}
