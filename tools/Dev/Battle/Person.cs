using System.Numerics;
using Engine;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;
using ZP.Game.Common;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

namespace Dev;

/// What somebody does with a night.
enum Mood { Plays, Sleeps, Leaves }

/// Plays nights with mouse and keys alone: walks, taps tiles, and presses what the menus show. Whatever covers a button takes
/// its click, as with a player. It stays the same person from night to night.
class Person : Component, IHands
{
    /// In frames: how long a button is held, how long the eye takes to find the next one, and how long menus may take to open.
    const int Held = 2, Glance = 4, Patience = 15;

    /// Frames in which nothing is touched, once a night.
    protected const int Rest = 30;

    /// Part of a way's length from which on a key for its side is held.
    const float Aslant = 0.38f;

    static readonly Key[] ways = [Key.D, Key.A, Key.W, Key.S];

    readonly bool[] held = new bool[ways.Length];
    Plan plan = null!;
    Battle? battle;
    Steps? order;

    public Mood Mood { get; set; }

    /// Of his whims.
    public int Seed { get; set; } = 1;

    /// The battle that is played, or was played last.
    public Battle? Battle => battle;

    /// What was done by hand so far.
    public int Built { get; private set; }
    public int Upgraded { get; private set; }
    public int Sold { get; private set; }
    public int Resumed { get; private set; }

    static MainProcessUI Menus => BattleUIManager.Instance!.MainProcessUI;

    /// Takes its place at an application.
    public static T Come<T>() where T : Person, new()
    {
        var one = new SceneObject("person");
        one.KeepAcrossScenes();
        return one.Add<T>();
    }

    protected override void Started() => Run(Live());

    protected virtual void Move(Vector2 pixel) => App.Pointer.HostMoved(pixel.X, Height - pixel.Y);
    protected virtual void Press() => App.Pointer.HostPressed();
    protected virtual void Release() => App.Pointer.HostReleased();

    protected virtual void Hold(Key key, bool down)
    {
        if (down) App.Keys.HostDown(key); else App.Keys.HostUp(key);
    }

    /// Once for each frame of the rest.
    protected virtual void Idle(int frame) { }

    /// How he plays the next night.
    protected virtual Plan Choose() => Plan.Of(Mood == Mood.Plays ? "good" : "idle");

    /// Before he looks for a bed.
    protected virtual Steps? Arrive() => null;

    /// What has just opened, before he touches it.
    protected virtual Steps? Read(object what) => null;

    /// He also sells and pauses once a night.
    protected virtual bool IsThorough => true;

    float Height => App.Host.Graphics?.Height ?? Fitting.Standard.Y;

    bool IHands.Upgrade(TowerObject tower)
    {
        order = Upgrade(tower);
        return true;
    }

    bool IHands.Build(int towerId, GameMapNode place)
    {
        order = Build(towerId, place);
        return true;
    }

    bool IHands.Use(InGameSkill skill)
    {
        if (Menus.skillButtonList.Find(button => button.Skill == skill) is not { Object.ActiveInTree: true } button) return false;
        order = Click(button.Object);
        return true;
    }

    Steps Live()
    {
        while (true)
        {
            while (BaseBattleHandler.Instance is not { isInit: true } || BaseBattleHandler.Instance.Battle == battle) yield return Wait.Frame;
            battle = BaseBattleHandler.Instance.Battle;
            while (battle.Record.Frames == 0) yield return Wait.Frame;
            (plan = Choose()).Begin(battle, Seed);
            plan.Hands = this;
            yield return Wait.For(Play(battle));
            Walk(default);
        }
    }

    Steps Play(Battle battle)
    {
        if (Arrive() is { } arrival) yield return Wait.For(arrival);
        while (IsOn(battle) && !Menus.Object.ActiveInTree)
        {
            var unasked = Unasked();
            Walk(unasked == null ? plan.Steer() : default);
            yield return unasked == null ? Wait.Frame : Wait.For(Answer(unasked));
        }
        Walk(default);
        if (Mood == Mood.Leaves) yield return Wait.For(Leave());
        double began = App.Clock.Now;
        while (IsOn(battle))
        {
            order = null;
            if (Unasked() is { } button)
            {
                yield return Wait.For(Answer(button));
                continue;
            }
            if (battle is MissionBattle call && Answer(call) is { } answer)
            {
                yield return Wait.For(answer);
                continue;
            }
            plan.Act(Math.Round(App.Clock.Now - began, 4)); // or the application's age would move the orders by a frame
            if (order != null) yield return Wait.For(order);
            else if (IsThorough && Sold == 0 && Built > 2) yield return Wait.For(TryTheRest(battle));
            yield return Wait.Frame;
        }
    }

    /// What closes something that opened by itself, or by a slip of the hand: a guide, the offer of a parcel, the pause.
    static Button? Unasked() => PopupManager.Instance.popupItems is not [.., var top] ? null : top switch
    {
        PopupBatlePlayerGuide or PopupBattlePause => top.Object.All<Button>()[^1],
        PopupBattleAdViewConfirm => top.Object.All<Button>()[0],
        _ => null
    };

    Steps Answer(Button unasked)
    {
        if (Read(unasked) is { } reading) yield return Wait.For(reading);
        yield return Wait.For(Click(unasked.Object));
    }

    /// What a challenge asks for, between the rounds and at its cash desk.
    Steps? Answer(MissionBattle call)
    {
        if (App.Only<PopupSelectMissionReward>() is { } choice) return choice.isIntro ? Look() : Click(choice.Object.All<UISelectMissionRewardItem>()[^1].button.Object);
        if (call.battleMissionSystem.NowMission is not { data.missionType: ChallengeMissionType.RESOURCE } task) return null;
        return task.IsCompleted() ? Pay() : plan.Save(task) ? order ?? Look() : null;
    }

