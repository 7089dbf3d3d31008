using ZP.Game.Common;

/// Pages outside the game.
public static class WebPage
{
    /// Says so where nothing opens them, with the address: it can still be typed elsewhere.
    public static void Open(string address)
    {
        if (!Browser.Open(address)) PopupManager.Instance.OpenConfirm("COM31".GetML(), "LINK_NOT_OPENED".GetML(address));
    }
}
