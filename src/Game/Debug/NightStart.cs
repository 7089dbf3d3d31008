/*
 * Registers scenes that start a battle directly, and prepares what the battle needs before it
 * loads. Offer stores a maker for each name; the component it makes carries the number and kind
 * into Load. Started makes sure the data tables exist and passes Load to them, because Load looks
 * up nights, tutorials and constants there. Load then sets the account and the player before it
 * asks the loader for a battle.
 */
using Morvale.TQ;

namespace Morvale.Debugging;

/// Opens a battle without the lobby: Night-1 and so on, and Call-1 to Call-3.
public sealed class NightStart : Component
{
    /// Names are given before the tables are read, so there are more of them than nights.
    const int Nights = 40, Calls = 3;

    /// The night after the one that opens challenges.
    static int FirstCall => TQRootV2.Instance.constManager.GetInt("CHALLENGE_ACCESSIBLE_CAMPAIGN_ID", 0) + 1;

    public int number;
    public bool isCall;

    public static void Offer(App app)
    {
        for (int i = 1; i <= Nights; i++) Offer(app, $"Night-{i}", i, isCall: false);
        for (int i = 1; i <= Calls; i++) Offer(app, $"Call-{i}", i, isCall: true);
        // Battles end by loading this scene, so NightEnd is offered along with them and takes over
        // from there.
        app.SceneMakers[NightEnd.Scene] = static () => new SceneObject(NightEnd.Scene).Add<NightEnd>();
    }

    protected override void Started()
    {
        var tables = App.Only<TQGameDataManager_Local>();
        if (tables == null)
        {
            // The tables outlive this scene, so the next night finds them and does not add a
            // second set.
            var books = new SceneObject("books");
            books.KeepAcrossScenes();
            tables = books.Add<TQGameDataManager_Local>();
        }
        tables.LoadData(Load);
    }

    void Load()
    {
        var loader = CampaignLoadManager.Instance!;
        // A call's number counts challenges, not nights, so the player's progress is taken from
        // the first night on which calls are open.
        int reached = isCall ? FirstCall : number;
        // The deck follows from the night: for night 3, two of the opening nights are beaten,
        // which gives 1 + 2 = 3 cards.
        var patient = new NightPatient(reached);
        IBattleAccount.Current = patient;
        var player = TQRootV2.Instance.player;
        // Night 3 is opened as by somebody who has won up to night 2.
        player.currentCampaign.Update(new() { maxCampaignId = reached - 1 });
        player.tutorials.Set(player, TutorialDataManager.Instance.GetAllObjects().ConvertAll(static row => new TQPlayerTutorialEntity(row)));
        if (isCall)
        {
            loader.LoadMissionCampaign(number, 1, _ => App.LoadScene(TQMissionCampaignScene.SCENE_NAME));
            return;
        }
        var night = CampaignDataManager.Instance.FindObject(number);
        loader.SupplyBoxADCount = 0; // no server is there to fill them
        loader.playerData = [new() { owner = new(), characterId = 1000, level = patient.Level }];
        // The player is already in the list, so the first ally gets index 1 and the indices stay
        // without gaps.
        foreach (int ally in night.allyCharacterIds) loader.playerData.Add(new() { index = loader.playerData.Count, owner = new() { isBot = true }, characterId = ally, level = night.allyCharacterLevel });
        loader.LoadCampaign(number, _ => App.LoadScene("TQCampaignScene"));
    }

    static void Offer(App app, string name, int number, bool isCall) =>
        app.SceneMakers[name] = () => new SceneObject(name).Add<NightStart>(start => (start.number, start.isCall) = (number, isCall));
}
