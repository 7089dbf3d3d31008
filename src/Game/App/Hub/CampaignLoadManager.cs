namespace Morvale.TQ;

/// Prepares a battle's stage while the lobby is still shown, and carries it and what the battle starts with into the battle's
/// scene. It lives on an object that survives scene loads.
public sealed class CampaignLoadManager : Component, IBattleStart
{
    const string StagePath = "Prefabs/Campaign/{0}";

    /// Seconds after which the loading cover gives up.
    const float LongestLoad = 5;

    Step? loading;
    BaseBattleHandler? preLoadedObject;

    /// Found, never made.
    public static CampaignLoadManager? Instance => App.Current.Only<CampaignLoadManager>();

    /// The night's or the challenge's row; -1 after a battle.
    public int CampaignNumber { get; set; }

    /// Of a challenge.
    public int CampaignLevel { get; set; }

    /// Everything that happens by chance in the battle follows from it.
    public int CampaignSeed { get; set; } = 1;

    /// By which the server knows the battle.
    public string CampaignToken { get; set; } = "";

    /// How often the supply box may still be had for an ad.
    public int SupplyBoxADCount { get; set; } = 5;

    /// The party, in the order of its seats.
    public List<UIPlayerCharacterData> playerData { get; set; } = [];

    public void LoadCampaign(int campaignNo, Action<SceneObject>? onComplete)
    {
        Clear();
        CampaignNumber = campaignNo;
        loading = Run(LoadCampaignProcess(onComplete));
    }

    public void LoadMissionCampaign(int campaignNo, int campaignLv, Action<SceneObject>? onComplete)
    {
        Clear();
        (CampaignNumber, CampaignLevel) = (campaignNo, campaignLv);
        loading = Run(LoadMissionProcess(onComplete));
    }

    /// The stage, or none while there is none.
    public SceneObject? GetPreLoadObject() => preLoadedObject.Exists ? preLoadedObject!.Object : null;

    /// The battle is over.
    public void Dispose()
    {
        loading?.Stop();
        if (preLoadedObject.Exists) preLoadedObject!.Dispose(null);
        preLoadedObject = null;
        CampaignNumber = -1;
    }

    void Clear()
    {
        loading?.Stop();
        GetPreLoadObject()?.Destroy();
        preLoadedObject = null;
    }

    Steps LoadCampaignProcess(Action<SceneObject>? onComplete)
    {
        string name = CampaignDataManager.Instance.FindObject(CampaignNumber).mapFileName;
        Keep(App.Assets.Load<SceneObject>(string.Format(StagePath, name)), name, onComplete);
        yield break;
    }

    Steps LoadMissionProcess(Action<SceneObject>? onComplete)
    {
        string name = ChallengeDataManager.Instance.FindObject(CampaignNumber, CampaignLevel).mapFileName;
        var load = App.Assets.LoadLater<SceneObject>(string.Format(StagePath, name));
        var cover = TQLoadingLayer.Instance;
        cover.Show(TQLoadingLayer.ClipType.NETWORKING, 0, LongestLoad);
        try { yield return Wait.For(load); }
        finally { cover.Hide(TQLoadingLayer.ClipType.NETWORKING, force: false); } // also when another load takes over
        Keep(load.Result as SceneObject, name, onComplete);
    }

    /// All of it has been created when this returns. It starts when its scene switches it on.
    void Keep(SceneObject? template, string name, Action<SceneObject>? onComplete)
    {
        if (template?.Own<BaseBattleHandler>() == null)
        {
            Log.Error($"There is no stage '{name}'.");
            return;
        }
        var stage = template.Clone(Object);
        preLoadedObject = stage.Get<BaseBattleHandler>();
        stage.Active = false;
        onComplete?.Invoke(stage);
    }
}
