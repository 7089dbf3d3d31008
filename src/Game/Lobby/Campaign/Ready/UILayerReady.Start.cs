using Morvale.TQ;
using ZP.Game.Common;

/// How the seats fill, and how the night begins.
public sealed partial class UILayerReady
{
    const string Night = "TQCampaignScene";

    /// A flash with less left than so many seconds is over.
    const float FlashOver = 0.01f;

    /// Seconds for which the player's own card is looked at.
    const float OwnCard = 1;

    void OnMyCardArrived(UIPlayerCharacterItem card)
    {
        if (GetActive()) Run(Recommend());
    }

    /// Somebody whom the player does not know yet may want to come along.
    Steps Recommend()
    {
        yield return Wait.RealSeconds(OwnCard);
        if (campaignInfo is not { } stage || isStarting) yield break;
        var strangers = stage.info.id < TQRootV2.Instance.constManager.GetInt("RECOMMEND_CAMPAIGN_ID", 0) ? []
            : CharacterDataManager.Instance.GetAllObjects().FindAll(one => one.acquireType != 0 && _owner!.characters.GetCharacter(one.id) == null);
        if (strangers.Count == 0) { StartBattle(); yield break; }
        int chosen = strangers[random.Next(strangers.Count)].id;
        var own = playerList[0];
        PopupManager.Instance.OpenPopup<PopupCharacterDetail>().Show(PopupCharacterDetail.Mode.RECOMMEND, chosen, own.data!.level, isActivated =>
        {
            if (!isActivated) return true;
            own.data.SetCharacterInfo(chosen, own.data.level);
            Spot(own);
            StartBattle();
            return false;
        }, () =>
        {
            StartBattle();
        });
    }

    void Count(float deltaSec)
    {
        remainTimeSec -= deltaSec;
        int second = (int)remainTimeSec;
        if (second != checkTimeSec || second <= 0)
        {
            checkTimeSec = second;
            int free = 0;
            foreach (var card in playerList)
                if (card.data!.owner != null) continue;
                else if (second <= 0 || random.NextSingle() < AI_PICK_PROB) Fill(card);
                else free++;
            if (free > 0) countDownLabel.Value = "MATCHING_IN_PROGRESS02".GetML($"{MathF.Round(remainTimeSec)}");
        }
        foreach (var card in playerList)
            if (card.data!.owner == null || !card.isTweenCompleted) return;
        countDownLabel.Value = "MATCHING_START".GetML();
        if (App.Only<TQManager>()?.PostProccessManager.EffectRemainTime >= FlashOver) return;
        var stage = campaignInfo!.info;
        (campaignInfo, isStarting) = (null, false);
        StartCampaign(stage);
    }

    /// Nobody comes twice before everybody came once.
    void Fill(UIPlayerCharacterItem card)
    {
        var data = card.data!;
        data.owner = TQPlayer.CreateBot("BOT");
        if (myTeamCharacterIds.Count == 0) myTeamCharacterIds.AddRange(campaignInfo!.info.allyCharacterIds);
        int drawn = random.Next(myTeamCharacterIds.Count);
        data.SetCharacterInfo(myTeamCharacterIds[drawn], data.level);
        myTeamCharacterIds.RemoveAt(drawn);
        card.Draw(data);
        Deal(card, cardTweenDelay * data.index, Spot);
    }

    void StartCampaign(CampaignData stage) => TQRootV2.Instance.serverApiManager.game.CampaignStart(stage.id, reply =>
    {
        var player = _owner!;
        player.stamina.Update(reply.body.stamina);
        var loader = CampaignLoadManager.Instance!;
        (loader.CampaignSeed, loader.CampaignToken) = (reply.body.seed, reply.body.token);
        loader.SupplyBoxADCount = reply.body.availableCampaignPaidActions?.Find(static one => one.id == (int)TQServerApiGame.BattleADUseType.supply)?.availableCount ?? 0;
        loader.LoadCampaign(stage.id, _ =>
        {
            PopupManager.Instance.CloseAllPopup();
            loader.playerData = playerList.ConvertAll(static card => card.data!);
            App.LoadScene(Night);
        });
        TQAppsFlyer.Create(TQAppsFlyerEventName.tq_campaign_start).Add(TQAppsFlyerEventParams.tq_id, stage.id)
            .Add(TQAppsFlyerEventParams.tq_campaign_id_max, player.currentCampaign.maxCampaignId)
            .Add(TQAppsFlyerEventParams.tq_char_id, playerList[0].data!.characterId);
    }, _ => onStartFailed.Raise(), _ => onStartFailed.Raise());
}
