/*
 * Plays whole nights with two or three members in one SharedWard and checks that their separate
 * copies of the battle agree. A test enters the members, gathers them, lets the first one start
 * the game and then acts through Do on one member's board. What he does is looked for on the other
 * boards with Until, which runs everybody's frames meanwhile. Sides are numbered by arrival, so
 * the plain 1 and 2 in the calls are Ann and Bob.
 */
using Dev;
using Shared;
using ZP.Game.Battle.Logic;

namespace WindowTests;

/// Nights that several players share, over the real servers and the real relay.
public sealed class WardTests : IDisposable
{
    readonly SharedWard ward;

    /// <summary>
    /// xUnit makes a new object of this class for each test, so each night has a ward of its own,
    /// and Dispose ends it.
    /// </summary>
    public WardTests()
    {
        Assert.NotEmpty(Repository.Content);
        ward = new();
    }

    public void Dispose() => ward.Dispose();

    [Fact]
    public void AllSeeTheSameNight()
    {
        var (ann, bob) = (Enter("Ann"), Enter("Bob"));
        Start(ann, bob);
        Assert.Equal(Board(ann), Board(bob));

        // Both want the same bed, which shows that it is free: the first one has it.
        int bed = ann.Battle.Neutral!.bedTowerNodes[0].tileOwner;
        // The number was read from Ann's board and is looked up on both, which works because
        // objects bear the same number everywhere.
        Until("No bed is marked.", () => new[] { ann, bob }.All(member => member.Battle.FindObject(bed)!.Object.Own<BedLooks>()!.freeMark!.Active));
        var place = bob.Battle.FindObject(bed)!.Location;
        bob.Do(() =>
        {
            bob.Side.mainPlayerObject!.Object.WorldPosition = bob.Battle.WorldOf(place);
            bob.Side.mainPlayerObject.SetLocation(place);
        });
        // Both ask before another frame runs, so Bob asks without having heard of Ann's request.
        ann.Do(() => ann.Handler.OccupyBedRPC(1, bed));
        bob.Do(() => bob.Handler.OccupyBedRPC(2, bed));
        Until("Nobody has the bed.", () => ann.Side.linkedBedObject != null && bob.Battle.GetPlayer(1)!.linkedBedObject != null);
        // He was put on the bed's tile above; whoever loses the bed must also be moved off it.
        Until("Bob stands on Ann.", () => bob.Side.mainPlayerObject!.Location != place);
        Assert.Equal("Ann", ((TowerObject)bob.Battle.FindObject(bed)!).uIProfile!.GetNickname()); // who was faster, he hears
        // Only beds that still belong to the neutral side are free, and Ann's no longer does.
        int other = bob.Battle.Neutral!.bedTowerNodes.First(node => bob.Battle.FindObject(node.tileOwner)!.ownedPlayerID == bob.Battle.neutralPlayerID).tileOwner;
        ward.LieDown(bob, other);
        Assert.NotEqual(bob.Side.linkedBedObject!.GetObjectID(), ann.Side.linkedBedObject!.GetObjectID());
        Assert.Equal(Board(ann), Board(bob));

        // He builds, and she sees it under the same number; then its upgrade.
        var tower = TowerDataManagerOf(bob).categoryDictionary[TOWER_CATEGORY.PHARMACY][0];
        // The tile is kept, because the second tower is built on it again once the first is sold.
        var tile = bob.Side.OwnedTiles!.Values.First(node => !node.HasTileOwner).coordinate;
        Give(2, 10_000, 10_000);
        bob.Do(() => bob.Handler.BuildRPCEventCall(2, tower.id, 100, 5, tile, false));
        // Read without a frame in between: the builder's own board has the tower as soon as the
        // call returns, and only Ann's has to be waited for.
        int id = bob.Battle.battleMap!.GetMapNode<GameMapNode>(tile)!.tileOwner;
        Until("Ann does not see it.", () => ann.Battle.FindObject(id) is TowerObject && bob.Room.multiPlayRecord!.indivisualRecords[2].GetBuildCount() == 1);
        // The call names the row that the tower has now, not the one it is to become; the result
        // is that row's nextTowerId.
        bob.Do(() => bob.Handler.UpgradeRPCEventCall(2, id, tower.id, 10, 0, false));
        Until("It is not better for Ann.", () => ann.Battle.FindObject(id)?.templateID == tower.nextTowerId);

        // His door gets hinges, also where she takes him for poor.
        int door = bob.Side.linkedDoorObject![0].GetObjectID();
        // This empties his purse on Ann's board alone. If her copy decided whether he can pay, the
        // hinges would never show up there.
        ann.Do(() => ann.Battle.GetPlayer(2)!.OverrideResources(0, 0));
        bob.Do(() => bob.Battle.ActiveAddon(door, ADDON_TYPE.REVIVE));
        Until("Ann sees no hinges.", () => ((TowerObject)ann.Battle.FindObject(door)!).addonSystem!.IsActivatedAddon(ADDON_TYPE.REVIVE) == ADDON_STATE.ACTIVATE);

        // What he sells is gone for both, and pays once.
        long before = 0;
        bob.Do(() =>
        {
            before = bob.Side.playerGold;
            bob.Handler.RefundRPCEventCall(2, id, 50, 0);
            bob.Handler.RefundRPCEventCall(2, id, 50, 0);
        });
        Until("It still stands.", () => ann.Battle.FindObject(id) == null && bob.Battle.FindObject(id) == null);
        // One refund pays 50, and up to 49 more may come in as the frames run. A second refund
        // would make it at least 100 and fail.
        Assert.InRange(bob.Side.playerGold, before + 50, before + 99);

        // A gift overtakes the last level that he pays for: it stays, he has his gold again, and what cannot grow holds up no other request.
        var rows = TowerDataManagerOf(bob);
        // The last row but one of a chain: it has a successor, and that successor has none (-1).
        var almost = rows.categoryDictionary[TOWER_CATEGORY.PHARMACY].First(row => row.nextTowerId != -1 && rows.FindObject(row.nextTowerId).nextTowerId == -1);
        Give(2, 10_000, 10_000);
        bob.Do(() => bob.Handler.BuildRPCEventCall(2, tower.id, 100, 5, tile, false));
        id = bob.Battle.battleMap.GetMapNode<GameMapNode>(tile)!.tileOwner;
        Until("Ann does not see the next one.", () => ann.Battle.FindObject(id) is TowerObject && bob.Room.multiPlayRecord!.indivisualRecords[2].GetBuildCount() == 2);
        while (ann.Battle.FindObject(id)!.templateID != almost.id) ann.Do(() => ann.Handler.UpgradeFreeNow(id));
        // Ann has raised it on her side within the loop; Bob must catch up first, or his next
        // request would not be about this level.
        Until("It is not almost done.", () => bob.Battle.FindObject(id)!.templateID == almost.id);
        Give(2, 1_000_000, 100);
        // Her gift takes the tower to its last level before any frame runs. Bob's paid request
        // right after still names the level before it, so it comes too late.
        ann.Do(() => ann.Handler.UpgradeFreeNow(id));
        bob.Do(() =>
        {
            bob.Handler.UpgradeRPCEventCall(2, id, almost.id, 900_000, 0, false);
        });
        int turret = rows.categoryDictionary[TOWER_CATEGORY.ATTACK][0].id;
        var free = bob.Side.OwnedTiles!.Values.First(node => !node.HasTileOwner);
        // Each round asks for an upgrade of a tower that has no next level, and then for a turret
        // on a free tile. If the hopeless request blocked those behind it, the turret would never
        // reach Ann's board.
        Until("He cannot build any more.", () =>
        {
            bob.Do(() => bob.Handler.UpgradeRPCEventCall(2, id, almost.nextTowerId, 0, 0, true));
            if (!free.HasTileOwner) bob.Do(() => bob.Handler.BuildRPCEventCall(2, turret, 100, 5, free.coordinate, false));
            return ann.Battle.battleMap!.GetMapNode<GameMapNode>(free.coordinate)!.HasTileOwner;
        });
        Assert.Equal((almost.nextTowerId, almost.nextTowerId), (ann.Battle.FindObject(id)!.templateID, bob.Battle.FindObject(id)!.templateID));
        // He had 1,000,000 and offered 900,000 for the upgrade. Had that not come back, about
        // 100,000 would be left; the lower bound leaves room for the turret's 100.
        Assert.InRange(bob.Side.playerGold, 999_900, 1_100_000);

        // Monsters come, and do the same for both.
        Until("No monster comes.", () => ann.Battle.Enemy!.unitManager.battleObjects.Count > 0 && bob.Battle.Enemy!.unitManager.battleObjects.Count > 0);
        Assert.Equal(ann.Battle.Enemy!.GetFirstUnit()!.GetObjectID(), bob.Battle.Enemy!.GetFirstUnit()!.GetObjectID());
        int monster = ann.Battle.Enemy!.GetFirstUnit()!.GetObjectID();
        // The monster strikes Bob's door on Ann's board, in the name of the enemy side; Bob must
        // see the attack animation on his.
        ann.Do(() => ann.Handler.DamageTargetRPC(monster, door, ann.Battle.enemyPlayerID, 1, DamageOption.None));
        Until("Bob sees no blow.", () => Strikes(bob, monster));

        // A thief hides its loot: nobody gets it.
        bob.Battle.FindObject(monster)!.pocketGold = 500;
        ann.Do(() =>
        {
            var thief = (UnitObject)ann.Battle.FindObject(monster)!;
            thief.pocketGold = 500;
            var hiding = EnemyActiveSkillDataManager.Instance.GetAllObjects().First(row => row.skillType == SkillType.EmptyMoney);
            new EmptyPocketMoneySkill(ann.Battle, hiding, thief.unitAI!.UnitSkillHolder!).ActivateSkill();
        });
        Until("Bob would be paid.", () => bob.Battle.FindObject(monster)!.pocketGold == 0);

        // The skull finishes off whom her turret hits, and his purse is hers once.
        ann.Do(() =>
        {
            var (prey, turret) = (ann.Battle.FindObject(monster)!, TowerDataManager.Instance.categoryDictionary[TOWER_CATEGORY.ATTACK][0].id);
            var places = ann.Side.OwnedTiles!.Values.Where(node => !node.HasTileOwner).Take(2).Select(node => node.coordinate).ToArray();
            ann.Battle.MakeTower(1, ann.Side.GetNextPersonalObjectId(), (int)SpecialTowerType.Skull, places[0], false);
            int shooter = ann.Battle.MakeTower(1, ann.Side.GetNextPersonalObjectId(), turret, places[1], false).GetObjectID();
            // A tenth of its life and a blow of 1: it is the skull, built before the shot, that
            // has to make the kill.
            prey.SetNowHP(prey.MaxHP / 10);
            prey.pocketGold = 1000;
            long gold = ann.Side.playerGold;
            ann.Handler.DamageTargetRPC(shooter, monster, 1, 1, DamageOption.None);
            // All of this is one Do without a frame, so no other income can blur the sum: exactly
            // one purse of 1000 is added.
            Assert.Equal((false, gold + 1000), (prey.IsAlive(), ann.Side.playerGold));
        });
        // Waits until both clocks are less than half a second apart, and past the first second, so
        // that two clocks still at zero do not count as agreeing.
        Until("The clocks differ.", () => Math.Abs(ann.Battle.GetFloatPassedTime() - bob.Battle.GetFloatPassedTime()) < 0.5f && bob.Battle.GetFloatPassedTime() > 1);

        // She leaves. He leads on, and the night ends for him when his door and bed are gone.
        ann.Do(ann.Room.ExitRoom);
        Until("Ann stays.", () => ann.App.Scene.Name == "TQMainScene");
        Until("Bob does not lead.", () => bob.Room.Relay.IsMaster && bob.Battle.battleProcess == BattleProcess.MainProcess);
        bob.Do(() => bob.Battle.RemoveTowerEvent(bob.Side.linkedBedObject!.GetObjectID(), 0));
        Until("The night does not end.", () => bob.App.Scene.Name == "TQMainScene");
        Assert.Equal(PopupBattleResultParam.ResultType.FAIL, bob.Ask(() => TQRootV2.Instance.player.mainSceneEvent.battleResultParam)!.resultType);
        // Ann's leaving is bound to be logged as a disconnection and a change of master; anything
        // else that a member logged as more than information fails the night.
        Assert.DoesNotContain(ward.Members.SelectMany(member => member.Problems), problem => !problem.StartsWith("Disconnect") && !problem.StartsWith("Switch Master"));
    }

