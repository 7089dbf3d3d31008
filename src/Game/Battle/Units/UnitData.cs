/// What a unit looks and sounds like. Its template brings it; another one replaces it when the unit changes.
public class UnitData : Component
{
    /// What is shown, hidden, mirrored and sized.
    public SceneObject unitObject;

    public BattleObjectHPBar? hpBar;
    public BattleObjectUIProfile? profile;

    /// From which names are drawn for who has none.
    public int fakeNicknameGroup = 1;

    public BaseAnimationControl? animationController;
    public UnitSFXDictionary unitSfxDictionary = [];

    /// Flies around one that got a level.
    public Particles? grown;

    public GameEffectType attackEffectType = GameEffectType.ENEMY_ATTACK;
    public Vector3 hitLocation, abnormalEffectLocation;
    public SceneObject? shadowObject, focusedShadowObject;

    /// 0 small, 1 medium, 2 large.
    [NotSaved] public int unitSize;

    public bool isFlip { get; private set; }

    protected override void Created()
    {
        if (App.Host.Graphics != null) Object.Add<Posture>();
    }

    public SceneObject GetUnitObject() => unitObject;
    public BattleObjectHPBar? GetHPBar() => hpBar;
    public BattleObjectUIProfile? GetProfileUI() => profile;
    public BaseAnimationControl? GetAnimationController() => animationController;
    public Vector3 HitLocation => hitLocation;
    public Vector3 AbnormalLocation => abnormalEffectLocation;

    public void OnUpdate(float time)
    {
        hpBar?.OnUpdate(time);
        animationController?.OnUpdate(time);
    }

    public void HideObject(SceneObject? obj) => obj?.Active = false;

    /// Shows which one is the player's.
    public void SetFocusedShadow(bool isFocused)
    {
        shadowObject?.Active = !isFocused;
        focusedShadowObject?.Active = isFocused;
    }

    public void SetupProfile(int unitTemplateId, string? nickName, int emblemId) =>
        profile?.Setup(unitTemplateId, nickName ?? CharacterNicknameDataManager.Instance.GetName(fakeNicknameGroup), emblemId);

    public void SetupLevel(bool showLevel, int level)
    {
        if (showLevel && hpBar?.Level is > 0 and var before && before < level) grown?.Play();
        if (showLevel) hpBar?.SetLevel(level);
        else hpBar?.HideLevel();
    }

    public void SetFilp(bool isFlip)
    {
        if (this.isFlip == isFlip) return;
        this.isFlip = isFlip;
        unitObject.Scale = unitObject.Scale with { X = -unitObject.Scale.X };
    }

    public bool PlayUnitSFX(CHARACTER_SFX sfxType, Vector3 position) =>
        GetInGameSFXType(sfxType) is var sound and not InGameSFX.NONE && SoundManager.Instance?.PlayBattleSFX(sound, position) != null;

    public InGameSFX GetInGameSFXType(CHARACTER_SFX sfxType) => unitSfxDictionary.TryGetValue(sfxType, out var sound) ? sound : InGameSFX.NONE;

    public void SetAnimation(UnitState state, Action? callBack)
    {
        switch (state)
        {
            case UnitState.Sleep: animationController?.Sleep(); break;
            case UnitState.Move: animationController?.Move(); break;
            case UnitState.Wait: animationController?.Idle(); break;
            case UnitState.Action: animationController?.Attack(); break;
            case UnitState.Change: animationController?.Change(callBack); break;
            case UnitState.Die:
                hpBar?.HideHPBar();
                hpBar?.HideLevel();
                animationController?.Die(callBack);
                break;
        }
    }
}
