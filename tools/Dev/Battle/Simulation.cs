using Engine;
using Engine.Desktop;
using ZP.Game.Battle.Logic;

namespace Dev;

/// What one battle came to.
sealed record Outcome(int Stage, int Seed, string Player, bool Victory, bool ByTime, double Seconds, int Kills, string Checksum, object? Record);

/// Fights whole battles of the real tables without a window, one after the other in one application.
sealed class Simulation : IDisposable
{
    const double Frame = 1 / 30.0;

    /// Beyond its longest playing time a battle hangs.
    const double Patience = 120;

    readonly App app;
    readonly Screen screen;
    readonly List<string> errors = [];
    bool ready;

    public Simulation()
    {
        app = new(new Host { Content = Folders.Content }) { Logged = (level, text) => { if (level == LogLevel.Error) errors.Add(text); } };
        app.SceneMakers["TQMainScene"] = () => { };
        Prefabs.Know(typeof(Morvale.Debugging.GalleryWard).Assembly);
        Morvale.Debugging.QuickStart.Run(app, TQLanguageType.EN);
        var hub = new SceneObject("simulation");
        hub.KeepAcrossScenes();
        screen = hub.Add<Screen>();
        hub.Add<Start>();
        hub.Add<TQGameDataManager_Local>().LoadData(() => ready = true);
        for (int i = 0; i < 10_000 && !ready; i++) app.Frame(Frame);
        if (!ready) throw new InvalidOperationException("The tables were not filled: " + string.Join('\n', errors));
    }

    /// What went wrong inside the battles so far.
    public IReadOnlyList<string> Errors => errors;

    public Outcome Fight(int stage, int seed, string player, Action<Battle>? watch = null)
    {
        using var turn = app.Use();
        var night = CampaignDataManager.Instance.FindObject(stage);
        app.Only<Start>()!.CampaignSeed = seed;
        app.Only<Start>()!.CampaignNumber = stage;
        IBattleAccount.Current.battleResultParam = null;
        var battle = Lay(night);
        screen.Begin(battle, Plan.Of(player), seed);
        double limit = night.playTimeSec + Patience;
        while (!(battle.IsEndGame && IBattleAccount.Current.battleResultParam != null) && app.Clock.Now - screen.Began < limit)
        {
            app.Frame(Frame);
            watch?.Invoke(battle);
        }
        var outcome = Read(battle, stage, seed, player);
        battle.Dispose();
        battle.Object.Destroy();
        app.Frame(Frame);
        return outcome;
    }

    public void Dispose() => app.Dispose();

    static Battle Lay(CampaignData night)
    {
        var stage = new SceneObject("stage");
        var map = MapText.Read(App.Current.Assets.Load<string>("maps/" + night.mapFileName)!, (line, what) => throw new InvalidDataException($"{line}: {what}"));
        var exporter = StageMaker.Lay(map, stage);
        var battle = stage.Add<Battle>(battle =>
        {
            battle.tilemap = exporter.tileMap;
            battle.uiTilemap = new SceneObject("marks", stage).Add<TileMap>();
            battle.battleLayerTransform = new("layer", stage);
        });
        battle.SetBattle(night, exporter.GetBoardMapDatas(night.objectMapId), new() { playerId = 1, unitId = 1000, unitLevel = 1 },
            [.. night.allyCharacterIds.Select((unit, i) => new BattlePlayerData { playerId = i + 2, unitId = unit })]);
        return battle;
    }

    Outcome Read(Battle battle, int stage, int seed, string player)
    {
        var result = IBattleAccount.Current.battleResultParam as PopupBattleResultParamCampaign;
        bool victory = result?.campaignResult == CampaignResult.Victory;
        return new(stage, seed, player, victory, victory && battle.GetReaminTime() == 0, battle.GetFloatPassedTime(),
            result?.campaignRecord.bossKillCount ?? 0, battle.Record.Checksum.ToString("x16"), result?.campaignRecord);
    }

    sealed class Start : Component, IBattleStart
    {
        public int CampaignSeed { get; set; }
        public int CampaignNumber { get; set; } = 1;
        public int CampaignLevel => 1;
        public string CampaignToken => "simulated";
        void IBattleStart.Dispose() { }
    }
}
