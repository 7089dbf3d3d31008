using ZP.Game.Common;

/// Uses a skill of the player's cards.
public sealed class UIBattleSkillButton : Component
{
    const string useCountFormat = "{0}/{1}";

    public MVSpriteAtlasImageRenderer iconImage;

    /// Melts away while the skill gets ready.
    public Picture cooltime;

    /// Says: use me now.
    public ClipPlayer? effect;

    public NumberText coolTimeText;
    public Text useCountText;
    public UITutorialMarker? tutorialMarker;

    InGameSkill? _skill;
    Action<InGameSkill>? _onFire;
    int shownSeconds = -1;

    /// Where the pointer was when it came, until it moves: a menu may have closed under it.
    Vector2? came;

    bool explains;

    public InGameSkill? Skill => _skill;
    public InGameSkillType InGameSkillType { get; private set; }

    public void Initialize(InGameSkill skill)
    {
        (_skill, InGameSkillType) = (skill, skill.playerSkillType);
        iconImage.SpriteName = skill.SkillData.iconResource;
        tutorialMarker?.value = (int)InGameSkillType;
        useCountText.Object.Parent!.Active = skill.SkillData.useCount != 0;
        DrawUses();
    }

    public void Draw(Action<InGameSkill> onFire) => _onFire = onFire;

    public void Refresh()
    {
        if (_skill == null) return;
        DrawUses();
        DrawTime();
    }

    public void OnUpdate(float time)
    {
        if (_skill == null) return;
        if (_skill.updateUseCountUI) DrawUses();
        DrawTime();
        if (came is not { } at || at == App.Pointer.Position) return;
        (came, explains) = (null, true);
        Explain();
    }

    /// Only while it can be used.
    public void PlayFocusEffect()
    {
        if (_skill?.RemainTimeRate() <= 0) effect?.Play("focus");
    }

    /// Who was led here first reads what it does.
    public void OnFire()
    {
        if (_skill == null || BattleUIManager.Instance?.MainProcessUI.HasJustClosed == true) return;
        if (tutorialMarker is { triggerValue1: true, value: >= 0 })
        {
            (tutorialMarker.triggerValue1, tutorialMarker.value) = (false, -1);
            PopupManager.Instance.OpenPopup<PopupBatlePlayerGuide>().Show(_skill);
        }
        _onFire?.Invoke(_skill);
    }

    public void Clear() => (_skill, _onFire) = (null, null);

    protected override void Entered(Touch touch) => came = App.Pointer.Position;
    protected override void Exited(Touch touch) => Leave();
    protected override void Hidden() => Leave();

    void Leave()
    {
        if (explains) TQTooltipManager.Instance.Hide();
        (came, explains) = (null, false);
    }

    /// What it does, before it is spent.
    void Explain()
    {
        var row = _skill!.SkillData;
        string title = InGameSkillType.Name();
        string rest = row.useCount == 0 && row.coolTime > 0 ? " " + "SKILL_RESTS".GetML($"{row.coolTime}") : "";
        TQTooltipManager.Instance.Show(Object, title, row.locExplain.GetML() + rest, hideDelaySec: 0, verticalBaseTop: true);
    }

    void DrawUses()
    {
        if (_skill!.SkillData.useCount != 0) useCountText.Value = string.Format(useCountFormat, _skill.RemainUsableCount, _skill.UsableTotalCount);
        _skill.updateUseCountUI = false;
    }

    void DrawTime()
    {
        cooltime.Amount = _skill!.RemainTimeRate();
        int seconds = Math.Max(0, _skill.RemainTimeSec());
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        if (seconds > 0) coolTimeText.Set(seconds);
        else coolTimeText.Set("");
    }
}
