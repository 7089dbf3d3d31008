using ZP.Game.Common;

/// Icons that burst onto the screen, one after the other.
public sealed partial class TQRewardGettingLayer
{
    /// Seconds between two icons, and at most for all of them.
    const float LongestStep = 0.2f, AllSteps = 0.42f;

    /// Rows that have room between the ribbon and the button.
    const int MostRows = 5;

    /// Seconds for which things stay that fly by themselves, and more for each of them.
    const float Glance = 0.5f, GlanceEach = 0.15f;

    /// So many things or less are shown so much larger.
    const int Few = 3;
    const float FewSize = 1.5f;

    void StartIcons(List<EntityItemActionResult> rewards)
    {
        float step = MathF.Min(AllSteps / rewards.Count, LongestStep);
        int columns = Math.Min(rewards.Count, iconLayer.perRowMax);
        float size = rewards.Count <= Few ? FewSize : 1;
        while (Rows(columns) * size > MostRows) size = (float)iconLayer.perRowMax / ++columns;
        var cell = iconLayer.cell * size;
        for (int i = 0; i < rewards.Count; i++)
        {
            var icon = TQUIResourceManager.Instance.PopItemIcon(UIItemIcon.Style.Default);
            icon.Object.MoveUnder(iconLayer.iconContainer);
            icon.Draw(i, Find(rewards[i].itemId)!, rewards[i].amount, rewards[i].itemTag, iconLayer.iconDisplayLabelOption);
            int row = i / columns, inRow = Math.Min(columns, rewards.Count - row * columns);
            icon.Object.Position = new(cell.X * (i % columns - (inRow - 1) / 2f), cell.Y * ((Rows(columns) - 1) / 2f - row), 0);
            icon.Object.Scale = new(iconLayer.startScale * size);
            icon.Object.Active = false;
            activeIcons.Add(icon);
            App.Tweens.Scale(icon.Object, size, iconLayer.scaleOneDuration).After(step * i).By(Ease.OutBack).First(() => Appear(icon)).Then(() => Settle(icon));
        }

        int Rows(int columns) => (rewards.Count + columns - 1) / columns;
    }

    static void Appear(UIItemIcon icon)
    {
        icon.Object.Active = true;
        SoundManager.Instance?.PlayUIEffect(UIEffectType.PRODUCE_IV_COIN);
    }

    void Settle(UIItemIcon icon)
    {
        activeIcons.Remove(icon);
        hideReadyIcons.Add(icon);
        if (activeIcons.Count > 0) return;
        if (isCollecting) App.Tweens.Wait(hideReadyIcons, Glance + GlanceEach * hideReadyIcons.Count, OnTouchBackground);
        else rewardViewComment.Active = true;
    }
}
