using TQ.Player;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using ExplainStyle = SkillCardLevelData.ExplainStyle;

/// What the next level of a card changes, and what it costs.
public sealed class PopupCardLevelUp : PopupItem
{
    public UISectionView current, currentBuffBox;
    public SceneObject compare;
    public UISectionView next, nextBuffBox;
    public SceneObject levelUpRewardContainer;
    public UIRewardView levelUpReward;
    public UISkillCard cardIcon;
    public UISkillCardGuage guage;
    public UICostButtonV2 btnConfirm;

    TQPlayerSkillCard _playerCard = null!;
    Action? _onConfirm;

    public override void Dispose() => _onConfirm = null;

    public void Show(TQPlayerSkillCard playerCard, Action? onConfirm)
    {
        (_playerCard, _onConfirm) = (playerCard, onConfirm);
        var row = playerCard.levelInfo;
        bool isLocked = playerCard.level <= 0, grows = !isLocked && playerCard.hasNextLevel, confirms = isLocked || grows;

        current.Draw(TQUIUtils.CreateLevelSpecContentData(row, ExplainStyle.ONLY_SPEC, "CHARACTER_LEVEL".GetML($"{Math.Max(1, playerCard.level)}")));
        currentBuffBox.Show(TQUIUtils.CreateBuffBoxSpecContentData(row));
        compare.Active = next.Object.Active = grows;
        if (grows)
        {
            var to = SkillCardLevelDataManager.Instance.FindObject(playerCard.info.id, playerCard.level + 1);
            next.Draw(TQUIUtils.CreateLevelSpecContentCompareData(to, row, ExplainStyle.ONLY_SPEC, "CHARACTER_LEVEL".GetML($"{playerCard.level + 1}")));
            nextBuffBox.Show(TQUIUtils.CreateBuffBoxSpecContentCompareData(to, row));
        }
        else nextBuffBox.Show(null);

        cardIcon.Draw(playerCard.info);
        guage.Draw(playerCard);
        levelUpReward.Clear();
        btnConfirm.Object.Active = confirms;
        if (confirms)
        {
            btnConfirm.Draw((isLocked ? "CARD_0009" : "CHARACTER_LEVEL_UP").GetML(), playerCard.tierInfo.GetNextCost());
            if (!playerCard.IsEnough) btnConfirm.active = false;
        }
        levelUpRewardContainer.Active = confirms && playerCard.tierInfo.upgradeRewardId > 0;
        if (levelUpRewardContainer.Active) levelUpReward.Draw(playerCard.tierInfo.upgradeRewardId);
    }

    public void OnConfirm()
    {
        var tell = _onConfirm; // also when the player does not wait for the answer
        UpgradePlayerSkillCard(_playerCard, () =>
        {
            if (!IsGone) levelUpReward.ClearWithGettingEffect(false, null);
            tell?.Invoke();
            if (!IsGone) OnClose();
        });
    }

    public override void OnClose()
    {
        levelUpReward.Clear();
        base.OnClose();
    }

    /// The price is the server's matter.
    public static void UpgradePlayerSkillCard(TQPlayerSkillCard card, Action? onComplete)
    {
        if (!card.IsEnough)
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "CARD_0005".GetML());
            return;
        }
        TQRootV2.Instance.serverApiManager.game.SkillCardUpgrade(card.info.id, reply =>
        {
            if (reply.body.card is { } record) card.Set(record);
            onComplete?.Invoke();
        });
    }
}
