using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// Growing, and starting over.
public sealed partial class PopupCharacterDetail
{
    /// Seconds.
    const float FillTime = 0.2f;

    public static TQCost GetResetLevelCost() => CostDataManager.Instance.FindObject(Root.constManager.GetInt("COST_ID_RESET_CHARACTER_LV", 0), 1).GetCost();

    public void OnLevelUp(bool isActive) => PopupManager.Instance.OpenPopup<PopupCharacterLevelUp>().Show(_characterId, OrTell(Flash));

    /// Tells before what comes back.
    public void OnLevelReset(bool isActive)
    {
        var popup = PopupManager.Instance.OpenPopup<PopupPayCost>().Show("COM126".GetML(), "COM127".GetML(), GetResetLevelCost(), Reset);
        foreach (var refund in GetRefunds(_characterId, _level)) popup.AddRefundInfo(refund);
    }

    /// What all levels below this one cost, each kind once.
    internal static IEnumerable<TQCost> GetRefunds(int characterId, int level)
    {
        OrderedDictionary<string, TQCost> sums = [];
        foreach (var skill in CharacterSkillDataManager.Instance.FindObjects(characterId)?.Values ?? Enumerable.Empty<CharacterSkillData>())
        {
            if (skill.level >= level || !skill.hasNextSkill) continue;
            var cost = skill.GetNextCost();
            string key = $"{cost.type}@{cost.typeValue}";
            if (sums.TryGetValue(key, out var sum)) sum.AddAmount(cost.amount);
            else sums.Add(key, cost.Clone());
        }
        return sums.Values;
    }

    void DrawLevelButtons(CharacterSkillData? skill, bool hasNext)
    {
        bool isOwned = _mode == Mode.OWNED, canRise = isOwned && hasNext && skill != null, canReset = isOwned && _level > 1;
        levelUpButtonContainer.Active = canRise || canReset;
        (btnLevelUp.Object.Active, btnLevelReset.Object.Active) = (canRise, canReset);
        if (canRise)
        {
            btnLevelUp.Draw("CHARACTER_LEVEL_UP".GetML(), skill!.GetNextCost());
            levelUpButtonBadge.SetValue(TQBadgeType.CHARACTER_LEVEL_UP, _characterId);
        }
        levelUpButtonBadge.active = canRise;
        if (canReset) btnLevelReset.Draw("COM126".GetML(), GetResetLevelCost());
    }

    void Reset()
    {
        var show = OrTell(level => Show(_mode, _characterId, level, _onConfirm, _onCancel));
        Root.serverApiManager.game.CharacterLevelReset(_characterId, reply =>
        {
            var (id, level) = (reply.body.character!.characterId, reply.body.character.level);
            TQAppsFlyer.Create(TQAppsFlyerEventName.tq_character).Add(TQAppsFlyerEventParams.tq_char_id, id)
                .Add(TQAppsFlyerEventParams.tq_level, level).Add(TQAppsFlyerEventParams.tq_is_reset, 1);
            show(level);
        });
    }

    /// Who closed the popup meanwhile sees the new level on the page below.
    Action<int> OrTell(Action<int> show)
    {
        var (tell, scene) = (_onCancel, App.Scene);
        return level =>
        {
            if (!IsGone) show(level);
            else if (App.Scene == scene) tell?.Invoke();
        };
    }

    void ResetFlash()
    {
        App.Tweens.StopAll(levelSlice);
        levelSlice.Amount = 0;
        levelUpEffectLeft.Stop();
        levelUpEffectRight.Stop();
    }

    /// The gauge fills, and the old level breaks in two and flies off.
    void Flash(int level)
    {
        ResetFlash();
        App.Tweens.Fill(levelSlice, 1, FillTime).Then(() =>
        {
            string old = txtLv.Value;
            Show(_mode, _characterId, level, _onConfirm, _onCancel);
            levelUpEffectLeft.txtLabel.Value = levelUpEffectRight.txtLabel.Value = old;
            levelUpEffectLeft.Play(levelTape);
            levelUpEffectRight.Play(levelTape);
            SoundManager.Instance?.PlayUIEffect(UIEffectType.CARDBOX_THROW);
            levelUpParticle.Object.Active = false;
            levelUpParticle.Object.Active = true;
        });
    }
}
