using Morvale.UI;
using ZP.Game.Common;

/// Explains heroes of the wallet: once by itself, and whenever it is pressed.
public sealed class UIWalletHelpButton : Component
{
    public string[] guideLangIds = [.. Enumerable.Range(1, 8).Select(static number => $"WALLET_NFT_GUIDE_{number}")];

    public void ShowAuto()
    {
        string key = "DONT_SHOW_NFT_HELP@" + TQRootV2.Instance.player.publicId;
        if (App.Preferences.Get(key) != "") return;
        App.Preferences.Set(key, "N");
        ShowHelp(null);
    }

    public void ShowHelp(PopupContentNoticeToggle? option) => PopupManager.Instance.OpenPopup<PopupContentNotice>()
        .Show("WALLET_NFT_1", [new("", guideLangIds.Select(static id => id.GetML()))], option);

    public string GetRandomMessage() => guideLangIds[Random.Shared.Next(guideLangIds.Length)].GetML();

    public void OnPress() => ShowHelp(null);
}

/// The kind of a hero, and its rank, as one picture.
public sealed class UIWalletTribeIcon : Component
{
    public MVSpriteAtlasImageRenderer icon;

    public void Draw(WalletNftData info) => icon.SpriteName = $"nft_tribe_{info.tribe.ToString().ToLowerInvariant()}_{info.rank}";
}
