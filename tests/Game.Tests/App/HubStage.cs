using Morvale.TQ;
using ZP.Game.Common;

namespace Game.Tests;

/// The game after its first scene: everything that lives for the whole run is there.
sealed class HubStage : IDisposable
{
    public Screen Screen { get; }
    public App App => Screen.App;

    /// With a folder for the player's files, where they matter.
    public HubStage(string data = "")
    {
        Screen = new(data);
        string[] sounds = [.. SoundStage.Names<BGMType>(), .. SoundStage.Names<AmbientType>(), .. SoundStage.Names<UIEffectType>(), .. SoundStage.Names<InGameSFX>()];
        foreach (string name in sounds) App.Sounds.Add(new(name, BusKind.Effects, Sounds.Rate));
        App.SceneMakers["Start"] = () => App.Prefabs.Load("app-start").Clone();
        App.LoadScene("Start");
        App.Frame(1 / 60.0);
    }

    /// Another scene, made of the given component.
    public T Open<T>(Action<T>? setUp = null) where T : Component, new()
    {
        T? made = null;
        App.SceneMakers["next"] = () => made = new SceneObject("scene").Add(setUp);
        App.LoadScene("next");
        App.Frame(1 / 60.0);
        return made!;
    }

    public void Dispose() => Screen.Dispose();

    /// Rows of the game's tables; all that is not given is neutral.
    public void FillStages(params (int Id, CampaignBasicData.Mode Mode, string Map)[] rows)
    {
        Finish(CampaignDataManager.Instance.Initialization([.. rows.Select(row => new TQ.DataAsset.RawData.CampaignJsonData
        {
            id = row.Id, mode = (int)row.Mode, mapStyle = nameof(ZP.Game.Battle.Logic.MapStyle.STYLE_100), mapFileName = row.Map, enemyBuffIds = "N/A", enemyIds = "N/A"
        })]));
        Finish(ChallengeDataManager.Instance.Initialization([.. rows.Select(row => new TQ.DataAsset.RawData.ChallengeJsonData
        {
            id = row.Id, level = 2, battleCategory = nameof(BattleMissionCategory.KILL), mapFileName = row.Map, enemyBuffIds = "N/A"
        })]));
    }

    static void Finish(Steps steps)
    {
        while (steps.MoveNext()) { }
    }
}
