/*
 * Fits the scenery to the scrolled list anew in each frame. Frame shifts the layers by the scroll
 * position, then finds the highest items that count and turns their positions into heights for the
 * water and the two side pipes. FocusList only sets the scroll position, which the next Frame
 * picks up.
 */
using SkillStatus = UIPlayerSkillListData.SkillStatus;

/// A tower of skills between pipes and water, which follow the list as it scrolls. No menu leads here yet.
public sealed class UILayerMainContentSkill : TQMainContent
{
    /// What lies behind, and moves more slowly.
    [Saved]
    public sealed class Layer
    {
        public SceneObject layer;
        public float baseY, offsetY = 2;
    }

    public List<Layer> layers = [];
    public SceneObject layerWater, layerPipeCover, layerPipeCoverLeftPipe, layerPipeCoverRightPipe, layerPipe;
    public UIPlayerSkillListItem pipeSamples;
    public SceneObject listItemContainer;
    public Scroll scrollRect;
    public float listViewSizeHeight;
    public List<UIPlayerSkillListItem> uiListItems = [];

    protected override void Frame()
    {
        var size = listItemContainer.Box!.Size;
        float beyond = size.Y - listViewSizeHeight;
        // With 2000 units to scroll, VerticalPart 0.5, offsetY 2 and baseY 100, a layer stands at
        // -1900. The minimum keeps it from rising above baseY when the list is shorter than its
        // view.
        foreach (var one in layers)
            one.layer.Position.Y = MathF.Min(one.baseY, beyond * -scrollRect.VerticalPart * one.offsetY + one.baseY);
        layerPipeCover.Box!.SizeDelta = new(size.X, size.Y + listViewSizeHeight);

        // Without any floor there is no water.
        float top = -size.Y, left = 0, right = 0;
        foreach (var item in uiListItems)
        {
            if (item._data is not { } data || data.skillStatus == SkillStatus.BLINE) continue;
            float y = item.Object.Position.Y;
            top = MathF.Max(top, y);
            if (data.skillStatus == SkillStatus.HAS) left = MathF.Max(left, y + size.Y);
            if (data.linkedSkillStatus == SkillStatus.HAS) right = MathF.Max(right, y + size.Y);
        }
        // How far the list is dragged past its end: 50 when it stands at 2050 of 2000. The heights
        // grow by it; a side pipe of no height stays empty.
        float pulled = MathF.Max(0, listItemContainer.Position.Y - beyond);
        SetHeight(layerWater, pulled + top + size.Y);
        SetHeight(layerPipeCoverLeftPipe, left > 1 ? left + pulled : left);
        SetHeight(layerPipeCoverRightPipe, right > 1 ? right + pulled : right);
    }

    /// Scrolls to the first skill that the player has.
    public void FocusList()
    {
        int count = uiListItems.Count, first = uiListItems.FindIndex(static item => item._data?.skillStatus == SkillStatus.HAS);
        // Of 10 items, the fourth gives 0.6 and the last 0. An empty list finds nothing, so the
        // division is not reached.
        scrollRect.VerticalPart = first < 0 ? 0 : (count - first - 1f) / count;
    }

    static void SetHeight(SceneObject one, float height) => one.Box!.SizeDelta = one.Box.SizeDelta with { Y = height };
}