    [Fact]
    public void NobodySpeaksForOthersAndAStuckMasterHoldsTheNight()
    {
        var (ann, bob) = (Enter("Ann"), Enter("Bob"));
        Start(ann, bob);
        // With 1000 in her purse, a forged gift would show in either direction, as gold taken or
        // gold given.
        ann.Do(() => ann.Side.OverrideResources(1000, 0));
        string board = Board(ann);
        bob.Do(() =>
        {
            // He calls the view directly and so goes round the handler's own methods. Apart from
            // the emoji it all goes to the others, about things that are not his to decide, and
            // one call carries a text where the loop below sends a number.
            var view = bob.Handler.Object.Get<RelayView>();
            view.Call("BattleProcess", RelayTarget.Others, (int)BattleProcess.Defeat);
            view.Call("Gift", RelayTarget.Others, 1, 2, 500L, 0L);
            view.Call("Gift", RelayTarget.Others, 2, 1, -500L, 0L);
            view.Call("Dispose", RelayTarget.Others);
            view.Call("RemoveTower", RelayTarget.Others, "1");
            foreach (int id in bob.Battle.totalObjectList.Keys.Where(id => bob.Battle.FindObject(id)!.ownedPlayerID != bob.Id))
                view.Call(bob.Battle.FindObject(id) is TowerObject ? "RemoveTower" : "RemoveUnit", RelayTarget.Others, id);
            view.Call("Emoji", RelayTarget.All, 2, 1);
        });
        // The count must be seen at exactly four. It also shows that the calls have arrived,
        // without which the unchanged board below would mean nothing.
        Until("Nothing arrives.", () => ann.Problems.Count(problem => problem.Contains("nobody takes")) == 4);
        Assert.Equal((1000, BattleProcess.ReadyProcess, board), (ann.Side.playerGold, ann.Battle.battleProcess, Board(ann)));

        // Her clock stands still: he waits, and goes on with her.
        SharedWard.Until("Bob does not wait.", () => bob.Battle.battleProcess == BattleProcess.Pause, [bob]);
        Until("The night does not go on.", () => bob.Battle.battleProcess >= BattleProcess.ReadyProcess);
    }

