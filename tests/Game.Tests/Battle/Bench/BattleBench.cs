using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// A small battle without a window: two wards over a corridor, a few rows in each table, 30 frames a second.
///   using var bench = new BattleBench();
///   TowerDataManager.Instance.FindObject(BenchRows.Turret).effectValue = 2;   // rows and Night may be changed before the start
///   bench.Night.spawnData.Add(new() { enemyId = BenchRows.Monster, spawnCount = 1 });
///   bench.Start();
///   bench.Run(seconds: 5);
sealed class BattleBench : IDisposable
{
    public const float Frame = 1 / 30f;

    public const string Wards = """
        name  Bench

        #########
        #B..#B..#
        #...#...#
        #...#...#
        #D###D###
        #M,,,,AS#
        #,,,,,,,#
        #########
        """;

    /// Nobody can be anywhere.
    public const string Empty = """
        name  Empty

        #####
        #,,,#
        #####
        """;

    readonly string map;

    readonly List<string> errors = [];

    public App App { get; }
    public Battle Battle { get; private set; } = null!;

    /// Two minutes without monsters and allies.
    public CampaignData Night { get; } = new() { id = 1, playTimeSec = 120, mainBossId = BenchRows.Monster };

    /// Told what the battle says, and steers.
    public BenchUI UI { get; }

    public Dictionary<string, string> Constants { get; } = new()
    {
        ["BATTLE_PREPARATION_TIME"] = "2", ["BATTLE_MAX_ATK_SPEED"] = "5", ["OVER_ATKSPD_FACTOR"] = "0.4", ["BIND_ADDITIONAL_DMG"] = "150",
        ["STICKY_ADDITIONAL_DMG"] = "120", ["GET_ENEMY_POSSESSING_COST_RATE"] = "50", ["HACKED_RECOVER_RATE"] = "50",
        ["MULTIPLAY_ENEMY_ON_FIELD_MAX_COUNT"] = "20", ["CAMPAIGN_START_GOLD"] = "100", ["CAMPAIGN_START_ENERGY"] = "10"
    };

    /// With screens, the game's own interface can be shown.
    public BattleBench(string map = Wards, bool withScreens = false)
    {
        this.map = map;
        App = new(new Host { Content = withScreens ? Screen.Content : "", Network = Server.LoopbackServer.Network }) { Logged = (level, text) => { if (level == LogLevel.Error) errors.Add(text); } };
        UI = new SceneObject("ui").Add<BenchUI>();
        BenchRows.Fill();
        App.Assets.Teach(BenchTemplates.Make);
        App.SceneMakers["TQMainScene"] = () => { };
    }

    /// What the battle logged as errors.
    public IReadOnlyList<string> Errors => errors;

    public int Enemy => Battle.enemyPlayerID;
    public int Neutral => Battle.neutralPlayerID;

    /// Lays out the map and begins to prepare. Allies are characters; the night's row says how they play.
    public void Start<T>(int seed = 1, params int[] allies) where T : Battle, new()
    {
        TQRootV2.Instance.constManager.Setup([.. Constants.Select(constant => new EntityGameConstant { Key = constant.Key, Value = constant.Value })]);
        new SceneObject("start").Add<BenchStart>().CampaignSeed = seed;
        var stage = new SceneObject("stage");
        var exporter = StageMaker.Lay(MapText.Read(map, (line, what) => Assert.Fail($"{line}: {what}")), stage);
        Battle = stage.Add<T>(battle =>
        {
            battle.tilemap = exporter.tileMap;
            battle.uiTilemap = new SceneObject("marks", stage).Add<TileMap>();
            battle.battleLayerTransform = new("layer", stage);
            battle.SetToastEvent(UI.ShowToastMessage);
            battle.Record.Log = [];
        });
        Battle.SetBattle(Night, exporter.GetBoardMapDatas(-1), new() { playerId = 1, unitId = BenchRows.Patient, unitLevel = 1 },
            [.. allies.Select((unit, i) => new BattlePlayerData { playerId = i + 2, unitId = unit })]);
    }

    public void Start(int seed = 1, params int[] allies) => Start<Battle>(seed, allies);

    /// Whatever fails inside the battle fails the test.
    public void Run(double seconds)
    {
        for (int frame = 0; frame < Math.Round(seconds / Frame); frame++)
        {
            App.Frame(1 / 30.0);
            Assert.True(errors.Count == 0, string.Join("\n", errors));
        }
    }

    public void Dispose() => App.Dispose();
}

sealed class BenchUI : Component, IBattleUI
{
    public Vector2 Stick;
    public readonly List<(ToastMessageType Type, string Text)> Toasts = [];

    /// Player ids and rows of those whose portraits tell that they are gone.
    public readonly List<(int Player, int Row)> Dead = [];

    public Vector2 GetJoysticVector() => Stick;
    public Battle? linkedBattle { get; set; }

    public void DrawPortraitStateDead(int playerId, int targetId, int targetTemplateId) => Dead.Add((playerId, targetTemplateId));
    public void ShowToastMessage(ToastMessageType type, string text) => Toasts.Add((type, text));
}

sealed class BenchStart : Component, IBattleStart
{
    public int CampaignSeed { get; set; }
    public int CampaignNumber => 1;
    public int CampaignLevel => 1;
    public string CampaignToken => "token";
    public void Dispose() { }
}
