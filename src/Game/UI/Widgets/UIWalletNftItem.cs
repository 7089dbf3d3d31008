using ZP.Game.Common;

/// A hero of the wallet. Its picture comes from the web.
public sealed class UIWalletNftItem : Component
{
    public Picture thumb;
    public SceneObject labelNoOwned;
    public Colour colorNormal = Colour.White, colorDimd = new(0.5f, 0.5f, 0.5f);

    WalletNftData? info;

    public void Draw(WalletNftData info, bool isOwned)
    {
        this.info = info;
        thumb.Colour = isOwned ? colorNormal : colorDimd;
        labelNoOwned.Active = !isOwned;
        TQUIUtils.LoadImage(info, (url, sprite) =>
        {
            if (!IsGone && this.info?.imageUrl == url && sprite != null) thumb.Sprite = sprite; // a row that moved on has another one
        });
    }

    public void OnClick()
    {
        if (info != null) PopupManager.Instance.OpenPopup<PopupWalletNftDetail>().Show(info);
    }
}
