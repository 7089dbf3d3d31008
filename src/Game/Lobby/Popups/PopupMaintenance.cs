using TQ.ServerApis.Responses.Entities;
using ZP.Game.Common;

/// The servers rest. All that is left to do is to quit.
public sealed class PopupMaintenance : PopupItem
{
    public Text txtTitle, txtMessage, txtPeriod;
    public SceneObject btnLink;

    string _linkUrl = "";

    public override bool isCloseableFromOutSideClick => false;

    public override void Init() { }

    public override void Dispose() { }

    public void Show(EntityMaintenance maintenance)
    {
        txtTitle.Value = "MAINTENANCE_TITLE".GetML();
        txtMessage.Value = maintenance.template.GetML();
        txtPeriod.Value = $"{Local(maintenance.startDate)} ~ {Local(maintenance.endDate)}";
        _linkUrl = maintenance.hasLink ? maintenance.link : "";
        btnLink.Active = _linkUrl != "";
    }

    public void OnLink()
    {
        SoundManager.Instance?.PlayClickSound_Confirm();
        Browser.Open(_linkUrl);
    }

    public override void OnClose() => TQRootV2.Instance.Quit();

    static string Local(long milliseconds)
    {
        var time = DateTimeOffset.FromUnixTimeSeconds(milliseconds / 1000).LocalDateTime;
        return $"{time:d} {time:T}";
    }
}