    /// Her machine went out without a word: all wait for her, and then for nobody.
    [Fact]
    public void NobodyWaitsForAMasterWhoIsGone()
    {
        var (ann, bob, cat) = (Enter("Ann"), Enter("Bob"), Enter("Cat"));
        Start(ann, bob, cat);
        // Ann is left out of the members here, so her frames stop while she still belongs to the
        // ward; that is why the text names her.
        SharedWard.Until("They do not wait.", () => Waiting(bob) != "" && Waiting(cat) != "", [bob, cat]);
        Assert.Contains("Ann", Waiting(cat));
        ward.Lose(ann);
        float time = cat.Battle.GetFloatPassedTime();
        var read = new HashSet<string>();
        // Cat's text is noted in each round, not just at the end, so that even a short wait for
        // Bob after Ann's loss would be found. The night counts as going on when more than a
        // second has passed on her clock.
        Until("The night does not go on.", () =>
        {
            read.Add(Waiting(cat));
            return cat.Battle.GetFloatPassedTime() > time + 1;
        });
        Assert.Equal("", Waiting(bob) + Waiting(cat));
        Assert.DoesNotContain(read, text => text.Contains("Bob"));
    }

    /// What a member reads while nothing comes from the master.
    static string Waiting(WardMember member) => member.Ask(static () => BattleUIManager.Instance!) is { pauseReasonLayer.Active: true } ui ? ui.reasonText!.Value : "";

