using Morvale.UI;
using ZP.Game.Common;
using StatType = PlayerPassiveStatData.StatType;

/// Where the player grows stronger for good: a row of glass tubes, each as full as its level is high.
public sealed partial class UILayerMainContentLab : TQMainContent
{
    /// What all tubes of one kind add up to.
    [Saved]
    public sealed class StatField
    {
        public StatType statType;
        public Text txtValue;
    }

    public UIEffectBubbleProvider bubbleProvider;
    public List<StatField> statFields = [];
    public MVList list;
    public UICostButtonV2 btnReset;

    /// How many times the tubes stand there.
    public int loopCount = 1;

    /// Seconds without a touch after which the server hears of the new levels.
    public float AUTO_UPDATE_DELAY_SEC = 1;

    /// The tubes are emptying.
    bool _isFlushMode;

    /// -1: nothing waits.
    float _currentAutoUpdateDelay = -1;

    /// Units that the list lacks against the screen, so that few tubes stand still.
    float givenWidth = float.NaN;

    readonly List<UIPlayerPassiveData> tubes = [];

    protected override void Frame()
    {
        if (_currentAutoUpdateDelay >= 0)
        {
            _currentAutoUpdateDelay -= App.Clock.Delta;
            if (_currentAutoUpdateDelay < 0) SyncStats(null);
        }
        foreach (var tube in tubes) tube.UpdateBrightness();
        if (!_isFlushMode) return;
        bool isEmpty = true;
        foreach (var tube in tubes) isEmpty &= tube.UpdateFlush();
        if (!isEmpty) return;
        _isFlushMode = false;
        Draw(keepPosition: true);
    }

    public override void Show()
    {
        base.Show();
        if (_owner == null) return;
        _isFlushMode = false;
        btnReset.Draw("COM126".GetML(), ResetCost);
        btnReset.active = false;
        DrawWhenAnswered();
        TQAppsFlyer.Create(TQAppsFlyerEventName.af_content_view).Add(TQAppsFlyerEventParams.af_content, "lab").Add(TQAppsFlyerEventParams.tq_content_sub, 0);
    }

    public override void Hide()
    {
        SyncStats(null);
        _isFlushMode = false;
        bubbleProvider.Retrive();
        tubes.Clear();
        list.SetData([]);
        base.Hide();
    }

    public void OnLevelUp(int statId, int targetLevel)
    {
        if (_isFlushMode) return;
        Await();
        foreach (var tube in tubes) tube.MarkChangedInfo();
    }

    public void OnLevelUpTickReady() => Await();

    public void OnLevelUpTickStarted() => Await();

    public void OnLevelUpTick()
    {
        DrawSums();
        Await();
    }

    /// Who comes back before the server has answered sees what it says.
    void DrawWhenAnswered()
    {
        if (isSyncing) onAnswered += DrawWhenAnswered;
        else if (Object.Active) Draw(keepPosition: false);
    }

    void Await() => _currentAutoUpdateDelay = AUTO_UPDATE_DELAY_SEC;

    void Draw(bool keepPosition)
    {
        var player = _owner!;
        player.mainSceneEvent.requiredVisitMenuLab = false;
        tubes.Clear();
        bool canReset = false;
        for (int i = 0; i < loopCount; i++)
            foreach (var stat in player.passiveStats.GetAllItems())
            {
                tubes.Add(new(stat.info));
                canReset |= stat.level > 1;
            }
        tubes.Sort();
        if (keepPosition) list.SetDataWithPositionKeep([.. tubes]);
        else
        {
            list.SetData([.. tubes]);
            Fit();
        }
        btnReset.active = canReset;
        DrawSums();
    }

    /// A row that is shorter than its room stands in the middle, and cannot be dragged.
    void Fit()
    {
        var room = list.rectTransform;
        if (float.IsNaN(givenWidth)) givenWidth = room.SizeDelta.X;
        room.SizeDelta = room.SizeDelta with { X = givenWidth };
        list.SetScrollMovement(ScrollMovement.Elastic);
        float left = room.Size.X - list.contentTransform.Size.X;
        if (left <= 0) return;
        list.SetScrollMovement(ScrollMovement.Clamped);
        room.SizeDelta = room.SizeDelta with { X = givenWidth - left };
    }

    void DrawSums()
    {
        foreach (var field in statFields)
        {
            float sum = 0;
            string unit = "";
            foreach (var tube in tubes)
                if (tube.statType == field.statType) (sum, unit) = (sum + tube.statValue, tube.valueUnit);
            field.txtValue.Value = $"+{UIPlayerPassiveItem.Percent(sum)}{unit}";
        }
    }
}
