namespace Game.Tests;

/// Stages whose battles only write down how they were started.
static class Stages
{
    static readonly PerApp<List<string>> happened = new(() => []);

    public static List<string> Happened => happened.Value;

    /// In place of the content's files. Each has the name of a map.
    public static void Offer(App app, params string[] maps)
    {
        var files = new SceneObject("files");
        files.KeepAcrossScenes();
        foreach (string map in maps)
        {
            var stage = new SceneObject(map, files);
            var battle = stage.Add<QuietBattle>();
            if (map.StartsWith("challenge")) stage.Add<QuietChallenge>(handler => handler.linkedBattle = battle);
            else stage.Add<QuietNight>(handler => handler.linkedBattle = battle);
        }
        Happened.Clear();
        app.Assets.Teach(path => files.Child(path.Split('/')[^1]));
    }

    sealed class QuietBattle : Battle
    {
        protected override void Created() => Tell("created");
        protected override void Started() => Tell("started");
        public void Stand(CampaignBasicData row) => CampaignData = row;

        void Tell(string what)
        {
            if (Object.Parent!.Name != "files") Happened.Add(what);
        }
    }

    sealed class QuietNight : BattleHandler
    {
        public override void SetData()
        {
            ((QuietBattle)linkedBattle).Stand(CampaignBasicData);
            Happened.Add($"{mainPlayerUnitTemplateId} at {mainPlayerUnitLevel} with {string.Join(" ", aiUnitTemplateIds!)}");
            Run(Finish());
        }

        public override void Dispose(Action? onComplete) => Happened.Add("disposed");

        /// As one that is drawn in another style.
        Steps Finish()
        {
            yield return Wait.Seconds(0.1f);
            isInit = true;
        }
    }

    sealed class QuietChallenge : MissionBattleHandler
    {
        public override void SetData()
        {
            ((QuietBattle)linkedBattle).Stand(CampaignBasicData);
            Happened.Add($"{mainPlayerUnitTemplateId} at {mainPlayerUnitLevel} alone");
            isInit = true;
        }

        public override void Dispose(Action? onComplete) => Happened.Add("disposed");
    }
}