    /// Whoever led is gone before the characters are there.
    [Fact]
    public void TheNightBeginsWithoutItsMaster()
    {
        var (ann, bob, cat) = (Enter("Ann"), Enter("Bob"), Enter("Cat"));
        // Gathers by hand instead of through Start, which would return only when all play. Ann has
        // to be lost earlier, between the handler's coming and the characters'.
        ward.Gather(2, ann, bob, cat);
        ann.Do(ann.Room.StartGame);
        Until("The ward does not come.", () => bob.Ask(() => MultiPlayBattleHandler.Instance) != null);
        ward.Lose(ann);
        Until("The night does not begin.", () => ward.AllPlay);
        // The two who remain keep their numbers; nobody moves up into the place of side 1.
        Assert.Equal([2, 3], bob.Battle.GetAlivePlayerMainObjects().Select(character => character.ownedPlayerID).Order());
        Assert.Equal(Board(bob), Board(cat));

        // Dreams lie about; the first who asks has one.
        int orb = bob.Battle.orbManager.battleObjects.Keys.First();
        // Cat asks for the same orb again in each round until she has it. Since the count must be
        // exactly 1, repeated requests must not give her more.
        Until("Nobody dreams.", () =>
        {
            cat.Do(() => cat.Battle.HittedOrbEvent(cat.Id, orb));
            return cat.Side.obtainedOrbs.Count == 1;
        });
        bob.Do(() => bob.Battle.HittedOrbEvent(bob.Id, orb));
        // On Bob's board the two sides hold one orb between them, and Cat has as many there as on
        // her own board. So the orb is hers in both places, and Bob's request got him nothing.
        Until("Both dream.", () => bob.Battle.GetPlayer(2)!.obtainedOrbs.Count + bob.Battle.GetPlayer(3)!.obtainedOrbs.Count == 1 && cat.Side.obtainedOrbs.Count == bob.Battle.GetPlayer(cat.Id)!.obtainedOrbs.Count);
    }

