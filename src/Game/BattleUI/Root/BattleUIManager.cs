/// The root of all that the player sees and touches in a battle. It decides what is shown when; the menus order through it.
public sealed partial class BattleUIManager : UpdateableMonoScript, IBattleUI
{
    public BattlePreviewUILayerV2 previewUI;
    public ReadyProcessUI readyProcessUI;
    public MainProcessUI mainProcessUI;
    public SupplyBoxUI? supplyBoxUI;
    public EtcUI etcUI;
    public EmojiUI? emojiUI;

    /// Over everything when the player's character was caught.
    public SceneObject? scratchEffectLayer;
    public Particles? scratchEffectParticle;

    /// Tells why a room waits.
    public SceneObject? pauseReasonLayer;
    public Text? reasonText;

    public SceneObject? emojiButton;
    public ZoomInOutUI? zoomButton;

    /// The way out of a shared night, while there is one.
    public SceneObject? btnLeave;

    /// Seconds: how early the count to the start begins, and how late the one to the end.
    public float startCountDownTime = -20, endCountDownTime = 10;

    public BattleUITutorialLayer? tutorialLayer;

    Battle? linkedBattle;
    bool isInitialized;

    /// Found, never made: there is none outside of a battle's scene.
    public static BattleUIManager? Instance => App.Current.Only<BattleUIManager>();

    public Battle? Battle => linkedBattle;
    public BattleMode battleMode { get; private set; }
    public ReadyProcessUI ReadyProcessUI => readyProcessUI;
    public MainProcessUI MainProcessUI => mainProcessUI;
    public EtcUI EtcUI => etcUI;
    public SupplyBoxUI? SupplyBoxUI => supplyBoxUI;

    Battle? IBattleUI.linkedBattle => linkedBattle;

    bool CanLeave => linkedBattle is MultiplayBattle { CanLeave: true };

    bool IsMultiMode => (battleMode & ~BattleMode.MULTI_MODE) == 0;

    protected override void Created()
    {
        mainProcessUI.Object.Active = false;
        tutorialLayer?.Object.Active = false;
        pauseReasonLayer?.Active = false;
        HideScratchParticle();
    }

    public void Initialization(Battle battle, BattleMode mode)
    {
        if (isInitialized) return;
        isInitialized = true;
        scratchEffectLayer?.Active = false;
        var cameras = TQCameraManager.Instance;
        if (cameras.BattleUICamera is { } camera) Object.Own<Canvas>()?.order = camera.order;
        cameras.ResetBattleVolumeWarning();
        (linkedBattle, battleMode) = (battle, mode);
        readyProcessUI.Object.Active = true;
        mainProcessUI.Object.Active = false;
        tutorialLayer?.Object.Active = true;
        etcUI.Object.Active = false;
        etcUI.Initialization(mode);
        etcUI.Show();
        emojiUI?.Object.Active = false;
        emojiUI?.Initialize();
        emojiButton?.Active = false;
        zoomButton?.Object.Active = false;
        UpdateManager.Instance.RegisterAtPostCommonUpdater(this);
        countDownDisplayedTime = -1;
        readyProcessUI.Initialization(this, mode);
        mainProcessUI.Initialization(this, mode);
        tutorialLayer?.Initialization(this, mode);
        ReadAlerts();
    }

    public void ShowPreview() => previewUI.ShowPreview(battleMode, readyProcessUI.PlayCollectionMode);

    /// The character lies in its bed.
    public void ChangeBattleUI()
    {
        readyProcessUI.Object.Active = false;
        mainProcessUI.Object.Active = true;
        etcUI.Object.Active = true;
        if (battleMode == BattleMode.CAMPAIGN) supplyBoxUI?.Show();
        mainProcessUI.Show();
        if (battleMode == BattleMode.MISSION) etcUI.MissionUI.SetFirstMission();
        emojiButton?.Active = IsMultiMode;
        bool canZoom = battleMode.HasFlag(BattleMode.ENEMY_RUN_DEFENCE);
        zoomButton?.Object.Active = canZoom;
        if (canZoom) zoomButton?.Setup();
    }

    public void DisposeUI()
    {
        tutorialLayer?.Finalization();
        readyProcessUI.Finalization();
        mainProcessUI.Finalization();
        isInitialized = App.IgnoresWakingClick = false;
        etcUI.Dispose();
        UpdateManager.Instance.DeregisterAtPostCommonUpdater(this);
    }

    public Vector2 GetJoysticVector() =>
        linkedBattle?.battleProcess is BattleProcess.ReadyProcess or BattleProcess.MainProcess ? readyProcessUI.GetJoysticDirection() : default;

    public void OpenEmojiUI()
    {
        mainProcessUI.HideAll();
        emojiUI?.Object.Active = true;
        emojiUI?.Show();
    }

    /// Costs what a defeat costs.
    public void OnLeave()
    {
        if (CanLeave) PopupManager.Instance.OpenWarning("COM99".GetML(), "ROOM_LEAVE_TEXT".GetML(), () => (linkedBattle as MultiplayBattle)?.Leave());
    }

    /// Closes what is open; else the top bar says what it means. The end of a battle cannot be left.
    public bool OnBackKey()
    {
        if (App.Only<TQMultiplayCampaign>()?.OnBackKey() == true) return true; // its cover lies over all of this
        if (previewUI.OnBackKey()) return true;
        if (emojiUI is { IsShowed: true })
        {
            emojiUI.Hide();
            return true;
        }
        if (mainProcessUI.IsShowed && mainProcessUI.GetActiveUI() != MainProcessUIType.None)
        {
            mainProcessUI.HideAll();
            return true;
        }
        if (CanLeave)
        {
            OnLeave();
            return true;
        }
        return etcUI.OnBackKey() || !linkedBattle.Exists || linkedBattle!.battleProcess == BattleProcess.DefeatDirecting;
    }
}
