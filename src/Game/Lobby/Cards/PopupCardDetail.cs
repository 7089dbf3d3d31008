using TQ.Player;
using ZP.Game.Common;

/// One card: what it does, and what the player can do with it.
public sealed partial class PopupCardDetail : PopupItem
{
    public enum ViewMode { INFO = 1, MANAGE = 2 }

    public Text? txtTitle;
    public UISkillCard cardView;
    public UISkillCardTierTagView cardTierTag;
    public UISectionView content, contentBuffBox;
    public SceneObject lv;
    public Text txtLv;
    public Particles levelUpParticle;
    public SceneObject guageContainer;
    public UISkillCardGuage guage;
    public SceneObject unlockRewardContainer;
    public UIRewardView unlockReward;
    public SceneObject buttons, btnEquip, btnUnequip, btnLevelUp;
    public Text btnLevelUpLabel;
    public TQBadgeView badgeLevelUp;

    /// Over its button while there are too few cards. A press then says so.
    public SceneObject btnLevelUpDimd;

    /// What fills while a level comes, and what flies off when it is there.
    public Picture levelSlice;
    public UICharacterLevelUpLabel levelUpEffectLeft, levelUpEffectRight;

    /// Over a card that is still locked.
    public SceneObject lockCover;
    public Picture lockCoverSlice;
    public UICharacterLevelUpLabel unlockCoverEffectLeft, unlockCoverEffectRight;

    /// Told whether the deck or the card is another now.
    Action<bool>? _onClosed;
    bool _isChanged;

    /// Whoever shows the card does not send decks to the server. A new level must not bring the buttons back.
    bool hidesEquip;

    ViewMode _viewMode = ViewMode.INFO;
    SkillCardData _cardInfo = null!;
    TQPlayerSkillCard? _playerCard;
    TQPlayerSkillCardDeckPreset? _currentDeck;

    /// None for a card that the player need not have.
    public TQPlayerSkillCard? playerCard => _playerCard;

    public override void Dispose() => (_onClosed, _isChanged) = (null, false);

    protected override void Frame()
    {
        if (levelUpParticle.Object.Active && App.Pointer.PressedNow) levelUpParticle.Object.Active = false;
    }

    public PopupCardDetail Show(ViewMode viewMode, TQPlayerSkillCard playerCard, TQPlayerSkillCardDeckPreset? currentDeck, Action<bool>? onClosed)
    {
        playerCard.UnmarkNew(true);
        _viewMode = viewMode;
        _cardInfo = playerCard.info;
        _playerCard = playerCard;
        _currentDeck = currentDeck;
        _onClosed = onClosed;
        Draw(playerCard.level);
        return this;
    }

    /// Of a card that the player need not have.
    public PopupCardDetail Show(ViewMode viewMode, SkillCardData cardInfo, int level)
    {
        _viewMode = viewMode;
        _cardInfo = cardInfo;
        _playerCard = null;
        _currentDeck = null;
        _onClosed = null;
        Draw(level);
        return this;
    }

    public void HideEquippedButton()
    {
        hidesEquip = true;
        btnEquip.Active = btnUnequip.Active = false;
        buttons.Active = _viewMode == ViewMode.MANAGE && btnLevelUp.Active;
    }

    public void OnEquip()
    {
        if (_playerCard == null || _currentDeck == null) return;
        if (!_currentDeck.HasEmptySlot())
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "CARD_0006".GetML());
            return;
        }
        _currentDeck.Equip(_currentDeck.GetEmptySlotId(), _playerCard.info.id);
        _isChanged = true;
        OnClose();
    }

    public void OnUnequip()
    {
        if (_playerCard == null || _currentDeck == null) return;
        _currentDeck.Unequip(_playerCard.info.id);
        _isChanged = true;
        OnClose();
    }

    public override void OnClose()
    {
        unlockReward.Clear();
        badgeLevelUp.active = false;
        _onClosed?.Invoke(_isChanged);
        base.OnClose();
    }

    void Draw(int level)
    {
        ResetFlashes();
        bool manages = _viewMode == ViewMode.MANAGE;
        cardView.Draw(_cardInfo);
        cardTierTag.Draw(_cardInfo.tier);
        lockCover.Active = manages && _playerCard is null or { level: 0 };
        lv.Active = level > 0;
        if (level > 0)
        {
            bool isLast = !SkillCardLevelDataManager.Instance.ContainsObject(_cardInfo.id, level + 1);
            txtLv.Value = (isLast ? "CHARACTER_LEVEL_MAX" : "CHARACTER_LEVEL").GetML($"{level}");
        }
        guageContainer.Active = manages;
        if (manages && _playerCard != null) guage.Draw(_playerCard);
        else if (manages) guage.Draw(_cardInfo);

        var row = _playerCard?.levelInfo ?? SkillCardLevelDataManager.Instance.FindObject(_cardInfo.id, Math.Max(1, level));
        content.Draw(TQUIUtils.CreateLevelSpecContentData(row, SkillCardLevelData.ExplainStyle.DEFAULT));
        txtTitle?.Value = _cardInfo.locName.GetML();
        content.header.Active = txtTitle == null;
        contentBuffBox.Show(TQUIUtils.CreateBuffBoxSpecContentData(row));
        unlockReward.Clear();
        unlockRewardContainer.Active = false;
        DrawButtons(manages);
    }

    void DrawButtons(bool manages)
    {
        bool isInUse = manages && !hidesEquip && _playerCard is { level: > 0 } && _currentDeck != null;
        bool isEquipped = isInUse && _currentDeck!.GetSlotIndex(_cardInfo.id) >= 0;
        btnUnequip.Active = isEquipped;
        btnEquip.Active = isInUse && !isEquipped;

        bool grows = btnLevelUp.Active = manages && _playerCard is null or { hasNextLevel: true };
        btnLevelUpDimd.Active = _playerCard is not { IsEnough: true };
        btnLevelUpLabel.Value = (_playerCard is { level: > 0 } ? "CHARACTER_LEVEL_UP" : "CARD_0009").GetML();
        if (grows && _playerCard is { level: 0, tierInfo.upgradeRewardId: > 0 and var reward })
        {
            unlockRewardContainer.Active = true;
            unlockReward.Draw(reward);
        }
        badgeLevelUp.SetValue(TQBadgeType.CARD_LEVEL_UP, _cardInfo.id);
        badgeLevelUp.active = grows && _playerCard != null;
        buttons.Active = btnLevelUp.Active || btnEquip.Active || btnUnequip.Active;
    }
}
