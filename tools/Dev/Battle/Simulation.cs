using Engine;
using Engine.Desktop;

namespace Dev;

/// What one battle came to. Of a challenge, also the round in which it ended.
sealed record Outcome(int Stage, int Seed, string Player, bool Victory, bool ByTime, double Seconds, int Kills, string Checksum, object? Record, int Round = 0);

/// Fights whole battles of the real tables without a window, one after the other in one application.
sealed class Simulation : IDisposable
{
    const double Frame = 1 / 30.0;

    /// After so many frames a fixed step ends together with a frame.
    const int FramesInStep = 3;

    /// Beyond its longest playing time a battle hangs.
    const double Patience = 120;

    /// No challenge takes that long.
    const double LongestCall = 1800;

    readonly App app;
    readonly Screen screen;
    readonly List<string> errors = [];
    bool ready;

    public Simulation(TQLanguageType language = TQLanguageType.EN)
    {
        app = new(new Host { Content = Folders.Content }) { Logged = (level, text) => { if (level == LogLevel.Error) errors.Add(text); } };
        app.SceneMakers["TQMainScene"] = () => { };
        Prefabs.Know(typeof(Morvale.Debugging.GalleryWard).Assembly);
        Morvale.Debugging.QuickStart.Run(app, language);
        // Where a battle goes when it is over.
        app.SceneMakers["TQMainScene"] = static () => { };
        var hub = new SceneObject("simulation");
        hub.KeepAcrossScenes();
        screen = hub.Add<Screen>();
        hub.Add<Start>();
        hub.Add<TQGameDataManager_Local>().LoadData(() => ready = true);
        for (int i = 0; i < 10_000 && !ready; i++) app.Frame(Frame);
        if (!ready) throw new InvalidOperationException("The tables were not filled: " + string.Join('\n', errors));
    }

    /// For whoever looks into its tables and battles.
    public App App => app;

    /// The cards that the player brings along.
    public IReadOnlyList<SkillCardLevelData> Deck { get; set; } = [];

    /// Who plays, at which level, and what the lab added for him.
    public (int Id, int Level) Patient { get; set; } = (1000, 1);
    public (float Health, float Attack, float Speed) Lab { get; set; }

    /// Of challenges.
    public int Level { get; set; } = 1;

    /// What went wrong inside the battles so far.
    public IReadOnlyList<string> Errors => errors;

    /// The table's last row only announces what comes next.
    public int LastNight
    {
        get
        {
            using var turn = app.Use();
            return CampaignDataManager.Instance.GetMaxCampaignId() - 1;
        }
    }

    /// Every card at that level.
    public List<SkillCardLevelData> Cards(int level)
    {
        using var turn = app.Use();
        return [.. SkillCardLevelDataManager.Instance.GetAllObjects().Values.Where(levels => levels.ContainsKey(level)).Select(levels => levels[level])];
    }

    /// These cards at these levels.
    public List<SkillCardLevelData> Cards(IEnumerable<(int Id, int Level)> wanted)
    {
        using var turn = app.Use();
        return [.. wanted.Select(static card => SkillCardLevelDataManager.Instance.GetAllObjects()[card.Id][card.Level])];
    }

    /// The card that brings a tower, or less than 1.
    public int CardOf(int tower)
    {
        using var turn = app.Use();
        return TowerDataManager.Instance.FindObject(tower).linkedSkillCardId;
    }

    public Outcome Fight(int stage, int seed, string player, Action<Battle>? watch = null, bool isCall = false, Plan? plan = null)
    {
        using var turn = app.Use();
        var battle = Begin(stage, seed, isCall, plan ?? Plan.Of(player));
        double limit = isCall ? LongestCall : battle.CampaignData.GetPlayTimeSec() + Patience;
        while (!(battle.IsEndGame && IBattleAccount.Current.battleResultParam != null) && app.Clock.Now - screen.Began < limit)
        {
            app.Frame(Frame);
            watch?.Invoke(battle);
        }
        var outcome = Read(battle, stage, seed, player);
        End(battle);
        return outcome;
    }

    /// A night until it gets dark.
    public void Prepare(int stage, int seed, Plan plan, Action<Battle> watch)
    {
        using var turn = app.Use();
        var battle = Begin(stage, seed, isCall: false, plan);
        while (battle.GetFloatPassedTime() < 0)
        {
            app.Frame(Frame);
            watch(battle);
        }
        End(battle);
    }

