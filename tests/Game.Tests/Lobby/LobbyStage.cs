using Game.Tests.Server;
using Morvale.TQ;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

namespace Game.Tests.Lobby;

/// A layer of the lobby with the game around it, a server that answers as the test wants, and six nights in two chapters.
public abstract class LobbyStage : IDisposable
{
    internal readonly HubStage hub;
    internal readonly LoopbackServer server = new();

    protected LobbyStage(string data = "")
    {
        hub = new(data);
        CampaignDataManager.Instance.Fill([.. Enumerable.Range(1, 6).Select(Night)]);
        CampaignPartDataManager.Instance.Fill(new() { partId = 1, chapterId = 1, startCampaignId = 1, endCampaignId = 3 },
            new() { partId = 1, chapterId = 2, startCampaignId = 4, endCampaignId = 6 });
        BenchRows.Fill<CharacterDataManager, CharacterJsonData, CharacterData, int>(CharacterDataManager.Instance, [.. Enumerable.Range(1000, 4).Select(static id => new CharacterData { id = id, locName = $"{id}" })]);
        CharacterSkillDataManager.Instance.Fill();
        ShopProductDataManager.Instance.Fill();
        RewardDataManager.Instance.Fill();
        App.SceneMakers["TQCampaignScene"] = static () => _ = new SceneObject("night");
        App.SceneMakers[TQMissionCampaignScene.SCENE_NAME] = static () => _ = new SceneObject("call");
        Player.Set(won: 0);
        Game.Connect(server.Address, 10);
    }

    internal App App => hub.App;
    protected TQServerApiGame Game => TQRootV2.Instance.serverApiManager.game;
    protected Patient Player { get; } = new();
    protected PopupManager Popups => PopupManager.Instance;

    /// What the player was told last, and has not gone yet.
    protected string Said => TQManager.Instance.toastMsgManager.objectTransform.Children is [.., var last] ? last.Find<Text>()!.Value : "";

    public void Dispose()
    {
        hub.Dispose();
        server.Dispose();
    }

    /// On a screen of its own.
    protected T Open<T>(string prefab) where T : Component
    {
        var layer = hub.Screen.Show(prefab).Get<T>();
        App.Frame(1 / 60.0);
        return layer;
    }

    /// Runs frames until the server's answer was heard.
    protected void Until(Func<bool> done) => App.Until(done, seconds: 0.001);

    protected static ResponseGameHeader Header(bool isSuccess = true) =>
        new() { result = isSuccess ? ResponseGameHeader.Result.Success : ResponseGameHeader.Result.Error, errorCode = isSuccess ? "" : "NO" };

    static CampaignJsonData Night(int id) => new()
    {
        id = id, mode = (int)CampaignBasicData.Mode.CAMPAIGN, mapStyle = "STYLE_100", mapFileName = "ward", enemyBuffIds = "N/A", enemyIds = "N/A",
        reqStamina = 5, stageNo = id, allyCount = id == 6 ? 0 : 6, allyCharacterIds = "1001|1002|1003", allyAITypes = "0|0|0", allyCharacterLevel = 2
    };

    protected sealed class Patient
    {
        public void Set(int won, int stamina = 30) => TQRootV2.Instance.player.Setup(new()
        {
            body = new()
            {
                publicId = "ANN", nickname = "Ann", currentCampaign = new() { maxCampaignId = won, selectedCharacterId = 1000 }, stamina = new() { currentStamina = stamina },
                challengeStamina = new() { freeStamina = 2 }, characters = [new() { characterId = 1000, level = 3 }], challenges = [], shopProducts = []
            }
        });
    }
}
