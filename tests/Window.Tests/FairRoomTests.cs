using Dev;
using Engine;
using Shared;
using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace WindowTests;

/// What the master of a room grants the others, what he refuses, and who comes too late.
public sealed class FairRoomTests : RoomNight
{
    /// Also what only cards bring.
    [Fact]
    public void MembersBuildAllThatTheirMenusOffer()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(1);
        ward.LieDown();
        foreach (var member in ward.Members)
            member.Do(() =>
            {
                var side = member.Battle.GetMultiBattlePlayer(bob.Id)!;
                foreach (int card in TowerDataManager.Instance.GetAllObjects().Select(row => row.linkedSkillCardId).Where(id => id > 0).Distinct().ToArray()) side.cardSystem!.InsertCard(side, card, 1);
            });
        var offered = bob.Ask(() => TowerDataManager.Instance.GetBuildableDictionary(bob.Side.cardSystem).Values.SelectMany(rows => rows).ToArray());
        Assert.True(offered.Length > 25);
        var refused = new List<string>();
        foreach (var row in offered)
        {
            Give(bob.Id, 10_000, 1000);
            var tile = bob.Side.OwnedTiles!.Values.First(node => !node.HasTileOwner);
            bob.Do(() => bob.Battle.OrderBuild(bob.Side, row, tile, row.costGold, row.costEnergy));
            int id = tile.tileOwner;
            Until("Nobody answers.", () => !tile.HasTileOwner || ann.Battle.FindObject(id) != null);
            if (!tile.HasTileOwner) refused.Add(row.id.ToString());
            else
            {
                bob.Do(() => bob.Handler.RefundRPCEventCall(bob.Id, id, 0, 0));
                Until("It cannot be sold.", () => !tile.HasTileOwner);
            }
        }
        Assert.Empty(refused);
    }

    /// Somebody leaves, then whoever should have answered, and then whoever should have answered instead.
    [Fact]
    public void WhatIsBuiltWhileSomebodyLeavesHasItsPrice()
    {
        const int Price = 260, Purse = 100_000;
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob"), cat = ward.Enter("Cat"), dan = ward.Enter("Dan");
        Begin(1);
        ward.LieDown();
        var towers = new[] { SpecialTowerType.ATM, SpecialTowerType.Skull, SpecialTowerType.Mirror };
        foreach (var (leaver, tower) in new[] { dan, ann, bob }.Zip(towers))
        {
            var left = ward.Members.Where(member => member != leaver && member.Room.Relay.IsInRoom).ToArray();
            Give(cat.Id, Purse, Purse);
            leaver.Do(() =>
            {
                leaver.Room.ExitRoom();
                leaver.Room.Relay.SendPacket();
            });
            var tile = cat.Side.OwnedTiles!.Values.First(node => !node.HasTileOwner);
            cat.Do(() => cat.Battle.OrderBuild(cat.Side, TowerDataManager.Instance.FindObject((int)tower), tile, Price, 20));
            int id = tile.tileOwner, members = left.Length;
            Until("It is not built.", () => cat.Room.Relay.Players.Count == members && left.All(member => member.Battle.FindObject(id) != null)
                && cat.Room.multiPlayRecord!.indivisualRecords[cat.Id].GetBuildCount() == 4 - members);
            Assert.All(left, member => Assert.Equal(Purse - 20, member.Battle.GetPlayer(cat.Id)!.playerEnergy));
            Assert.All(left, member => Assert.InRange(member.Battle.GetPlayer(cat.Id)!.playerGold, Purse - Price, Purse - Price / 2));
        }
    }

    /// Nobody else asked, and he reads it once.
    [Fact]
    public void OnlyWhoeverUsedASkillReadsThatItMissed()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(1);
        ward.LieDown();
        foreach (var member in ward.Members)
            member.Do(() => member.Battle.GetPlayer(bob.Id)!.playerSkillHolder!.InsertPlayerSkill(ActiveSkillDataManager.Instance.FindObject("3")));
        Assert.Empty(ann.Battle.Enemy!.unitManager.battleObjects);
        bob.Do(() => bob.Battle.UsePlayerSkill(bob.Id, ActiveSkillDataManager.Instance.FindObject("3")));
        Pass(10);
        Assert.Equal([0, 1], ward.Members.Select(static member => member.Ask(() => member.App.All<Text>().Count(static text => text.Value == "SKILL_MONSTER_MISSING".GetML()))));
    }

    /// Nobody takes dreams or beds from afar, or gives faster than his game lets him.
    [Fact]
    public void NobodyIsFasterThanHisLegsAndHisGifts()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(2);
        var start = ann.Battle.GetStartLocation(bob.Id)!.coordinate;
        var far = ann.Battle.orbManager.battleObjects.OrderBy(one => ZP.Game.Battle.Logic.BoardMap.MapNodeCoordinate.SqtDistance(one.Value.Location, start)).Last();
        float began = ann.Battle.GetFloatPassedTime();
        bob.Do(() => bob.Battle.HittedOrbEvent(bob.Id, far.Key));
        Pass(20);
        Assert.True(far.Value.IsActivatedOrb);
        Until("He never comes there.", () =>
        {
            if (far.Value.IsActivatedOrb) bob.Do(() => bob.Battle.HittedOrbEvent(bob.Id, far.Key));
            return bob.Side.obtainedOrbs.Count == 1;
        });
        Assert.InRange(ann.Battle.GetFloatPassedTime() - began, 1, 15);

        Give(ann.Id, 0, 0);
        Give(bob.Id, 1_000_000, 0);
        bob.Do(() =>
        {
            for (int i = 0; i < 5; i++) bob.Handler.GiftResourcesRPC(bob.Id, ann.Id, 100_000, 0);
        });
        Until("There is no gift.", () => ann.Side.playerGold > 0);
        Pass(20);
        Assert.Equal((100_000, 900_000), (ann.Side.playerGold, ann.Battle.GetPlayer(bob.Id)!.playerGold));
    }

    /// Whoever uses a skill as soon as it is ready may be a moment early on the other boards, and the master's machine may be slow.
    [Fact]
    public void ASkillWorksWheneverItIsReady()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(1);
        ward.LieDown();
        var skills = Learn(bob);
        for (int use = 1; use <= 6; use++)
        {
            for (int i = 0; i < 2000 && !skills[1].CanUseSkill(); i++)
            {
                ann.App.Frame(0.015);
                bob.App.Frame(0.02);
            }
            bob.Do(() => bob.Battle.UsePlayerSkill(bob.Id, skills[1].SkillData));
            Pass(10);
            Assert.Equal([use, use], skills.Select(Uses));
        }
    }

    /// His game is a changed one, and asks all the time: also while the night stands still, and while another takes over.
    [Fact]
    public void NobodyUsesASkillMoreOftenThanHeMay()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob"), cat = ward.Enter("Cat");
        Begin(1);
        ward.LieDown();
        var skill = Learn(cat)[1];
        float began = bob.Battle.GetFloatPassedTime();
        Ask(1500);
        ann.Do(() => ann.Battle.SetProcess(BattleProcess.Pause));
        Ask(1000);
        ann.Do(ann.Room.ExitRoom);
        Ask(1500);
        float passed = bob.Battle.GetFloatPassedTime() - began;
        Assert.InRange(passed, 55, 65);
        Assert.InRange(Uses(skill), 6, 1 + (passed + 5) / skill.GetCoolTime());

        void Ask(int frames)
        {
            for (int i = 0; i < frames; i += 10)
            {
                cat.Do(() => cat.Handler.Object.Get<RelayView>().Call("UsePlayerSkill", RelayTarget.Others, skill.SkillData.id, cat.Id));
                Pass(10);
            }
        }
    }

    /// A card whose blows call for more of them must not end the master's game.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ACardThatAnswersItselfComesToAnEnd(bool isProtected)
    {
        WardMember ann = ward.Enter("Ann");
        Begin(1);
        ward.LieDown();
        ann.Do(() =>
        {
            SpecialSkillDataManager.Instance.RegisterObject(new()
            {
                id = 9999, targetTowerCategory = TOWER_CATEGORY.ALL, targetTowerId = -1, castProbability = 1, effectValue = 0.1f,
                trigger = SpecialSkillTrigger.ATTACK_FINISHED, triggerTarget = SpecialSkillTriggerTarget.DAMAGE_HPRATE
            });
            var (battle, side) = (ann.Battle, ann.Side);
            side.cardSystem!.AddSpeicalSkill(9999);
            battle.SpawnUnitEvent(battle.enemyPlayerID, battle.GetStartLocation(1)!.coordinate, 2001, 0, false);
            var monster = battle.Enemy!.GetFirstUnit()!;
            if (isProtected) battle.AddAbnormalState(AbnormalState.Protect, -1, monster.GetObjectID(), 10, false, 0, true);
            int turret = TowerDataManager.Instance.categoryDictionary[TOWER_CATEGORY.ATTACK][0].id;
            var tower = battle.MakeTower(1, side.GetNextPersonalObjectId(), turret, side.OwnedTiles!.Values.First(node => !node.HasTileOwner).coordinate, false);
            ann.Handler.DamageTargetRPC(tower.GetObjectID(), monster.GetObjectID(), 1, 1, DamageOption.None);
            Assert.Equal(isProtected, monster.IsAlive());
        });
        Assert.Empty(ann.Errors);
    }

    /// Little by little it would come to much.
    [Fact]
    public void NobodyMakesMoney()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(1);
        ward.LieDown();
        Give(bob.Id, 5000, 1000);
        var side = ann.Battle.GetPlayer(bob.Id)!;
        var row = ann.Ask(() => TowerDataManager.Instance.FindObject((int)TowerDataManager.Instance.categoryDictionary[TOWER_CATEGORY.ATTACK][0].id));
        var tile = bob.Side.OwnedTiles!.Values.First(static node => !node.HasTileOwner);
        bob.Do(() => bob.Battle.OrderBuild(bob.Side, row, tile, row.costGold, row.costEnergy));
        int id = tile.tileOwner;
        Until("It is not built.", () => ann.Battle.FindObject(id) != null);
        var turret = (TowerObject)ann.Battle.FindObject(id)!;

        // A sale brings what the menu offers for it.
        bob.Do(() => bob.Handler.RefundRPCEventCall(bob.Id, id, row.costGold, 0));
        Pass(10);
        Assert.NotNull(ann.Battle.FindObject(id));

        // At each upgrade he says to have a little more left than before.
        long before = side.playerGold;
        for (int i = 0; i < 6; i++)
        {
            bob.Do(() => bob.Handler.Object.Get<RelayView>().Call("Upgrade", RelayTarget.Master, bob.Id, id, turret.templateID, side.playerGold + 100, side.playerEnergy, false));
            Pass(5);
        }
        Assert.InRange(side.playerGold - before, 100, 250);
        bob.Do(() => bob.Handler.RefundRPCEventCall(bob.Id, id, row.costGold / 2, 0));
        Until("He cannot sell it.", () => ann.Battle.FindObject(id) == null);
    }

    /// What he earned while his line was silent, he says at once.
    [Fact]
    public void WhoeverEarnsMuchMayBeSecondsAhead()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(1);
        ward.LieDown();
        Give(bob.Id, 5000, 1000);
        var side = ann.Battle.GetPlayer(bob.Id)!;
        var door = side.linkedDoorObject[0];
        ann.Do(() => ann.Battle.MakeTower(bob.Id, 90, (int)TowerDataManager.Instance.categoryDictionary[TOWER_CATEGORY.PHARMACY][^1].id, side.OwnedTiles!.Values.First(static node => !node.HasTileOwner).coordinate, false));
        int before = door.templateID;
        bob.Do(() => bob.Handler.Object.Get<RelayView>().Call("Upgrade", RelayTarget.Master, bob.Id, door.GetObjectID(), before, 4000L, side.playerEnergy + 300, false));
        Until("He is not believed.", () => door.templateID != before);
    }

    /// Over a long line blows and upgrades come to each machine in another order.
    [Fact]
    public void ATowerIsAsWholeAsOnTheMastersBoard()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(1);
        ward.LieDown();
        Give(bob.Id, 5000, 100);
        var door = bob.Side.linkedDoorObject[0];
        int id = door.GetObjectID();
        bob.Do(() => bob.Battle.OrderUpgrade(bob.Side, bob.Side.linkedBedObject!, 0, 0));
        Until("The bed stays as it is.", () => ann.Battle.GetPlayer(bob.Id)!.linkedBedObject!.templateID == bob.Side.linkedBedObject!.templateID);
        Pass(5); // he hears of it
        bob.Do(() => Assert.True(bob.Battle.OrderUpgrade(bob.Side, door, 0, 0)));
        ann.Do(() => ann.Handler.DamageTargetRPC(0, id, ann.Battle.enemyPlayerID, 100, DamageOption.None));
        Pass(10);
        Assert.Equal((door.templateID, door.MaxHP, door.MaxHP), (ann.Battle.FindObject(id)!.templateID, ann.Battle.FindObject(id)!.NowHP, door.NowHP));

        // One that fell here alone stands again.
        bob.Do(() => door.ReduceHP(0, door.MaxHP));
        Assert.False(door.IsAlive());
        Pass(200);
        Assert.True(door is { towerState: TowerState.Complete } && door.IsAlive());
    }

    /// Behind the cover he may leave, and has his Slipper back. By and by it begins without the other one.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverNeverLoadsKeepsNobody(bool leaves)
    {
        SlowAnswers slow = null!;
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob", through: servers => slow = new(servers, "multiplay/start"));
        ward.Gather(1, ann, bob);
        ann.Do(static () => TQRootV2.Instance.player.mainSceneEvent.isVisitedFirstMultiplay = true);
        ann.Do(ann.Room.StartGame);
        Until("Ann does not wait.", () => slow.Waiting > 0 && ann.Ask(static () => App.Current.Only<TQMultiplayCampaign>()) is { loadingObject.Active: true });
        Pass(100);
        if (leaves)
        {
            ann.Do(() => App.Current.GoBack());
            Pass(50);
            ann.Do(static () => ((PopupConfirm)PopupManager.Instance.popupItems[^1]).OnConfirm()); // she has paid for this night, so she is asked
        }
        Until("Ann waits for ever.", () => ann.App.Scene.Name == "TQMainScene");
        Assert.InRange(ann.App.Clock.Real, 0, leaves ? 20 : 90);
        Assert.Equal(!leaves, ann.Ask(static () => TQRootV2.Instance.player.mainSceneEvent.isVisitedFirstMultiplay)); // else she hears of it at her next visit
        int missed = 0;
        Until("She has paid for it.", () =>
        {
            ann.Do(() => TQRootV2.Instance.serverApiManager.game.MultiPlayEnter(reply => missed = reply.body.missRewards!.Single().missRewardId));
            return missed == (leaves ? 1400 : 1413);
        });
    }

    /// One ward stands, the other does not yet: nobody has played, and there is nothing to tell the servers.
    [Fact]
    public void ANightThatNeverBeganHasNoResult()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        ward.Gather(1, ann, bob);
        ann.Do(ann.Room.StartGame);
        for (int i = 0; i < 1000 && ann.Room.loadCount < 2; i++)
        {
            bob.App.Frame(0.02);
            ann.App.Frame(0.02);
        }
        for (int i = 0; i < 300; i++) ann.App.Frame(0.02);
        ann.Do(static () =>
        {
            Assert.True(MultiPlayBattleHandler.Instance!.isInit);
            Assert.Null(TQRootV2.Instance.player.mainSceneEvent.battleResultParam);
        });
    }

    /// Whoever loaded and left stands for nobody who still loads.
    [Fact]
    public void TheNightWaitsForAllWhoAreStillThere()
    {
        SlowAnswers slow = null!;
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob", through: servers => slow = new(servers, "multiplay/start")), cat = ward.Enter("Cat");
        ward.Gather(1, ann, bob, cat);
        ann.Do(ann.Room.StartGame);
        Until("Cat does not load.", () => ann.Room.loadCount == 2);
        cat.Do(cat.Room.ExitRoom);
        Until("Cat stays.", () => ann.Room.Relay.Players.Count == 2);
        Pass(50);
        Assert.False(ann.Room.doInstantiate);
        slow.Answer();
        Until("The night does not begin.", () => bob.Ask(static () => App.Current.Only<TQMultiplayCampaign>()) is { loadingObject.Active: false });
    }

    /// He is out again, or on his way, before the game server says that he may begin.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALateStartTakesNobodyIntoANight(bool isOut)
    {
        SlowAnswers slow = null!;
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob", through: servers => slow = new(servers, "multiplay/start"));
        ward.Gather(1, ann, bob);
        ann.Do(ann.Room.StartGame);
        Until("Bob does not ask.", () => slow.Waiting > 0);
        bob.Do(bob.Room.ExitRoom);
        if (isOut) Until("Bob stays.", () => bob.App.Scene.Name == "TQMainScene");
        bob.App.SceneMakers["TQMultiplayCampaign"] = static () => throw new InvalidOperationException("He is in the night.");
        slow.Answer();
        Pass(100);
        Assert.Empty(bob.Errors);
        Assert.Equal(("TQMainScene", false, MultiPlayRoomReq.NONE), (bob.App.Scene.Name, bob.Ask(static () => TQLoadingLayer.Instance.IsActivating), bob.Room.reqType));
        Until("Ann does not play alone.", () => ann.Ask(static () => App.Current.Only<TQMultiplayCampaign>()) is { loadingObject.Active: false });
    }

    /// He has lost patience with a room, and plays alone.
    [Fact]
    public void ALateRoomTakesNobodyOutOfHisOwnNight()
    {
        SlowAnswers slow = null!;
        var ann = ward.Enter("Ann", through: servers => slow = new(servers, "multiplay/create"));
        ann.Do(() =>
        {
            ann.Room.selectedCampaignData = MultiPlayCampaignDataManager.Instance.FindObject(1);
            ann.Room.Initialization(MultiPlayRoomReq.CREATE);
        });
        Until("Nobody asks.", () => slow.Waiting > 0);
        ann.App.SceneMakers["Night"] = static () => new SceneObject("night").Add<TQBattleScene>();
        ann.App.LoadScene("Night");
        Pass(2);
        slow.Answer();
        Pass(100);
        Assert.Equal(("Night", false), (ann.App.Scene.Name, ann.App.GoesOnUnseen));
    }

    /// Over the result of the night, unless the network's own failure is told there.
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void ALostNightIsExplainedOnce(bool isCut, int expected)
    {
        Cable cable = null!;
        WardMember ann = ward.Enter("Ann", through: servers => cable = new(servers));
        Begin(1);
        ann.Do(() => ((IRelayListener)ann.Room).OnConnectionFail(RelayCause.Lost));
        Assert.Equal(0, Notices());
        cable.IsCut = isCut;
        bool isAnswered = false;
        ann.Do(() => TQRootV2.Instance.serverApiManager.game.MultiPlayEnter(_ => isAnswered = true, null, _ => isAnswered = true));
        Until("Nobody answers.", () => isAnswered);
        Pass(5);
        Assert.Equal(expected, Notices());

        int Notices() => ann.Ask(static () => ZP.Game.Common.PopupManager.Instance.popupItems.Count(static one => one is PopupConfirm));
    }

    /// The master has closed the room, and is lost before anybody has a number.
    [Fact]
    public void ARoomWhoseMasterIsLostAsItBeginsBeginsAllTheSame()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob"), cat = ward.Enter("Cat");
        ward.Gather(1, ann, bob, cat);
        ann.Do(() =>
        {
            ann.Room.StartGame();
            ann.Room.Relay.SendPacket();
        });
        ward.Lose(ann);
        Until("The night does not begin.", () => ward.AllPlay);
        Assert.Equal([1, 2], new[] { bob.Id, cat.Id }.Order());
    }

    /// Its rows still have frames when the side that they ask for is gone.
    [Fact]
    public void WhoeverLeavesWithAnOpenMenuLeavesNoErrors()
    {
        WardMember ann = ward.Enter("Ann");
        Begin(1);
        ward.LieDown();
        ann.Do(() => BattleUIManager.Instance!.MainProcessUI.Select(ann.Side.OwnedTiles!.Values.First(node => !node.HasTileOwner)));
        Pass(5);
        Assert.Equal(MainProcessUIType.Build, ann.Ask(static () => BattleUIManager.Instance!.MainProcessUI.GetActiveUI()));
        ann.Do(ann.Room.ExitRoom);
        Until("Ann stays.", () => ann.App.Scene.Name == "TQMainScene");
        Assert.Empty(ann.Errors);
    }

    /// His line breaks in the moment in which his patient comes.
    [Fact]
    public void WhoeverIsLostAsTheNightBeginsLeavesNoErrors()
    {
        WardMember ann = ward.Enter("Ann");
        ward.Gather(1, ann);
        ann.Do(ann.Room.StartGame);
        Until("It does not load.", () => ann.App.Scene.Name == "TQMultiplayCampaign");
        ann.Do(static () => new SceneObject("scissors").Add<Scissors>());
        Until("Ann stays.", () => ann.App.Scene.Name == "TQMainScene");
        Assert.Empty(ann.Errors);
    }

    /// Cuts in the patient's first frame, before his own turn.
    sealed class Scissors : Component
    {
        bool isDue;

        protected override void Frame()
        {
            if (isDue) ((IRelayListener)TQRoomManager.Instance!).OnLeftRoom();
            isDue = MultiPlayBattleHandler.Instance?.GetMultiPlayUnitObject(1) != null;
        }
    }

    /// Where monsters run, each one that gets through sets it off.
    [Fact]
    public void TheAlarmSoundsWhereMonstersRun()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(3);
        Until("Nobody gets through.", () => bob.Battle.Enemy!.goalCount > 0);
        Until("It is silent, or cut off.", () => ward.Members.All(member => member.Battle.alertEffect!.emSound!.Time > 2));
    }

    /// One that is ready every ten seconds, as it stands on each board.
    InGameSkill[] Learn(WardMember user) => [.. ward.Members.Select(member => member.Ask(() =>
    {
        var skills = member.Battle.GetPlayer(user.Id)!.playerSkillHolder!;
        skills.InsertPlayerSkill(new() { id = "99", skillType = InGameSkillType.Repair, coolTime = 10 });
        ActiveSkillDataManager.Instance.RegisterObject(skills.InGameSkills[^1].SkillData);
        return skills.InGameSkills[^1];
    }))];

    static int Uses(InGameSkill skill) => -skill.RemainUsableCount;

    /// On all boards.
    void Give(int side, long gold, long energy)
    {
        foreach (var member in ward.Members.Where(static member => member.Room.Relay.IsInRoom)) member.Do(() => member.Battle.GetPlayer(side)!.OverrideResources(gold, energy));
    }

    /// Nobody is reached once it is cut.
    sealed class Cable(INetwork servers) : INetwork
    {
        public bool IsCut { get; set; }

        public bool Reaches(string address) => !IsCut;
        public Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end) => servers.Send(message, end);
        public ISocket Connect(Uri address, string cookies, byte[] pulse, int most) => servers.Connect(address, cookies, pulse, most);
    }

    /// Answers to one call wait until somebody lets them through.
    sealed class SlowAnswers(INetwork servers, string call) : INetwork
    {
        readonly TaskCompletionSource answered = new();

        public int Waiting { get; private set; }

        public void Answer() => answered.SetResult();

        public bool Reaches(string address) => servers.Reaches(address);

        public async Task<HttpResponseMessage> Send(HttpRequestMessage message, CancellationToken end)
        {
            var answer = await servers.Send(message, end);
            if (!message.RequestUri!.AbsolutePath.EndsWith(call, StringComparison.Ordinal)) return answer;
            Waiting++;
            await answered.Task;
            return answer;
        }

        public ISocket Connect(Uri address, string cookies, byte[] pulse, int most) => servers.Connect(address, cookies, pulse, most);
    }
}
