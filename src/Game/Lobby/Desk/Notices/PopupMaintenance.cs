using ZP.Game.Common;

/// The servers rest. All that is left to do is to quit, unless an administrator knows where to touch.
public sealed class PopupMaintenance : PopupItem
{
    public Text txtTitle, txtMessage, txtPeriod;
    public SceneObject btnLink;

    string _linkUrl = "";
    bool _isUnlockAdmin;
    string _adminCommand = "";

    /// Since it opened: one wrong touch and it stays shut.
    readonly List<int> _inputCommands = [];

    public override bool isCloseableFromOutSideClick => false;

    public void Show(EntityMaintenance maintenance)
    {
        (_isUnlockAdmin, _adminCommand) = (false, maintenance.AdminCommand);
        _inputCommands.Clear();
        txtTitle.Value = "MAINTENANCE_TITLE".GetML();
        txtMessage.Value = maintenance.template.GetML();
        txtPeriod.Value = $"{DeskNotices.GetLocalTime(maintenance.startDate)} ~ {DeskNotices.GetLocalTime(maintenance.endDate)}";
        _linkUrl = maintenance.hasLink ? maintenance.link : "";
        btnLink.Active = _linkUrl != "";
    }

    public void OnLink() => WebPage.Open(_linkUrl);

    /// 0 or 1, from places that nobody sees.
    public void OnInputCommand(int value)
    {
        if (_isUnlockAdmin) return;
        _inputCommands.Add(value);
        _isUnlockAdmin = string.Join(',', _inputCommands) == _adminCommand;
    }

    public override void OnClose()
    {
        if (!_isUnlockAdmin)
        {
            TQRootV2.Instance.Quit();
            return;
        }
        PopupManager.Instance.OpenPopup<PopupAdmin>().Show();
        base.OnClose();
    }
}
