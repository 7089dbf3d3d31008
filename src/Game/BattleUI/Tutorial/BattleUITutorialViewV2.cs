/// The lesson's panel: what to do now, and a button to go on once it is done.
public sealed partial class BattleUITutorialViewV2 : Component
{
    const string TipFormat = "※ {0}";

    static readonly Colour ready = Colour.White, waits = new(0.5f, 0.5f, 0.5f);

    public Text txtHeader, txtMessage, txtTip;

    /// What the step is about.
    public SceneObject thumbContainer;
    public MVSpriteAtlasImageRenderer towerThumb;
    public Text towerName;

    public SceneObject buttonContainer, rewardContainer;
    public Text btnNextLabel, btnNextTxtGold, btnNextTxtEnergy;

    /// Over the reward while it is not earned yet.
    public Picture rewardCover;
    public Picture btnNextBg;

    TQPlayer? player;
    BattleUITutorialLayer? parent;
    TutorialData.Category category;
    TQPlayerTutorial? currentTutorial;
    Action? onConfirmTutorial;

    /// What the button says.
    bool? shownComplete;

    bool isDrawn;

    /// What this step asks for is done, and its pay waits.
    public bool IsDone => currentTutorial is { isComplete: true, info.isFinal: false };

    static Battle? Battle => BattleUIManager.Instance?.Battle;

    public void Initialization(BattleUITutorialLayer parent, TutorialData.Category category, Action onConfirmTutorial)
    {
        player = TQRootV2.Instance.player;
        this.parent = parent;
        this.category = category;
        this.onConfirmTutorial = onConfirmTutorial;
        (currentTutorial, shownComplete, isDrawn) = (null, null, false);
        player.tutorials.Reset();
        Object.Active = true;
        Refresh();
    }

    public void Finalization()
    {
        Object.Active = false;
        isUnread = isRead = false;
        onConfirmTutorial = null;
        currentTutorial = null;
        parent = null;
        player = null;
    }

    protected override void Frame() => Refresh();

    public void OnClick()
    {
        if (currentTutorial == null) return;
        if (currentTutorial.isComplete)
        {
            onConfirmTutorial?.Invoke();
            return;
        }
        BattleUIManager.ShowToastMessage(ToastMessageType.WARNING, currentTutorial.info.GetTitle());
    }

    /// Pays for the step that is done, and leaves it behind.
    public void NextTutorial()
    {
        if (currentTutorial is not { isComplete: true } done) return;
        done.Finish();
        var (gold, energy) = (done.info.gold, done.info.energy);
        if (gold <= 0 && energy <= 0 || Battle?.MainPlayer is not { } side) return;
        if (gold > 0) side.UpdateGold(gold);
        if (energy > 0) side.UpdateEnergy(energy);
        var root = BattleUIManager.Instance!;
        root.UpdateUserProperty();
        root.ShowToastBattleGetResource("TUTORIAL_REWARDED".GetML(), gold, energy);
    }

    public void DrawTower(int towerId)
    {
        thumbContainer.Active = TowerDataManager.Instance.ContainsObject(towerId);
        if (!thumbContainer.Active) return;
        var tower = TowerDataManager.Instance.FindObject(towerId);
        TQUIUtils.DrawTowerThumb(towerThumb, tower, null);
        towerName.Value = tower.GetName();
    }

    void Refresh()
    {
        if (player == null) return;
        if (Battle?.MainPlayer is { } side) player.tutorials.Update(side);
        if (currentTutorial is not { isFinished: false })
        {
            var next = player.tutorials.GetCurrent(category);
            if (next != currentTutorial || !isDrawn)
            {
                currentTutorial = next;
                Draw();
                isUnread = next is { isComplete: false, info.isFinal: false };
            }
        }
        DrawButton(currentTutorial is { isComplete: true });
        WaitForReader();
        UpdateCursor();
    }

    /// After the last step its words stay.
    void Draw()
    {
        isDrawn = true;
        var step = (currentTutorial ?? player!.tutorials.GetFinal())?.info;
        DrawTower(currentTutorial == null ? -1 : step!.thumbTowerId);
        buttonContainer.Active = currentTutorial != null && !step!.isFinal;
        if (step == null) return;
        bool hasGold = DrawReward(btnNextTxtGold, step.gold), hasEnergy = DrawReward(btnNextTxtEnergy, step.energy);
        rewardContainer.Active = hasGold || hasEnergy;
        ShowHeader();
        string title = step.GetTitle();
        if (title == txtMessage.Value) return;
        (txtMessage.Value, txtTip.Value) = (title, string.Format(TipFormat, step.GetDesc()));
    }

    void ShowHeader()
    {
        if ((currentTutorial ?? player!.tutorials.GetFinal())?.info is { } step) txtHeader.Value = "TUTORIAL_TITLE".GetML($"{step.no}") + (isRead ? $"  ·  {"LESSON_WAITS".GetML()}" : "");
    }

    void DrawButton(bool isComplete)
    {
        if (shownComplete == isComplete) return;
        shownComplete = isComplete;
        btnNextLabel.Value = (isComplete ? "COM96" : "COM97").GetML();
        btnNextBg.Colour = isComplete ? ready : waits;
        rewardCover.Object.Active = !isComplete;
        if (btnNextBg.Object.Own<Button>() is { } button) button.IsMain = isComplete;
        if (App.Focus.At == btnNextBg.Object) App.Focus.Begin();
    }

    /// With its currency's picture beside it.
    static bool DrawReward(Text label, int amount)
    {
        label.Object.Parent!.Active = amount > 0;
        if (amount > 0) label.Value = $"+{amount}";
        return amount > 0;
    }
}
