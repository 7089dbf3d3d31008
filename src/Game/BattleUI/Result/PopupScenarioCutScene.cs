using ZP.Game.Common;

/// Shows a scene before or after a night. Whoever has seen enough may skip it after a while.
public sealed class PopupScenarioCutScene : PopupItem
{
    const string ScenePath = "Prefabs/ScenarioCutScene/{0}";

    public SceneObject cutSceneContainer, btnSkip;

    SceneObject? cutSceneInstance;
    UIScenarioCutScene? currentCutScene;

    /// Seconds of real time.
    float _skipButtonDelaySec = 3;
    double _startTime;
    Action? _onComplete;

    /// A scene that comes now is shown.
    bool isWaiting;

    public override bool isCloseableFromOutSideClick => false;

    public override bool isUnexpected => true;

    public override void Init() => Clear();

    public override void Dispose() => Clear();

    public void Show(string scenePath, Action? onComplete, float skipButtonDelaySec)
    {
        Clear();
        _startTime = App.Clock.Real;
        _onComplete = onComplete;
        _skipButtonDelaySec = skipButtonDelaySec;
        isWaiting = true;
        App.Assets.LoadLater<SceneObject>(string.Format(ScenePath, scenePath), Begin);
    }

    protected override void Frame()
    {
        // Whoever holds a keyboard or a gamepad needn't choose the only button first.
        if (btnSkip.Active && !IsStartling && (App.Keys.IsPressed(Key.Enter) || App.Keys.IsPressed(Key.Space) || App.Keys.IsPressed(Key.PadA)))
        {
            SoundManager.Instance?.PlayUIEffect(UIEffectType.OnClick2);
            OnSkip();
            return;
        }
        if (!btnSkip.Active && (isWaiting || currentCutScene != null) && App.Clock.Real - _startTime > _skipButtonDelaySec) btnSkip.Active = true;
    }

    public void OnSkip() => OnClose();

    public void OnCompleteCutScene()
    {
        btnSkip.Active = true;
        OnClose();
    }

    /// Not before it may be skipped.
    public override void OnClose()
    {
        if (!btnSkip.Active) return;
        var then = _onComplete;
        _onComplete = null;
        Clear();
        try { then?.Invoke(); }
        finally
        {
            SoundManager.Instance?.PlayBGM(BGMType.BattleReady);
            base.OnClose();
        }
    }

    public void Clear()
    {
        btnSkip.Active = isWaiting = false;
        if (cutSceneInstance.Exists) cutSceneInstance!.DestroyNow();
        (cutSceneInstance, currentCutScene) = (null, null);
    }

    /// It may come after everybody has left.
    void Begin(SceneObject? scene)
    {
        if (!isWaiting || IsGone) return;
        isWaiting = false;
        if (scene?.Clone(cutSceneContainer) is not { } made)
        {
            OnCompleteCutScene();
            return;
        }
        cutSceneInstance = made;
        currentCutScene = made.Find<UIScenarioCutScene>(inactiveToo: true);
        if (currentCutScene == null) OnCompleteCutScene();
        else currentCutScene.Show(OnCompleteCutScene);
    }
}