    /// A night of the first ward to which no monster comes by itself, so that single things can be looked at. Whoever opened it ends it.
    public Battle OpenQuiet(int character, int characterLevel)
    {
        using var turn = app.Use();
        (app.Only<Start>()!.CampaignSeed, IBattleAccount.Current) = (1, new Account(Deck, default));
        var night = CampaignDataManager.Instance.FindObject(1);
        var handler = App.Current.Assets.Load<SceneObject>($"Prefabs/Campaign/{night.mapFileName}")!.Clone().Get<BattleHandler>();
        handler.SetCampaignBasicData(new CampaignData { id = night.id, mapFileName = night.mapFileName, objectMapId = night.objectMapId, playTimeSec = 1_000_000 });
        handler.SetMainPlayerInfo(character, characterLevel);
        handler.SetData();
        return handler.linkedBattle;
    }

    public void Run(double seconds)
    {
        using var turn = app.Use();
        for (int frames = (int)Math.Round(seconds / Frame); frames > 0; frames--) app.Frame(Frame);
    }

    public void End(Battle battle)
    {
        using var turn = app.Use();
        battle.Dispose();
        battle.Object.Destroy();
        app.Frame(Frame);
    }

    public void Dispose() => app.Dispose();

    Battle Begin(int stage, int seed, bool isCall, Plan plan)
    {
        app.Only<Start>()!.CampaignSeed = seed;
        app.Only<Start>()!.CampaignNumber = stage;
        IBattleAccount.Current = new Account(Deck, Lab);
        // Every battle begins in step with the fixed steps, or the same seed would give different nights.
        while (app.Clock.Frames % FramesInStep != 0) app.Frame(Frame);
        var battle = isCall ? LayCall(stage) : Lay(CampaignDataManager.Instance.FindObject(stage));
        // A stage that is redrawn in another style takes some frames.
        while (battle.CampaignData == null) app.Frame(Frame);
        screen.Begin(battle, plan, seed);
        return battle;
    }

    /// The same stage that players see, without anybody who draws it. One in another style takes some frames.
    Battle Lay(CampaignData night)
    {
        var handler = App.Current.Assets.Load<SceneObject>($"Prefabs/Campaign/{night.mapFileName}")!.Clone().Get<BattleHandler>();
        handler.Initialization(night.id, Patient.Id, Patient.Level, night.allyCharacterIds);
        while (!handler.isInit) app.Frame(Frame);
        return handler.linkedBattle;
    }

    /// After each round one of its rewards is drawn.
    Battle LayCall(int call)
    {
        var row = ChallengeDataManager.Instance.FindObject(call, Level)!;
        var handler = App.Current.Assets.Load<SceneObject>($"Prefabs/Campaign/{row.mapFileName}")!.Clone().Get<MissionBattleHandler>();
        handler.Initialization(call, Level, Patient.Id, Patient.Level, null);
        var missions = ((MissionBattle)handler.linkedBattle).battleMissionSystem;
        var chance = new Random(IBattleStart.Instance!.CampaignSeed);
        missions.onComplete = done => missions.RewardClaim(done, chance.Next(done.rewardData.Count));
        return handler.linkedBattle;
    }

    Outcome Read(Battle battle, int stage, int seed, string player)
    {
        if (IBattleAccount.Current.battleResultParam is PopupBattleResultParamMission call)
            return new(stage, seed, player, call.campaignResult == CampaignResult.Victory, false, battle.GetFloatPassedTime(), call.campaignRecord?.bossKillCount ?? 0,
                battle.Record.Checksum.ToString("x16"), call.campaignRecord, call.clearedWaveId + 1);
        var result = IBattleAccount.Current.battleResultParam as PopupBattleResultParamCampaign;
        bool victory = result?.campaignResult == CampaignResult.Victory;
        return new(stage, seed, player, victory, victory && battle.GetReaminTime() == 0, battle.GetFloatPassedTime(),
            result?.campaignRecord?.bossKillCount ?? 0, battle.Record.Checksum.ToString("x16"), result?.campaignRecord);
    }

    sealed class Account(IReadOnlyList<SkillCardLevelData> deck, (float Health, float Attack, float Speed) lab) : IBattleAccount
    {
        public string nickname => "";
        public int EmblemId => -1;
        public IEnumerable<SkillCardLevelData> DeckCards => deck;
        public float GetPassiveStat(BuffType type) => type switch { BuffType.HP => lab.Health, BuffType.ATK => lab.Attack, BuffType.ATKSPD => lab.Speed, _ => 0 };
        public PopupBattleResultParam? battleResultParam { get; set; }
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
