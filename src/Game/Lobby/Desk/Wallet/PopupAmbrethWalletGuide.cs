using ZP.Game.Common;

/// How to get a wallet, page by page.
public sealed class PopupAmbrethWalletGuide : PopupItem
{
    public SceneObject[] contents = [];
    public UIPageNavigation pageNavi;

    /// Only where there is a store that has it.
    public SceneObject[] downloadLinkTargets = [];

    string downloadLink = "";
    List<SceneObject> contentActivated = [];

    static TQRootV2 Root => TQRootV2.Instance;

    public override void Init() => downloadLink = Root.settings.GetCurrentPlatform() switch
    {
        TQPlatformType.IOS => Root.constManager.GetString("WALLET_APP_LINK_ON_IOS"),
        TQPlatformType.AOS => Root.constManager.GetString("WALLET_APP_LINK_ON_AOS"),
        _ => ""
    };

    /// A page may be such a target itself: then it is left out.
    public void Show()
    {
        foreach (var page in contents) page.Active = true;
        foreach (var target in downloadLinkTargets) target.Active = downloadLink != "";
        contentActivated = [.. contents.Where(static page => page.Active)];
        pageNavi.Init(1, contentActivated.Count, 1, page => $"{page} / {contentActivated.Count}");
        OnChangePageNavi(1);
    }

    public void OnChangePageNavi(int page)
    {
        for (int i = 0; i < contentActivated.Count; i++) contentActivated[i].Active = i == page - 1;
    }

    public void OnLink()
    {
        if (downloadLink != "") WebPage.Open(downloadLink);
    }
}
