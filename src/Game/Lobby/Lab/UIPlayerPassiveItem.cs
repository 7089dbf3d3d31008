using Morvale.UI;
using System.Globalization;
using StatType = PlayerPassiveStatData.StatType;

/// A glass tube of the lab. Holding its button fills it.
public sealed partial class UIPlayerPassiveItem : MVListItem
{
    [Saved]
    public sealed class CylinderColor
    {
        public StatType statType;
        public Colour baseColor = Colour.White, brightnessColor = Colour.White;
    }

    /// Tells of a stat and its new level.
    public sealed class UIPlayerPassiveItemEvent : Event<int, int>;

    /// Units that the glass is higher than what can be filled.
    const float Rim = 20;

    public SceneObject cylinder;
    public SceneObject cylinderWater, cylinderWaterMask;
    public UIEffectBubbles cylinderBubbles;

    /// Seconds between bubbles: in an empty tube, and in a full one.
    public Vector2 bubbleIntervalRange = new(1, 0.03f);

    public SceneObject cylinderLackPipeLeft, cylinderLackPipeRight;
    public List<Picture> cylinderCrack = [];
    public List<CylinderColor> cylinderColorList = [];
    public List<Picture> cylinderWaves = [];
    public Text txtLv, txtNameShadow, txtName, txtStatCurrent, txtStatNext;
    public UICostButton btnUpgrade;
    public TQBadgeView badgeLevelUp;
    public UITutorialMarker tutorialMarker;
    public Event onLevelUpTickReady = new(), onLevelUpTickStarted = new(), onLevelUpTick = new();
    public UIPlayerPassiveItemEvent onLevelUp = new();

    [NotSaved] public UILongTouchDelegator? longTouchDelegator;

    /// Frames until the water is seen: by then the layout knows how high the glass is.
    [NotSaved] public int cylinderWaterMaskOnDelay = 2;

    /// When the button was pressed.
    int _originalLv;

    /// Units of a pipe from a tube half of the way to its neighbour.
    float pipeLength = float.NaN;

    public UIPlayerPassiveData? data => _data as UIPlayerPassiveData;

    public static string Percent(float part) => (part * 100).ToString("0.##", CultureInfo.InvariantCulture);

    protected override void Created() => btnUpgrade.longTouchDelegator = longTouchDelegator =
        new() { onReady = OnReady, onStarted = OnStarted, onTick = OnTick, onStopped = OnStopped };

    protected override void Started()
    {
        cylinderWaterMask.Active = false;
        cylinderWaterMaskOnDelay = 1;
    }

    protected override void Frame()
    {
        if (cylinderWaterMaskOnDelay > 0 && --cylinderWaterMaskOnDelay == 0) cylinderWaterMask.Active = true;
        if (parentList == null || data is not { } tube)
        {
            SetWater(0);
            return;
        }
        if (tube.markerChangedInfo) DrawInfos();
        SetWater(tube.maxLevel >= 2 ? (tube.level - 1f) / (tube.maxLevel - 1) : 1);
        var colours = ColoursOf(tube.statType);
        Tint(Colour.Mix(colours.baseColor, colours.brightnessColor, Math.Clamp(tube.brightness, 0, 1)));
    }

    public override void DrawItem(bool selected)
    {
        if (data is not { } tube)
        {
            ClearItem();
            return;
        }
        DrawPipes();
        Tint(GetCylinderColor(tube.statType, bright: false));
        for (int i = 0; i < cylinderCrack.Count; i++) cylinderCrack[i].Enabled = i == index % cylinderCrack.Count;
        DrawInfos();
        Frame();
        cylinderBubbles.Play(BubbleInterval);
    }

    public override void ClearItem()
    {
        txtLv.Value = txtName.Value = txtNameShadow.Value = txtStatCurrent.Value = txtStatNext.Value = "";
        txtStatNext.Object.Active = btnUpgrade.Object.Active = false;
        badgeLevelUp.active = false;
        tutorialMarker.value = -1;
        cylinderBubbles.Stop();
    }

    public Colour GetCylinderColor(StatType statType, bool bright) =>
        ColoursOf(statType) is var colours && bright ? colours.brightnessColor : colours.baseColor;

    CylinderColor ColoursOf(StatType statType) => cylinderColorList.Find(one => one.statType == statType)
        ?? cylinderColorList.FindLast(static one => one.statType == StatType.UNDEFINED) ?? plain;

    static readonly CylinderColor plain = new();

    /// The pipes lead from tube to tube, and past the first and the last one out of sight.
    void DrawPipes()
    {
        if (float.IsNaN(pipeLength)) pipeLength = cylinderLackPipeLeft.Box!.SizeDelta.X;
        Stretch(cylinderLackPipeLeft, index == 0);
        Stretch(cylinderLackPipeRight, index == parentList?.GetDataCount() - 1);

        void Stretch(SceneObject pipe, bool isOutermost) => pipe.Box!.SizeDelta = pipe.Box.SizeDelta with { X = pipeLength * (isOutermost ? 10 : 1) };
    }

    void SetWater(float part)
    {
        var water = cylinderWater.Box!;
        water.SizeDelta = water.SizeDelta with { Y = Math.Clamp(part - 1, -1, 0) * (cylinderWaterMask.Box!.Size.Y - Rim) };
    }

    void Tint(Colour colour)
    {
        foreach (var wave in cylinderWaves) wave.Colour = colour;
    }

    float BubbleInterval() => data is not { } tube ? bubbleIntervalRange.X
        : bubbleIntervalRange.X + (float)tube.level / tube.maxLevel * (bubbleIntervalRange.Y - bubbleIntervalRange.X);
}
