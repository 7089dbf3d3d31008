/// Faces, gifts, and what a fallen ally leaves.
public sealed partial class MultiPlayBattleHandler
{
    /// In seconds, and in faces of one burst.
    float emojiInnerCooltime = 2, emojiOuterCooltime = 10, emojiBanCoolTime = 60;
    int emojiContinuosSendCount = 5;

    float innerPassedTime, outerPassedTime, banEmojiPassedTime;
    int sendCount;
    bool banEmojiChat;

    public void SendEmoji(int playerId, int emojiId)
    {
        if (banEmojiChat) battle.InvokeToastMessage(ToastMessageType.INFO, "COM198".GetML());
        else if (innerPassedTime < emojiInnerCooltime) battle.InvokeToastMessage(ToastMessageType.INFO, "COM197".GetML());
        else
        {
            innerPassedTime = 0;
            view.Call(Emoji, RelayTarget.All, playerId, emojiId);
        }
    }

    public void GiftResourcesRPC(int givePlayer, int recievePlayer, long gold, long energy) => view.Call(Gift, RelayTarget.All, givePlayer, recievePlayer, gold, energy);

    /// Gold: what the player's own bed earns a second.
    public void GetDeadInsuranceRPC(int playerId, int allyId, long gold)
    {
        if (battle.GetMultiBattlePlayer(allyId) is not { } ally) return;
        long insurance = gold * TQRootV2.Instance.constManager.GetLong("MULTI_DEATH_REWARD_CURRENT_BED_EARN_SEC", 0);
        PopupManager.Instance.OpenPopup<PopupMultiDeathReward>().Show(ally, insurance, null);
        view.Call(GetInsurance, RelayTarget.All, playerId, insurance, 0L);
    }

    [RelayCall(Player = 0)]
    void Emoji(int playerId, int emojiId)
    {
        if (!IsMasters && !MayMakeFace(playerId, emojiId)) return;
        if (playerId == OwnId)
        {
            if (outerPassedTime < emojiOuterCooltime && ++sendCount >= emojiContinuosSendCount) (banEmojiChat, banEmojiPassedTime) = (true, 0);
            outerPassedTime = 0;
        }
        BattleUIManager.Instance?.ShowEmoji(playerId, emojiId);
    }

    /// Nobody gives less than nothing.
    [RelayCall(Player = 0)]
    void Gift(int givePlayer, int recievePlayer, long goldDiff, long energyDiff)
    {
        if (goldDiff < 0 || energyDiff < 0 || battle.GetMultiBattlePlayer(givePlayer) is not { } giver || battle.GetMultiBattlePlayer(recievePlayer) is not { } receiver) return;
        if (!IsMasters && !MayGive(giver, goldDiff, energyDiff)) return;
        Pay(giver, goldDiff, energyDiff);
        Pay(receiver, -goldDiff, -energyDiff);
        Record?.RecordGift(givePlayer, recievePlayer, goldDiff, energyDiff);
        if (BattleUIManager.Instance is not { } ui) return;
        if (givePlayer == OwnId) ui.EtcUI.ResetGiftPassedTime();
        string gold = goldDiff.GetKMBTString(LongestNumber), energy = energyDiff.GetKMBTString(LongestNumber);
        string text = (goldDiff > 0, energyDiff > 0) switch
        {
            (true, true) => "SUPPORT_COMPLETE_COMMENT03".GetML(giver.nickname, receiver.nickname, gold, energy),
            (true, false) => "SUPPORT_COMPLETE_COMMENT01".GetML(giver.nickname, receiver.nickname, gold),
            (false, true) => "SUPPORT_COMPLETE_COMMENT02".GetML(giver.nickname, receiver.nickname, energy),
            _ => ""
        };
        if (text != "") ui.ShowToastBattleGetResource(text, goldDiff, energyDiff);
    }

    [RelayCall(Player = 0)]
    void GetInsurance(int playerId, long gold, long energy)
    {
        if (gold >= 0 && energy >= 0 && battle.GetPlayer(playerId) is { } side && (IsMasters || MayInherit(side, gold, energy))) Pay(side, -gold, -energy);
    }

    void SetEmojiTimes(TQConstManager constants)
    {
        emojiInnerCooltime = constants.GetFloat("MULTI_SEND_EMOJI_COOLTIME_SEC", 0);
        emojiOuterCooltime = constants.GetFloat("MULTI_BAN_EMOJI_CONDITION_REQ_TIME", 0);
        emojiContinuosSendCount = constants.GetInt("MULTI_BAN_EMOJI_CONDITION_REQ_COUNT", 0);
        emojiBanCoolTime = constants.GetFloat("MULTI_EMOJI_BANNED_TIME", 0);
    }

    void EmojiUpdate(float time)
    {
        if (banEmojiChat)
        {
            banEmojiPassedTime += time;
            banEmojiChat = banEmojiPassedTime < emojiBanCoolTime;
            return;
        }
        if (innerPassedTime < emojiInnerCooltime) innerPassedTime += time;
        if (outerPassedTime < emojiOuterCooltime) outerPassedTime += time;
        if (outerPassedTime >= emojiOuterCooltime) sendCount = 0;
    }
}
