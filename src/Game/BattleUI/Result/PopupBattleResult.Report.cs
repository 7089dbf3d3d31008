using TQ.ServerApis.Responses.Game;
using static TQAppsFlyerEventParams;

/// What it tells the server, and what it does with the answer.
public sealed partial class PopupBattleResult
{
    const string NoSuchPlayer = "NO_SUCH_PLAYER_DATA";

    static TQServerApiGame Server => TQRootV2.Instance.serverApiManager.game;

    void Report(PopupBattleResultParam param)
    {
        switch (param)
        {
            case PopupBattleResultParamCampaign night:
                Server.CampaignEnd(night.campaignId, night.campaignResult, night.token, night.playTime, night.campaignRecord, reply =>
                {
                    TakeRewards(night, reply.body, IsEmptyRewardAd(night));
                    if (TakeNight(night, reply.body.currentCampaign) && IsOpen && NewsOf(night.campaignId) is { } news) txtComment.Value = news.GetML();
                }, header => OnFail(night, header), _ => OnLost(night));
                break;
            case PopupBattleResultParamMultiplay room:
                Server.EndMultiPlay(room.roomId, room.token, room.battleTime, room.multiplayResult, room.multiPlayRecord, room.multiPlayRecord2nd,
                    reply => TakeRewards(room, reply.body, isEmptyRewardAd: false), header => OnFail(room, header), _ => OnLost(room));
                break;
            case PopupBattleResultParamMission call:
                Server.ChallengeEnd(call.challengeId, call.level, call.clearedWaveId, call.campaignResult, call.token, call.campaignRecord, reply =>
                {
                    TakeRewards(call, reply.body, isEmptyRewardAd: true);
                    TakeChallenge(call, reply.body.playerChallenge);
                }, header => OnFail(call, header), _ => OnLost(call));
                break;
        }
    }

    void TakeRewards(PopupBattleResultParam param, RewardedBodyBase body, bool isEmptyRewardAd)
    {
        Forget(param);
        Player.mainSceneEvent.AddRewardedResponses(body);
        if (!IsOpen) return;
        isAnswered = true;
        DrawRewards(body.itemDetails);
        SetRewardButtons(body.itemDetails, isEmptyRewardAd);
    }

    /// The next battle may have left its own already.
    static void Forget(PopupBattleResultParam param)
    {
        if (Player.mainSceneEvent.battleResultParam == param) Player.mainSceneEvent.battleResultParam = null;
    }

    void OnFail(PopupBattleResultParam param, ResponseGameHeader header)
    {
        if (header.errorCode == NoSuchPlayer) Forget(param);
        else param.Disable();
        OnError();
    }

    /// Nobody has heard of it. Who did not wait for that is asked back: the next battle would leave its own result in the same place.
    void OnLost(PopupBattleResultParam param)
    {
        OnError();
        if (IsOpen || Player.mainSceneEvent.battleResultParam != param || App.Only<TQMainScene>() is not { } lobby) return;
        param.Enable();
        App.Tweens.Wait(lobby.Object, 0, lobby.RunPlayerMainSceneEvent);
    }

    void OnError()
    {
        if (!IsOpen) return;
        isAnswered = true;
        ShowButtons(btnClose);
    }

    /// What this night opened; none for most.
    static string? NewsOf(int campaignId)
    {
        var constants = TQRootV2.Instance.constManager;
        return campaignId == constants.GetInt("CHALLENGE_ACCESSIBLE_CAMPAIGN_ID", 0) ? "NEWS_CALLS"
            : campaignId == constants.GetInt("MULTIPLAY_ACCESSIBLE_CAMPAIGN_ID", 0) ? "NEWS_ROOMS" : null;
    }

    /// Whether it was the first time.
    static bool TakeNight(PopupBattleResultParamCampaign night, EntityCampaign? campaign)
    {
        int before = Player.currentCampaign.maxCampaignId;
        Player.currentCampaign.Update(campaign);
        bool isFirst = Player.currentCampaign.maxCampaignId > before;
        if (isFirst) Player.currentCampaign.UpdateRecentCampaignId(0);
        Tell(TQAppsFlyerEventName.tq_campaign_end, night.campaignId, night.playerCharacterId, night.campaignRecord, night.playTime);
        if (isFirst) TQAppsFlyer.Create(TQAppsFlyerEventName.tq_campaign_first_clear).Add(tq_id, night.campaignId).Add(tq_char_id, night.playerCharacterId);
        return isFirst;
    }

    static void TakeChallenge(PopupBattleResultParamMission call, EntityChallenge? challenge)
    {
        int before = Player.challenges.Get(call.challengeId)?.maxLevel ?? 0;
        Player.challenges.Upsert(challenge);
        Tell(TQAppsFlyerEventName.tq_challenge_end, call.challengeId, call.playerCharacterId, call.campaignRecord, call.playTime).Add(tq_challenge_lv, call.level);
        if (challenge?.maxLevel > before)
            TQAppsFlyer.Create(TQAppsFlyerEventName.tq_challenge_first_clear).Add(tq_id, call.challengeId).Add(tq_challenge_lv, call.level).Add(tq_char_id, call.playerCharacterId);
    }

    static TQAppsFlyer Tell(TQAppsFlyerEventName name, int id, int characterId, TQServerApiGame.CampaignRecord? record, int seconds) =>
        TQAppsFlyer.Create(name).Add(tq_id, id).Add(tq_char_id, characterId).Add(tq_campaign_victory_type, record?.victoryType ?? 0)
            .Add(tq_battle_duration, seconds).Add(tq_battle_kill_boss, record?.bossKillCount ?? 0)
            .Add(tq_ad_view_count, TQRootV2.Instance.adManager?.rewardedAdViewCount ?? 0);

    /// Some nights have nothing more to give.
    static bool IsEmptyRewardAd(PopupBattleResultParamCampaign night)
    {
        if (!CampaignDataManager.Instance.ContainsObject(night.campaignId)) return true;
        var row = CampaignDataManager.Instance.FindObject(night.campaignId);
        int reward = night.campaignResult == CampaignResult.Victory ? row.victoryAdRewardId : row.defeatAdRewardId;
        return RewardDataManager.Instance.ContainItemData(reward, ITEM_TYPE.NONE, out _);
    }
}
