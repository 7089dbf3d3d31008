using ZP.Game.Common;

/// A card gets its next level, and shows it.
public sealed partial class PopupCardDetail
{
    /// Seconds in which it fills before the new level is there.
    const float FillTime = 0.2f;

    [NotSaved] public bool isPlayingLevelUpEffect;

    public void OnLevelUp()
    {
        if (isPlayingLevelUpEffect) return;
        if (_playerCard == null) ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "CARD_0005".GetML());
        else if (_playerCard.level > 0) PopupManager.Instance.OpenPopup<PopupCardLevelUp>().Show(_playerCard, OrTell(OnLevelRaised));
        else PopupCardLevelUp.UpgradePlayerSkillCard(_playerCard, OrTell(() =>
        {
            unlockReward.ClearWithGettingEffect(false, null);
            unlockRewardContainer.Active = false;
            OnLevelRaised();
        }));
    }

    /// Who closed the popup meanwhile sees the new level on the page below.
    Action OrTell(Action show)
    {
        var (tell, scene) = (_onClosed, App.Scene);
        return () =>
        {
            if (!IsGone) show();
            else if (App.Scene == scene) tell?.Invoke(true);
        };
    }

    void OnLevelRaised()
    {
        _isChanged = true;
        ResetFlashes();
        isPlayingLevelUpEffect = true;
        if (_playerCard!.level == 1) PlayUnlock();
        else PlayLevelUp();
    }

    void PlayUnlock()
    {
        lockCover.Active = true;
        App.Tweens.Fill(lockCoverSlice, 1, FillTime).Then(() =>
        {
            Finish();
            unlockCoverEffectLeft.Play(lockCover);
            unlockCoverEffectRight.Play(lockCover);
        });
    }

    /// The old level falls off.
    void PlayLevelUp() => App.Tweens.Fill(levelSlice, 1, FillTime).Then(() =>
    {
        string former = txtLv.Value;
        Finish();
        levelUpEffectLeft.text = levelUpEffectRight.text = former;
        levelUpEffectLeft.Play(lv);
        levelUpEffectRight.Play(lv);
    });

    void Finish()
    {
        Draw(_playerCard!.level);
        SoundManager.Instance?.PlayUIEffect(UIEffectType.CARDBOX_THROW);
        levelUpParticle.Object.Active = true;
        levelUpParticle.Play();
    }

    void ResetFlashes()
    {
        isPlayingLevelUpEffect = false;
        foreach (var slice in (ReadOnlySpan<Picture>)[levelSlice, lockCoverSlice])
        {
            App.Tweens.StopAll(slice);
            slice.Amount = 0;
        }
        foreach (var label in (ReadOnlySpan<UICharacterLevelUpLabel>)[levelUpEffectLeft, levelUpEffectRight, unlockCoverEffectLeft, unlockCoverEffectRight])
            label.Stop();
    }
}
