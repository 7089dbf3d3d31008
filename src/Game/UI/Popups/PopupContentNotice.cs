using ZP.Game.Common;

/// A choice below a notice, such as not to see it again.
public sealed class PopupContentNoticeToggle
{
    public string label = "";

    /// Called with the choice when the notice closes.
    public Action<bool>? onClosed;
}

/// Something to read, in sections.
public sealed class PopupContentNotice : PopupItem
{
    public Text title;
    public SceneObject parentList;

    /// Copied for each section.
    public UISectionView sample;

    public SceneObject footer;
    public Toggle toggle;
    public Text toggleLabel;

    PopupContentNoticeToggle? _toggleOption;

    public void Show(string titleCode, IEnumerable<UISectionViewData> contentsDatas, PopupContentNoticeToggle? toggleOption = null)
    {
        title.Value = titleCode.GetML();
        sample.Object.Active = false;
        foreach (var data in contentsDatas)
        {
            var section = sample.Object.Clone(parentList);
            section.Active = true;
            section.Get<UISectionView>().Draw(data);
        }
        _toggleOption = toggleOption;
        footer.Active = toggleOption != null;
        toggleLabel.Value = toggleOption?.label ?? "";
    }

    public override void OnClose()
    {
        _toggleOption?.onClosed?.Invoke(toggle.On);
        base.OnClose();
    }
}
