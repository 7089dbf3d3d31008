/// What the top bar shows in every kind of battle: what the player owns, and the time.
public abstract class BattleUITopViewMode : Component
{
    /// Seconds.
    const float ShakeTime = 0.2f, TipTime = 2;

    /// How much lighter the clock's digits are at their upper edge.
    const float Shine = 0.45f;

    public SceneObject costGold, costEnergy;
    public NumberText txtGold, txtEnergy;
    public Colour txtCostColorDefault = Colour.White, txtCostColorWarning = new(0.7921569f, 0.05490196f, 0.05490196f);
    public NumberText txtTimerMin, txtTimerColon, txtTimerSec;

    /// Before the monsters come, while they are there, and towards the end.
    public Colour txtTimerColorReady = new(0.36078432f, 0.36078432f, 0.36078432f);
    public Colour txtTimerColorDefault = new(0.65882355f, 0.65882355f, 0.65882355f);
    public Colour txtTimerColorWarning = new(0.7921569f, 0.05490196f, 0.05490196f);

    /// Where stolen things fly off; the numbers themselves where there is none.
    public SceneObject? stealGoldMarker, stealEnergyMarker;

    Vector3 defaultCostGoldAnchor, defaultCostEnergyAnchor;

    /// Real time; -1: it stands still.
    double costGoldWarningStartTime = -1, costEnergyWarningStartTime = -1;

    long shownGold = long.MinValue, shownEnergy = long.MinValue;
    int shownTime = int.MinValue;

    public SceneObject StealGoldMarker => stealGoldMarker ?? txtGold.Object;
    public SceneObject StealEnergyMarker => stealEnergyMarker ?? txtEnergy.Object;

    protected static Battle? Battle => IBattleUI.Instance?.linkedBattle;

    public virtual void Init() => (defaultCostGoldAnchor, defaultCostEnergyAnchor) = (costGold.Position, costEnergy.Position);

    public virtual void DrawTime()
    {
        if (Battle is not { } battle) return;
        int longest = battle.GetMaxTime(), remain = battle.GetReaminTime();
        if (longest == -1)
        {
            ShowTime(0);
            return;
        }
        bool isReady = remain > longest;
        ShowTime(isReady ? longest : remain);
        PaintTime(isReady ? txtTimerColorReady : remain >= battle.WARNING_REMAIN_SEC ? txtTimerColorDefault
            : Colour.Mix(txtTimerColorDefault, txtTimerColorWarning, Math.Clamp(battle.currentWarningRatio, 0, 1)));
    }

    public virtual void DrawProperty()
    {
        if (Battle?.GetMyPlayer() is not { } side) return;
        Show(txtGold, side.playerGold, ref shownGold);
        Show(txtEnergy, side.playerEnergy, ref shownEnergy);
    }

    public virtual void DrawTotalKillCount() { }

    /// True when it took the key.
    public abstract bool OnBackKey();

    /// Nothing where others play along.
    public virtual void OnPauseBattle() { }

    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;
    public void ShakeGold() => costGoldWarningStartTime = App.Clock.Real;
    public void ShakeEnergy() => costEnergyWarningStartTime = App.Clock.Real;

    public void OnToastAboutGold() => Explain(costGold, "RESOURCE_GOLD", "TIP_EARN_GOLD");
    public void OnToastAboutEnergy() => Explain(costEnergy, "RESOURCE_TABLET", "TIP_EARN_ENERGY");

    protected override void Frame()
    {
        Shake(ref costGoldWarningStartTime, costGold, defaultCostGoldAnchor, txtGold);
        Shake(ref costEnergyWarningStartTime, costEnergy, defaultCostEnergyAnchor, txtEnergy);
    }

    /// Only while it runs: its end cannot be left.
    protected static void Pause(PopupBattleResultParam.ResultType exitResult)
    {
        BattleUIManager.Instance?.tutorialLayer?.view.StopReading();
        if (Battle is { battleProcess: BattleProcess.ReadyProcess or BattleProcess.MainProcess } battle)
            PopupManager.Instance.OpenPopup<PopupBattlePause>().Show(battle, exitResult);
    }

    /// Seconds. The minutes go on past 60.
    protected void ShowTime(int seconds)
    {
        if (seconds == shownTime) return;
        shownTime = seconds;
        txtTimerMin.Set($"{seconds / 60:00}");
        txtTimerSec.Set($"{seconds % 60:00}");
    }

    static void Explain(SceneObject counter, string title, string message) =>
        TQTooltipManager.Instance.Show(counter, title.GetML(), message.GetML(), TipTime, verticalBaseTop: true);

    void PaintTime(Colour colour)
    {
        if (txtTimerMin.grad == colour) return;
        var upper = Colour.Mix(colour, Colour.White, Shine);
        (txtTimerMin.color, txtTimerMin.grad) = (txtTimerColon.color, txtTimerColon.grad) = (txtTimerSec.color, txtTimerSec.grad) = (upper, colour);
    }

    static void Show(NumberText text, long amount, ref long shown)
    {
        if (amount == shown) return;
        shown = amount;
        text.Set(amount.GetKMBTString(BattleUITopView.LongestNumber));
    }

    /// In real time: it also says no while the battle is paused.
    void Shake(ref double start, SceneObject counter, Vector3 rest, NumberText text)
    {
        if (start <= 0) return;
        float part = (float)(App.Clock.Real - start) / ShakeTime;
        if (part < 1)
        {
            counter.Position = rest + new Vector3(Jump(), Jump(), 0);
            text.color = Colour.Mix(txtCostColorWarning, txtCostColorDefault, part);
            return;
        }
        (counter.Position, text.color, start) = (rest, txtCostColorDefault, -1);
    }

    static float Jump() => Random.Shared.NextSingle() * 2 - 1;
}
