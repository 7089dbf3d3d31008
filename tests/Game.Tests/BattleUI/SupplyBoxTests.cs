using Game.Tests.Server;
using Morvale.TQ;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace Game.Tests;

/// The parcel that drifts by, and the server that fills it.
public sealed class SupplyBoxTests : IDisposable
{
    const int Poor = 500;

    readonly LoopbackServer server = new();
    readonly MenuStage stage;
    readonly PopupManager popups;
    readonly SupplyBoxData row = new() { id = 1, passedTimeSec = 1000, triggerGold = Poor, appearCoolTime = 5, isFree = true };

    /// What the next parcel holds. None: the server refuses.
    ResponseSupplyAD.Body? gift = new() { supplyType = 2, supplyValue = 7, count = 3 };

    public SupplyBoxTests()
    {
        stage = new(bench =>
        {
            SupplyBoxDataManager.Instance.Initialization([]).MoveNext();
            SupplyBoxDataManager.Instance.RegisterObject(row);
            (bench.Night.supplyBoxId, bench.Night.mode) = (1, CampaignBasicData.Mode.CAMPAIGN);
            new SceneObject("loader").Add<CampaignLoadManager>().SupplyBoxADCount = 2;
        });
        popups = stage.Bench.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        popups.Initialization();
        TQRootV2.Instance.serverApiManager.game.Connect(server.Address, 10);
        server.Answer = asked =>
        {
            var header = new ResponseGameHeader { result = gift == null ? ResponseGameHeader.Result.Error : ResponseGameHeader.Result.Success, errorCode = "NO", serverTimestamp = 1 };
            return server.Send(asked.Path, new ResponseSupplyAD { header = header, body = gift ?? new() });
        };
        stage.Root.StartSupplyBox();
    }

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
    }

    SupplyBoxUI Box => stage.Root.SupplyBoxUI!;
    SceneObject Parcel => Box.supplyBoxObject;

    void Come()
    {
        stage.Side.UpdateGold(Poor - 100 - stage.Side.playerGold);
        stage.Run();
        Assert.True(Parcel.Active);
    }

    void Wait(double seconds)
    {
        for (double at = 0; at < seconds; at += BattleBench.Frame) stage.Bench.App.Frame(BattleBench.Frame);
    }

    void Until(Func<bool> done) => stage.Bench.App.Until(done);

    /// Touches the parcel and says yes.
    void Open()
    {
        stage.Bench.App.Pointer.Click(Parcel);
        Wait(0.5);
        Assert.IsType<PopupBattleAdViewConfirm>(Assert.Single(popups.popupItems)).OnConfirm();
    }

    /// It drifted to where he pressed to close the menu.
    [Fact]
    public void APressBesideAMenuClosesItFirst()
    {
        Come();
        var menu = stage.Open<BuildUI>();
        Box.TouchedBox();
        Wait(0.5);
        Assert.Equal((false, 0), (menu.IsShowed, popups.popupItems.Count));
        Open();
    }

    [Fact]
    public void OneComesAsSoonAsThePlayerIsPoorAndLeavesByItself()
    {
        Wait(1);
        Assert.False(Parcel.Active);
        Come();
        var area = Box.uiTransform.Box!.Size / 2;
        for (int second = 0; second < 29; second++)
        {
            Wait(1);
            Assert.True(Parcel.Active && MathF.Abs(Parcel.Position.X) <= area.X && MathF.Abs(Parcel.Position.Y) <= area.Y);
        }
        Wait(2);
        Assert.False(Parcel.Active);
        stage.Side.UpdateGold(-stage.Side.playerGold);
        Wait(3);
        Assert.False(Parcel.Active);
        Wait(2);
        Assert.True(Parcel.Active);
        stage.Root.RemoveSupplyBox();
        Wait(10);
        Assert.False(Parcel.Active);
    }

    /// Its tiles are there to be clicked.
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(8)]
    public void ItStaysBesideTheOwnWard(int row)
    {
        var camera = new SceneObject("battle camera").Add<WorldCamera>();
        TQCameraManager.Instance.battleCamera = camera.Object.Add<TQBaseCamera>();
        camera.Object.Position = stage.Battle.WorldOf(new(2, row));
        Come();
        for (int second = 0; second < 25; second++)
        {
            foreach (var tile in stage.Side.OwnedTiles!.Keys)
            {
                var middle = stage.Battle.WorldOf(tile);
                var apart = Vector2.Abs(camera.ToScreen(new(middle.X, middle.Y)) - Vector2.Transform(Vector2.Zero, Canvas.PlaceOf(Parcel)!.Value));
                Assert.True(apart.X > 60 || apart.Y > 60, $"it covers {tile} after {second} s");
            }
            Wait(1);
        }
    }

    /// The night goes on behind the question.
    [Fact]
    public void NobodyLosesHisDoorBehindItsQuestion()
    {
        Come();
        stage.Bench.App.Pointer.Click(Parcel);
        Wait(0.5);
        stage.Door.ReduceHP(0, stage.Door.MaxHP / 10);
        Wait(0.1);
        Assert.Single(popups.popupItems);
        stage.Door.ReduceHP(0, stage.Door.MaxHP / 4);
        Wait(0.1);
        Assert.Equal((0, true), (popups.popupItems.Count, Parcel.Active));
    }

    [Fact]
    public void AFreeOneIsClaimedOnceHoweverOftenItIsTouched()
    {
        Come();
        long energy = stage.Side.playerEnergy;
        server.Holds = true;
        Open();
        stage.Bench.App.Pointer.Click(Parcel);
        Until(() => !server.Requests.IsEmpty);
        Assert.Empty(popups.popupItems);
        server.Holds = false;
        Until(() => popups.popupItems.Count > 0);
        Assert.Equal("campaign/freesupply/cost", Assert.Single(server.Requests).Path);
        Assert.Equal((energy + 7, 3, false), (stage.Side.playerEnergy, stage.Side.campaignRecord.supplyCount, Parcel.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGadgetStandsAtOnceOrIsPaidWhereTheRoomIsFull(bool isFull)
    {
        gift = new() { supplyType = 3, supplyValue = BenchRows.Turret };
        if (isFull)
            foreach (var node in stage.Side.OwnedTiles!.Values.ToArray())
                if (!node.HasTileOwner) stage.Battle.MakeTowerObject(1, BenchRows.Pharmacy, node.coordinate, true);
        Come();
        int towers = stage.Side.towerManager.battleObjects.Count;
        Open();
        Until(() => popups.popupItems.Count > 0);
        Assert.Equal(isFull ? "NOT_ENOUGH_SPACE_GOLD" : "COM71", Assert.IsType<PopupConfirm>(popups.popupItems[0]).txtContent.Value);
        Assert.Equal(towers + (isFull ? 0 : 1), stage.Side.towerManager.battleObjects.Count);
    }

    /// As any other that is built there.
    [Fact]
    public void ATurretFromAParcelStandsInTheNightLightToo()
    {
        BenchRows.Fill<SpecialSkillDataManager, TQ.DataAsset.RawData.SpecialSkillJsonData, SpecialSkillData, int>(SpecialSkillDataManager.Instance,
            [new() { id = 1, trigger = SpecialSkillTrigger.BUILD_AROUND, triggerTarget = SpecialSkillTriggerTarget.BUFF_AROUND, triggerValue = BenchRows.Stronger, targetTowerCategory = TOWER_CATEGORY.ALL, targetTowerId = -1, locNotice = "N/A" }]);
        var light = BenchRows.Tower(101, TOWER_CATEGORY.BUFFER, -1);
        (light.towerPrefabName, light.effectValue) = ("AroundBuffTower", 9);
        TowerDataManager.Instance.RegisterObject(light);
        stage.Side.cardSystem!.AddSpeicalSkill(1);
        stage.Build(101);
        gift = new() { supplyType = 3, supplyValue = BenchRows.Turret };
        Come();
        Open();
        Until(() => popups.popupItems.Count > 0);
        var turret = Assert.Single(stage.Side.towerManager.GetSameCategoryTowers(TOWER_CATEGORY.ATTACK, true));
        Assert.Equal(15, turret.GetStat(BuffType.ATK, stage.Side.towerManager.towerBuffHolder));
    }

    /// Nobody would ever come back from an advertisement that cannot be shown, and the battle would wait for good.
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void WithoutAnAdvertisementTheBattleGoesOn(bool isRefused, bool stays)
    {
        row.isFree = false;
        if (isRefused) gift = null;
        Come();
        Open();
        Assert.Equal(BattleProcess.Pause, stage.Battle.battleProcess);
        Until(() => stage.Battle.battleProcess != BattleProcess.Pause);
        Assert.Equal(("campaign/supply/flag", stays), (Assert.Single(server.Requests).Path, Parcel.Active));
    }

    [Fact]
    public void WhoHasLeftTheBattleSeesNoAdvertisement()
    {
        var ads = new NoAds();
        row.isFree = false;
        Come();
        server.Holds = true;
        Open();
        Until(() => !server.Requests.IsEmpty);
        stage.Battle.SetProcess(BattleProcess.Defeat);
        server.Holds = false;
        Wait(0.5);
        Assert.Equal(0, ads.Wanted);
    }

    [Fact]
    public void AfterTheBattleOnlyTheAccountChanges()
    {
        gift!.effectToPlayer = new() { currency = new() { chip = 44 } };
        Come();
        var side = stage.Side;
        long energy = side.playerEnergy;
        Open();
        stage.Battle.SetProcess(BattleProcess.Defeat);
        Until(() => TQRootV2.Instance.player.Currency.chip == 44);
        Assert.Equal((energy, 0), (side.playerEnergy, popups.popupItems.Count));
    }

    [Fact]
    public void OfGadgetsByChanceTheFirstIsFree()
    {
        BenchRows.Fill<TowerDataManager, TQ.DataAsset.RawData.TowerJsonData, TowerData, int>(TowerDataManager.Instance,
            [.. new[] { BenchRows.Turret, BenchRows.Pharmacy, BenchRows.Producer }.Select(id => TowerDataManager.Instance.FindObject(id))]);
        var offer = popups.OpenPopup<PopupGetRandomTower>();
        offer.Setup(stage.Battle);
        Assert.Equal([false, true, true], offer.towerItemDrawList.Select(one => one.hasAD));
        int towers = stage.Side.towerManager.battleObjects.Count;
        offer.OnClickTower(0);
        Assert.Equal((towers + 1, 0), (stage.Side.towerManager.battleObjects.Count, popups.popupItems.Count));
    }
}
