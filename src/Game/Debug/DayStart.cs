/*
 * Stages a lobby from local tables and a made-up account. Offer registers a scene maker for each
 * tab; the scene it makes loads the tables, signs the account in and then loads the scene that
 * stands for the lobby. Choose hears of that scene and runs Turn, which picks the tab and destroys
 * this object. DeskStart goes the same way to get a lobby under its popups.
 */
using TQ.ServerApis.Responses.Game;

namespace Morvale.Debugging;

/// Opens the lobby without servers, for somebody who has played some nights: Day, and Day-SHOP and so on for its tabs.
public sealed class DayStart : Component
{
    const string Account = """
        {"publicId":"K4J7Q","nickname":"Pip","currency":{"freeCash":320,"chip":18400,"passiveStatPoint":36},"stamina":{"currentStamina":24},
        "characters":[{"characterId":1000,"level":4},{"characterId":1006,"level":3},{"characterId":1001,"level":2},{"characterId":1003,"level":1}],
        "currentCampaign":{"maxCampaignId":7,"selectedCharacterId":1000},
        "skillCards":[{"cardId":1,"level":2,"totalCount":15},{"cardId":2,"level":1,"totalCount":4},{"cardId":5,"level":1,"totalCount":6}],
        "skillCardDeckPresets":[{"presetId":1,"cards":[1,2,5]}],"skillCardDeck":{"slotCount":4,"presetCount":2,"currentPresetId":1},
        "passiveStats":[],"shopProducts":[],"mails":[],"emblems":[],"gears":[],"inventory":[{"id":1,"count":42},{"id":2,"count":7}],"rotationResetCount":{"currentCount":0,"limitCount":3},"challenges":[],"loginInfo":{"currentRewardStep":3,"isAdRewardReceived":true}}
        """;

    public UIMainMenuButton.ButtonId tab;

    public static void Offer(App app)
    {
        foreach (var tab in Enum.GetValues<UIMainMenuButton.ButtonId>())
            app.SceneMakers[tab == UIMainMenuButton.ButtonId.HOME ? "Day" : $"Day-{tab}"] = () => new SceneObject("day").Add<DayStart>(start => start.tab = tab);
    }

    protected override void Started()
    {
        // This object has to outlive the change of scene, as it still has the tab to choose
        // afterwards.
        Object.KeepAcrossScenes();
        (App.Only<TQGameDataManager_Local>() ?? Object.Add<TQGameDataManager_Local>()).LoadData(Load);
    }

    /// The tables must be there.
    internal static void SignIn()
    {
        var root = TQRootV2.Instance;
        var account = ServerJson.Read<ResponseLogin.Body>(Account);
        // The account's JSON has an empty shop, so the offers go in before Setup gets the body.
        account.shopProducts = StallStart.Offers();
        root.player.Setup(new() { body = account });
        root.player.mainSceneEvent.isFirstMainScene = false;
        root.StartOffline();
    }

    void Load()
    {
        SignIn();
        // Subscribed before LoadScene, so that the end of this very load is heard.
        App.SceneLoaded += Choose;
        App.SceneMakers.Remove(NightEnd.Scene); // it stands in for the lobby
        App.LoadScene(NightEnd.Scene);
    }

    void Choose(Scene scene)
    {
        // Heard once only: a later scene must not run Turn again.
        App.SceneLoaded -= Choose;
        Run(Turn());
    }

    Steps Turn()
    {
        yield return Wait.Seconds(0.1f);
        // HOME needs no choice, and without a lobby there is nothing to choose in; either way the
        // object goes.
        if (App.Only<UILayerMain>() is { } home && tab != UIMainMenuButton.ButtonId.HOME)
        {
            home.SelectMenu(tab);
            home.OnBottomToggle(tab);
        }
        Object.Destroy();
    }
}
