using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using static TQServerApiGame;

/// One patient: who he is, what he does in his bed, and what can be done with him.
public sealed partial class PopupCharacterDetail : PopupItem
{
    public enum Mode { OWNED = 1, BUY = 2, RECOMMEND = 3 }

    /// He stands in his photograph, alive.
    public CanvasActor thumb;
    public Particles levelUpParticle;

    /// The popup's heading is the patient's name.
    public Text txtTitle;

    /// From here the old level flies off.
    public SceneObject levelTape;
    public Text txtLv;

    /// Fills as a level is gained.
    public Picture levelSlice;
    public UICharacterLevelUpLabel levelUpEffectLeft, levelUpEffectRight;
    public UISectionView explain;
    public SceneObject levelUpButtonContainer;
    public UICostButtonV2 btnLevelReset, btnLevelUp;
    public TQBadgeView levelUpButtonBadge;
    public Text txtIntroduce;
    public SceneObject sectionComment;
    public Text txtComment;
    public SceneObject btnCancel;
    public UICostButton btnCost;

    public Text txtName => txtTitle;

    Mode _mode;
    int _characterId, _level;

    /// Told whether the button was active. True keeps the popup open.
    Func<bool, bool>? _onConfirm;
    Action? _onCancel;

    static TQRootV2 Root => TQRootV2.Instance;

    public override void Init() => levelUpButtonBadge.active = false;

    public override void Dispose()
    {
        levelUpButtonBadge.active = false;
        (_onConfirm, _onCancel) = (null, null);
    }

    protected override void Frame()
    {
        if (levelUpParticle.Object.Active && App.Pointer.PressedNow) levelUpParticle.Object.Active = false;
    }

    public void Show(Mode mode, int characterId, int level, Func<bool, bool>? onConfirm, Action? onCancel)
    {
        _mode = mode;
        _characterId = characterId;
        _level = level;
        _onConfirm = onConfirm;
        _onCancel = onCancel;
        var info = CharacterDataManager.Instance.FindObject(characterId);
        thumb.Show(characterId);
        (txtName.Value, txtIntroduce.Value) = (info.locName.GetML(), info.locIntroduce.GetML());
        var skill = CharacterSkillDataManager.Instance.GetData(characterId, level);
        bool hasNext = skill?.hasNextSkill ?? true;
        txtLv.Value = (hasNext ? "CHARACTER_LEVEL" : "CHARACTER_LEVEL_MAX").GetML($"{level}");
        ResetFlash();
        explain.Draw(new("", skill?.GetLevelUpExplain(null)));
        DrawLevelButtons(skill, hasNext);
        DrawChoice(info);
    }

    public void OnConfirm(bool isActive)
    {
        if (_mode == Mode.RECOMMEND) Try(() => Confirm(isActive));
        else Confirm(isActive);
    }

    public override void OnCancel()
    {
        _onCancel?.Invoke();
        base.OnClose();
    }

    public override void OnClose() => OnCancel();

    void Confirm(bool isActive)
    {
        if (_onConfirm?.Invoke(isActive) != true) base.OnClose();
    }

    void DrawChoice(CharacterData info)
    {
        bool isChosen = Root.player.characters.SelectedCharacter?.characterId == _characterId;
        btnCancel.Active = _mode == Mode.RECOMMEND || _mode == Mode.BUY && info.acquireType == CHARACTER_ACQUIRE_TYPE.PRODUCT_COST;
        switch (_mode, info.acquireType)
        {
            case (Mode.RECOMMEND, _):
                Comment("RECOMMEND_COMMENT");
                btnCost.Draw(TQCostType.Ad, 1);
                break;
            case (Mode.OWNED, _):
                Comment(isChosen ? "CHAR_DETAIL_COMMENT4" : "CHAR_DETAIL_COMMENT1");
                btnCost.Draw(TQCostType.Free, 0, _ => (isChosen ? "COM37" : "COM_YES").GetML());
                break;
            case (_, CHARACTER_ACQUIRE_TYPE.PRODUCT_COST):
                Comment("CHAR_DETAIL_COMMENT2");
                btnCost.Draw(info.ProductCostInfo!);
                break;
            case (_, CHARACTER_ACQUIRE_TYPE.ROOKIE):
                Comment("CHAR_DETAIL_COMMENT3");
                btnCost.Draw(TQCostType.Free, 0, static _ => "LOGIN_REWARD_TITLE".GetML());
                (_onConfirm, _onCancel) = (OpenLoginReward, null);
                break;
            default:
                Comment(null);
                btnCost.Clear();
                (_onConfirm, _onCancel) = (null, null);
                break;
        }
        btnCost.GiveWayTo(btnCancel.Get<Button>());
    }

    void Comment(string? key)
    {
        sectionComment.Active = key != null;
        txtComment.Value = key?.GetML() ?? "";
    }

    static bool OpenLoginReward(bool isActive)
    {
        PopupManager.Instance.OpenPopup<PopupLoginReward>().Show(false, null);
        return true;
    }

    /// Lends the patient for a night: for an advertisement, unless a pass spares the player. Whoever did not wait for the answer is in his
    /// night by then, and nothing may cover it.
    void Try(Action onLent)
    {
        var game = Root.serverApiManager.game;
        if (Root.player.passInfos.hasSkipAdPass) Lend();
        else game.CampaignBattleADFlag(BattleADUseType.trial, _ =>
        {
            if (!IsGone) Root.ShowRewardAd(-1, Lend, null, [new(TQAppsFlyerEventParams.tq_ad_type, "battle"), new(TQAppsFlyerEventParams.tq_ad_type_value, (int)BattleADUseType.trial)]);
        });

        void Lend() => game.CampaignTrialCost(_characterId, reply =>
        {
            if (!IsGone) onLent();
        });
    }
}
