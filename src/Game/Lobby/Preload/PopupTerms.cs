using Morvale.IO;
using ZP.Game.Common;

/// What a new player agrees to. There is no way past it but out.
public sealed class PopupTerms : PopupItem
{
    Action<bool, bool>? _onConfirm;
    bool _isInit;

    public Colour defaultLabelColor = Colour.Black, alarmLabelColor = Colour.FromHex("FF0000");
    public UITermItem item1, item2, item3, item4;

    public override void Init()
    {
        if (_isInit) return;
        _isInit = true;
        var settings = TQRootV2.Instance.settings;
        var terms = settings.sharedInfo.GetTos(MVLocalDataManager.GetLanguageType());
        item1.Draw("MANDATORY", "COM4", settings.AddressOf(terms?.termUrl), defaultLabelColor);
        item2.Draw("MANDATORY", "COM5", settings.AddressOf(terms?.privacyUrl), defaultLabelColor);
        item3.Draw("OPTIONAL", "COM6", null, defaultLabelColor);
        item4.Draw("OPTIONAL", "COM7", null, defaultLabelColor);
        item3.Object.Active = item4.Object.Active = TQLanguageTypeUtil.GetDefaultLang() == TQLanguageType.KO;
    }

    public override void Dispose() => _onConfirm = null;

    /// Told whether the player wants news, and whether also at night.
    public void Show(Action<bool, bool> onConfirm) => _onConfirm = onConfirm;

    public void OnSelectAll()
    {
        foreach (var item in (ReadOnlySpan<UITermItem>)[item1, item2, item3, item4]) item.toggle.On = true;
    }

    public void OnConfirm()
    {
        item1.txtLabel.Colour = item2.txtLabel.Colour = defaultLabelColor;
        if ((!item1.toggle.On ? item1 : !item2.toggle.On ? item2 : null) is { } missing)
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "COM77".GetML());
            SoundManager.Instance?.PlayClickSound_Dimd();
            missing.txtLabel.Colour = alarmLabelColor;
            return;
        }
        _onConfirm?.Invoke(item3.toggle.On, item4.toggle.On);
        base.OnClose();
    }

    public override void OnClose() => TQBackKeyHandler.QuitApp();
}

public sealed class UITermItem : Component
{
    string _buttonUrl = "";
    Colour _colour = Colour.Black;

    public Toggle toggle;
    public Text txtLabel;
    public Button btnLink;

    public void Draw(string kindKey, string textKey, string? url, Colour colour)
    {
        (txtLabel.Value, txtLabel.Colour, _colour, _buttonUrl) = ($"[{kindKey.GetML()}] {textKey.GetML()}", colour, colour, url ?? "");
        btnLink.Object.Active = _buttonUrl != "";
    }

    /// What was missing no longer is.
    public void OnTick(bool isOn) => txtLabel.Colour = _colour;

    public void OnLink()
    {
        if (_buttonUrl == "") return;
        WebPage.Open(_buttonUrl);
    }
}
