using Morvale.UI;
using static Morvale.UI.MVToggle;

/// One notice. A long one shows its first lines, and the rest at a touch.
public sealed class UIAnnounceMentItem : Component
{
    public Text txtTitle, txtDate, txtContent;
    public LineLimit txtContentLayoutElement;
    public SceneObject linkContainer, moreContainer;

    /// All of it can be pressed while there is more to see.
    public Button background;

    /// Selected: all of it is seen.
    public MVToggle toggle;

    TQPlayerAnnouncement? _data;

    /// How long the text is can be told only after the next layout.
    bool updateTrigger;

    public void Draw(TQPlayerAnnouncement data)
    {
        _data = data;
        txtTitle.Value = data.baseContent?.title ?? "";
        txtDate.Value = DeskNotices.GetLocalTime(data.startDate);
        txtContent.Value = data.baseContent?.content ?? "";
        txtContentLayoutElement.On = true;
        toggle.State = ToggleState.NORMAL;
        linkContainer.Active = moreContainer.Active = false;
        updateTrigger = true;
    }

    protected override void LateFrame()
    {
        if (!updateTrigger) return;
        updateTrigger = false;
        moreContainer.Active = background.Enabled = txtContent.Truncated;
        if (moreContainer.Active) return;
        txtContentLayoutElement.On = false;
        linkContainer.Active = _data!.hasLink;
    }

    public void OnToggle(MVToggle toggle, ToggleState state)
    {
        txtContentLayoutElement.On = state != ToggleState.SELECTED;
        linkContainer.Active = _data!.hasLink && state == ToggleState.SELECTED;
        Object.Parent?.Box?.RebuildNow();
    }

    public void OnToggleByBackground()
    {
        if (!moreContainer.Active) return;
        toggle.State = toggle.State == ToggleState.SELECTED ? ToggleState.NORMAL : ToggleState.SELECTED;
        OnToggle(toggle, toggle.State);
    }

    public void OnLink()
    {
        if (_data is { hasLink: true, baseContent: { } content }) WebPage.Open(content.urlLink);
    }
}

/// While it is on, a text shows no more than its first lines.
public sealed class LineLimit : Component
{
    const int Endless = 999;

    public int lines = 2;

    public bool On
    {
        get => Text.wrap == lines;
        set
        {
            Text.wrap = value ? lines : Endless;
            Object.Box?.Mark();
        }
    }

    Text Text => field ??= Object.Get<Text>();
}
