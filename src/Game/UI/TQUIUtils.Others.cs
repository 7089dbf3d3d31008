using Morvale.IO;
using ZP.Game.Common;

/// Emblems, and pictures of the wallet.
public static partial class TQUIUtils
{
    /// From the web, or else the game's own. The sprite is none where there is no such picture. A listener that fails holds up nobody else who waits for it.
    public static void LoadImage(WalletNftData info, Action<string, Sprite?>? onLoaded) => MVRemoteImageManager.Instance.LoadImage(info.imageUrl, (url, sprite) =>
    {
        try { onLoaded?.Invoke(url, sprite ?? Own($"keepsake_{info.hero.ToLowerInvariant()}:r={info.rank}")); }
        catch (Exception error) { Log.Warning($"Nobody could show the picture {url}: {error.Message}"); }
    });

    static Sprite? Own(string name) => App.Current.Atlases.Has(name) ? App.Current.Atlases.Find(name) : null;

    /// Offers to wear a new emblem that is better than the present one.
    public static void RecommendEmblem(TQPlayer owner, Action? onComplete)
    {
        if (owner.Emblems.GetRecommend() is not { } recommended)
        {
            onComplete?.Invoke();
            return;
        }
        PopupManager.Instance.OpenConfirm("COM_EMBLEM".GetML(), "COM_EMBLEM_AUTOEQUIP".GetML(), () =>
            TQRootV2.Instance.serverApiManager.game.EmblemEquip(0, recommended.id, reply =>
            {
                if (reply.body.gearInfo is { } worn) owner.Gears.Equip(worn);
                onComplete?.Invoke();
            }), () => onComplete?.Invoke());
    }
}