    Steps Pay()
    {
        yield return Wait.For(Click(BattleUIManager.Instance!.EtcUI.MissionUI.ready.Object));
        if (Menus.GetActiveUI() == MainProcessUIType.Generator) yield return Wait.For(Click(Menus.Object.Find<GeneratorUI>()!.btnComplete));
    }

    static Steps Look()
    {
        yield return Wait.Frame;
    }

    static bool IsOn(Battle battle) => battle is { IsGone: false, battleProcess: BattleProcess.ReadyProcess or BattleProcess.MainProcess or BattleProcess.Pause };

    /// The last turret is sold, and the night stands still for a moment.
    Steps TryTheRest(Battle battle)
    {
        var last = battle.MainPlayer!.towerManager.battleObjects.Values.Last(tower => tower.towerTemplate.towerType == TOWER_CATEGORY.ATTACK);
        yield return Wait.For(Tap(last.Location));
        var sale = Menus.Object.All<SellTowerListItem>();
        if (sale.Count > 0)
        {
            yield return Wait.For(Click(sale[0].btnSell.Object));
            Sold++;
        }
        yield return Wait.For(Pause(battle));
        for (int i = 0; i < Rest; i++)
        {
            Idle(i);
            yield return Wait.Frame;
        }
    }

    Steps Pause(Battle battle)
    {
        yield return Wait.For(Type(Key.Escape));
        if (battle.battleProcess != BattleProcess.Pause) yield break;
        yield return Wait.For(Click(App.Only<PopupBattlePause>()!.Object.All<Button>()[^1].Object));
        if (battle.battleProcess != BattleProcess.Pause) Resumed++;
    }

    /// As both buttons say: to the door, and yes.
    Steps Leave()
    {
        yield return Wait.Seconds(5);
        yield return Wait.For(Type(Key.Escape));
        yield return Wait.For(Click(App.Only<PopupBattlePause>()!.Object.All<Button>()[0].Object));
        yield return Wait.For(Click(App.Only<PopupConfirm>()!.btnConfirm.Object));
    }

    /// After a night, to the next one.
    public Steps GoOn()
    {
        yield return Wait.Seconds(2);
        yield return Wait.For(Click(App.Only<PopupNightOver>()!.btnNext));
    }

    Steps Upgrade(TowerObject tower)
    {
        int id = tower.templateID;
        yield return Wait.For(Tap(tower.Location));
        if (Menus.GetActiveUI() == MainProcessUIType.Upgrade && Read(tower.towerTemplate.towerType) is { } reading) yield return Wait.For(reading);
        // It closes by itself when what it stands for breaks.
        if (Menus.GetActiveUI() != MainProcessUIType.Upgrade) { yield return Wait.For(Close()); yield break; }
        yield return Wait.For(Click(Menus.Object.Find<UpgradeUI>()!.nextTowerItem.btnUpgrade.Object));
        if (tower.templateID != id) Upgraded++;
        yield return Wait.For(Close());
    }

    Steps Build(int towerId, GameMapNode place)
    {
        yield return Wait.For(Tap(place.coordinate));
        if (Menus.GetActiveUI() == MainProcessUIType.Build && Read(MainProcessUIType.Build) is { } reading) yield return Wait.For(reading);
        if (Menus.GetActiveUI() == MainProcessUIType.Build)
            foreach (var tab in Menus.Object.Find<BuildUI>()!.categoryButtons)
            {
                var row = Menus.Object.All<BuildUITowerItem>().Find(row => row.data?.id == towerId);
                if (row == null)
                {
                    yield return Wait.For(Click(tab.Object));
                    continue;
                }
                yield return Wait.For(Click(row.btnBuild.Object));
                if (place.HasTileOwner) Built++;
                break;
            }
        yield return Wait.For(Close());
    }

    /// An order may have been refused: its menu is still open then.
    Steps Close()
    {
        if (Menus.GetActiveUI() != MainProcessUIType.None) yield return Wait.For(Type(Key.Escape));
    }

    Steps Tap(MapNodeCoordinate tile)
    {
        var world = battle!.WorldOf(tile);
        yield return Wait.For(Click(TQCameraManager.Instance.BattleCamera!.ToScreen(new(world.X, world.Y))));
        for (int i = 0; i < Patience && Menus.GetActiveUI() == MainProcessUIType.None; i++) yield return Wait.Frame;
    }

    protected Steps Click(SceneObject one)
    {
        for (int i = 0; i < Glance; i++) yield return Wait.Frame;
        if (Canvas.PlaceOf(one) is { } place) yield return Wait.For(Click(Vector2.Transform(one.Box!.Corner + one.Box.Size / 2, place)));
    }

    Steps Click(Vector2 pixel)
    {
        Move(pixel);
        yield return Wait.Frame;
        Press();
        for (int i = 0; i < Held; i++) yield return Wait.Frame;
        Release();
        for (int i = 0; i < Glance; i++) yield return Wait.Frame;
    }

    Steps Type(Key key)
    {
        Hold(key, true);
        for (int i = 0; i < Held; i++) yield return Wait.Frame;
        Hold(key, false);
        for (int i = 0; i < Glance; i++) yield return Wait.Frame;
    }

    /// In one of eight directions.
    void Walk(Vector2 way)
    {
        ReadOnlySpan<bool> wanted = [way.X > Aslant, way.X < -Aslant, way.Y > Aslant, way.Y < -Aslant];
        for (int i = 0; i < ways.Length; i++)
        {
            if (held[i] == wanted[i]) continue;
            Hold(ways[i], held[i] = wanted[i]);
        }
    }
}