    /// Where monsters run, the night is lost when too many got through.
    [Fact]
    public void RunningMonstersAreCountedByAll()
    {
        var (ann, bob) = (Enter("Ann"), Enter("Bob"));
        ward.Gather(3, ann, bob);
        ann.Do(ann.Room.StartGame);
        Until("The night does not begin.", () => ward.AllPlay);
        Until("Nobody gets through.", () => bob.Battle.Enemy!.goalCount > 0);
        // Looks at the scene of each member, so the defeat has to reach everyone and not just
        // whoever counted the last monster.
        Until("The night does not end.", () => ward.Members.All(member => member.App.Scene.Name == "TQMainScene"));
        var result = Assert.IsType<PopupBattleResultParamMultiplay>(bob.Ask(() => TQRootV2.Instance.player.mainSceneEvent.battleResultParam));
        // The record holds two checkSums, as many as there were players, and the comment's key
        // must name the overrun shelter as the reason.
        Assert.Equal(((int)CampaignResult.Defeat, 2, "OVER_SHELTER"), (result.multiplayResult, result.multiPlayRecord["checkSums"]!.AsArray().Count, BattleComment.KeyOf(result)));
    }

    /// On all boards.
    void Give(int side, long gold, long energy)
    {
        // OverrideResources changes one board's copy of a side. Setting just one would leave the
        // boards at odds about what he can pay.
        foreach (var member in ward.Members) member.Do(() => member.Battle.GetPlayer(side)!.OverrideResources(gold, energy));
    }

    /// Who stands where, under which number and whose.
    static string Board(WardMember member) => string.Join('\n', member.Battle.totalObjectList.Values.OrderBy(one => one.GetObjectID())
        .Select(one => $"{one.GetObjectID()} {one.GetType().Name} {one.templateID} {one.ownedPlayerID} {(one is TowerObject ? one.Location : default)}"));

    /// <summary>
    /// False for any other kind of animation control. If the monster is gone, the null reference
    /// counts as not yet in Until.
    /// </summary>
    static bool Strikes(WardMember member, int monster) =>
        ((UnitObject)member.Battle.FindObject(monster)!).GetAnimationController() is EnemyAnimationControl { AnimationHandler.normalAnim.Playing: "Attack" };

    /// <summary>
    /// Each app has its own tables, so the Instance must be read in the member's turn; the result
    /// can then be used outside it.
    /// </summary>
    static TowerDataManager TowerDataManagerOf(WardMember member) => member.Ask(() => TowerDataManager.Instance);

    /// <summary>
    /// The first member leads, because the one who is gathered first also starts the game. Returns
    /// when all play, so a test can use the boards at once.
    /// </summary>
    void Start(WardMember first, params WardMember[] others)
    {
        ward.Gather(1, first, others);
        first.Do(first.Room.StartGame);
        Until("The night does not begin.", () => ward.AllPlay);
    }

    WardMember Enter(string name) => ward.Enter(name);

    /// <summary>
    /// Runs the frames of the whole ward. A test that wants somebody to stand still calls
    /// SharedWard.Until with the others only.
    /// </summary>
    void Until(string what, Func<bool> done) => SharedWard.Until(what, done, ward.Members);
}
