using Engine;
using Morvale.UI;
using TQ.Ads;
using ZP.Game.Common;

namespace Dev;

/// What lies over each other as the player sees it, from the page up.
static class Pile
{
    const int Words = 40;

    /// Covers: without tips and panels, beside which all else can be pressed.
    public static List<string> Of(App app, bool covers = false)
    {
        List<string> pile = [PageOf(app)];
        if (!covers && PanelOf(app) is { } panel) pile.Add(panel);
        if (app.Only<PopupManager>() is { popupItems: { } popups }) pile.AddRange(popups.Select(NameOf));
        if (app.Only<TQRewardGettingLayer>() is { cover.Active: true }) pile.Add("rewards");
        if (!covers && app.Only<TQTooltip>() != null) pile.Add("tip");
        if (BattleUIManager.Instance is { previewUI.IsPlaying: true }) pile.Add("announcement");
        if (app.Only<TQAdDummyView>() != null) pile.Add("advertisement");
        return pile;
    }

    /// Presses the back key. It answers what lies on top: says what changed below that, else nothing.
    public static string? GoBack(App app, Action frame)
    {
        var before = Of(app);
        app.Keys.Tap(Key.Escape);
        frame();
        var after = Of(app);
        return after.Take(before.Count - 1).SequenceEqual(before[..^1]) ? null : $"Escape reaches below {string.Join(" > ", before)}: {string.Join(" > ", after)}";
    }

    static string PageOf(App app)
    {
        if (app.Only<TQMainScene>() is not { } lobby) return app.Scene.Name;
        return lobby.layerMain.GetActive() ? $"{lobby.layerMain.currentView}"
            : lobby.layerCampaign.GetActive() ? "campaign" : lobby.layerReady.GetActive() ? "ready" : lobby.layerReadyMulti.GetActive() ? "rooms" : "calls";
    }

    /// It belongs to the page, and hides when something beside it is touched.
    static string? PanelOf(App app) =>
        BattleUIManager.Instance is { MainProcessUI: { IsShowed: true } menus } && menus.GetActiveUI() is not MainProcessUIType.None and var menu ? $"{menu}"
        : app.Only<EmojiUI>() is { IsShowed: true } ? "faces"
        : app.Only<UILayerMainOptionPanel>() != null ? "options"
        : app.Only<UIInventoryPanel>() != null ? "belongings"
        : app.Only<UIPlayerPassView>() is { detailContainer.Active: true } ? "passes" : null;

    /// With its words where these make the difference.
    static string NameOf(PopupItem popup) => popup switch
    {
        PopupConfirm question => $"{popup.GetType().Name} \"{Short(question.txtContent.Value)}\"",
        PopupContentNotice notice => $"{popup.GetType().Name} \"{Short(notice.parentList.Find<UISectionView>()?.title.Value ?? "")}\"",
        _ => popup.GetType().Name
    };

    static string Short(string text) => text.Length <= Words ? text : text[..Words];
}
