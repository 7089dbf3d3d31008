using System.Numerics;
using Dev;
using ZP.Game.Battle.Logic;
using ZP.Game.Common;

namespace WindowTests;

/// What four members see of each other, and what they can press.
public sealed class FullRoomTests : RoomNight
{
    /// Cat has a window that is as tall as a phone, Dan one that is wide. Bob falls: his gift waits for them, and he may leave.
    [Fact]
    public void AllOfAFullRoomCanBeSeenAndPressed()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob"), cat = ward.Enter("Cat"), dan = ward.Enter("Dan", card: new NoCard(1280, 720));
        Begin(1);
        ward.LieDown();
        Until("The night's title stays.", () => ward.Members.All(member => !Root(member).previewUI.Object.Active));
        Assert.False(Root(cat).btnLeave!.Active);

        // The player's own face stands first, though Ann opened the room.
        Assert.Equal(["Ann", "Bob", "Cat", "Dan"], ward.Members.Select(member => Faces(member)[0].playerName));

        bob.Do(() => bob.Battle.RemoveTowerEvent(bob.Side.linkedBedObject!.GetObjectID(), 0));
        Until("Bob still sleeps.", () => Root(bob).EtcUI.isObserveMode && new[] { cat, dan }.All(member => Of(member, "Bob").rewardBox.Active));
        foreach (var member in new[] { cat, dan, bob }) Assert.Equal("", Covered(member));
        foreach (var member in new[] { cat, dan })
        {
            long gold = member.Side.playerGold;
            Click(member, Of(member, "Bob").rewardBox);
            Until("There is no gift.", () => Popup<PopupMultiDeathReward>(member) != null && member.Side.playerGold > gold);
            member.Do(() => Popup<PopupMultiDeathReward>(member)!.OnConfirm());
            foreach (var monster in Root(member).EtcUI.bossIconContainer.All<EtcUIBossIcon>())
            {
                Click(member, monster.Object);
                Until("Nothing is told about a monster.", () => Popup<PopupBossInformation>(member) != null);
                member.Do(() => Popup<PopupBossInformation>(member)!.OnClose());
            }
        }

        // He looks on for a while, and goes. For him it was a defeat; the others play on.
        Until("He cannot leave.", () => Root(bob).btnLeave!.Active);
        Click(bob, Root(bob).btnLeave!);
        Until("Nobody asks him.", () => Popup<PopupConfirm>(bob) != null);
        Pass(20); // it opens
        Click(bob, Popup<PopupConfirm>(bob)!.btnConfirm.Object);
        string gone = ann.Ask(() => "BATTLE_NOTI_LEFT".GetML("Bob"));
        Until("Not all read that he left.", () => new[] { ann, cat, dan }.All(member => member.Ask(() => member.App.All<Text>().Any(text => text.Value == gone))));
        Until("Bob stays.", () => bob.App.Scene.Name == "TQMainScene");
        Assert.Equal(PopupBattleResultParam.ResultType.FAIL, bob.Ask(() => TQRootV2.Instance.player.mainSceneEvent.battleResultParam)!.resultType);
        Assert.All([ann, cat, dan], member => Assert.InRange(member.Battle.battleProcess, BattleProcess.ReadyProcess, BattleProcess.MainProcess));

        // Whoever is left alone may go too.
        foreach (var member in new[] { ann, cat }) member.Do(member.Room.ExitRoom);
        Until("Dan cannot leave.", () => dan.Room.Relay.Players.Count == 1 && Root(dan).btnLeave!.Active);
        Assert.Empty(ward.Members.SelectMany(member => member.Errors));
    }

    /// A dream waits for the button, and for somebody who has room for it.
    [Fact]
    public void ADreamStaysForWhoeverHasRoom()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(2);
        int dream = ann.Battle.orbManager.battleObjects.Keys.First();
        var place = ann.Battle.orbManager.FindObject(dream)!.Location;
        bob.Do(() => bob.Side.mainPlayerObject!.Object.WorldPosition = bob.Battle.WorldOf(place));
        Pass(20);
        Assert.Empty(ann.Battle.GetPlayer(bob.Id)!.obtainedOrbs);

        // She took so many that none fits any more.
        ann.Do(() => ann.Side.ObtainOrbCost(ann.Side.MaxOrbCosts));
        ann.Do(() => ann.Battle.HittedOrbEvent(ann.Id, dream));
        Assert.True(ann.Battle.orbManager.FindObject(dream)!.IsActivatedOrb);
        Until("Bob has no dream.", () =>
        {
            if (bob.Side.obtainedOrbs.Count == 0) bob.Do(() => bob.Battle.HittedOrbEvent(bob.Id, dream));
            return bob.Side.obtainedOrbs.Count == 1 && !ann.Battle.orbManager.FindObject(dream)!.IsActivatedOrb;
        });
    }

    /// What the master makes for the room, all have, and only he makes it.
    [Fact]
    public void SharedBulletsAndTheirMoversFollowTheMaster()
    {
        WardMember ann = ward.Enter("Ann"), bob = ward.Enter("Bob");
        Begin(1);
        var pools = ward.Members.Select(member => member.Ask(() => new RelayBulletObjectPool(3, member.Battle.Object))).ToArray();
        foreach (var (member, pool) in ward.Members.Zip(pools)) member.Do(pool.SetDefaultCountObject);
        Assert.Equal([3, 0], pools.Select(pool => pool.GetPoolCount()));
        Until("Bob sees none.", () => Bullets(bob) == 3);
        Assert.Throws<InvalidOperationException>(() => bob.Do(() => pools[1].Pop()));

        // The one that flies comes back, and is there once.
        ann.Do(() => pools[0].Pop());
        ann.Do(pools[0].ChangeMasterClient);
        ann.Do(pools[0].ChangeMasterClient);
        Assert.Equal(3, pools[0].GetPoolCount());
        ann.Do(pools[0].Dispose);
        Until("Bob keeps them.", () => Bullets(bob) == 0);

        var clocks = ward.Members.Select(member => member.Ask(() =>
        {
            var thing = new SceneObject("clock");
            var clock = thing.Add<Ticking>();
            clock.ownedPlayerID = member.Battle.enemyPlayerID;
            thing.Add<MultiBattleObjectUpdater>().Init(clock, ignoreCondition: true);
            return clock;
        })).ToArray();
        Pass(5);
        Assert.All(clocks, clock => Assert.True(clock.Extra > 0));
        Assert.Equal([true, false], clocks.Select(clock => clock.Updates > 0)); // one that fails goes on
        int before = clocks[0].Updates;
        ann.Do(() => clocks[0].Object.Get<MultiBattleObjectUpdater>().Dispose());
        Pass(5);
        Assert.Equal(before, clocks[0].Updates);
    }

    sealed class Ticking : BattleObject
    {
        public int Updates, Extra;
        public override void ExtraUpdate(float time) => Extra++;

        public override void OnUpdate(float time)
        {
            Updates++;
            throw new InvalidOperationException("It always fails.");
        }
    }

    static int Bullets(WardMember member) => member.Ask(() => member.App.All<BulletObject>()).Count(bullet => bullet.Object.Own<RelayView>()!.Id != 0);

    static BattleUIManager Root(WardMember member) => member.Ask(static () => BattleUIManager.Instance!);

    static List<EtcUIPlayerIcon> Faces(WardMember member) => Root(member).EtcUI.playerIconContainer.All<EtcUIPlayerIcon>();

    static EtcUIPlayerIcon Of(WardMember member, string name) => Faces(member).Single(face => face.playerName == name);

    static T? Popup<T>(WardMember member) where T : PopupItem => member.Ask(static () => PopupManager.Instance.popupItems.OfType<T>().FirstOrDefault());

    /// Names what lies over something else, or sticks out of the window.
    static string Covered(WardMember member) => member.Ask(() =>
    {
        var (root, card) = (BattleUIManager.Instance!, member.App.Host.Graphics);
        var window = new Vector2(card?.Width ?? 720, card?.Height ?? 1280);
        SceneObject?[] all = [.. Faces(member).Select(face => face.Object), .. root.EtcUI.bossIconContainer.All<EtcUIBossIcon>().Select(icon => icon.Object),
            root.btnLeave, root.emojiButton, root.MainProcessUI.btnTeamInfo, root.MainProcessUI.multiGiftButtonObj, root.EtcUI.observeModeObject, root.EtcUI.topView!.Object];
        var areas = all.Where(one => one is { ActiveInTree: true }).Select(one =>
        {
            var (place, box) = (Canvas.PlaceOf(one!)!.Value, one!.Box!);
            return (one.Path, Low: Vector2.Transform(box.Corner, place), High: Vector2.Transform(box.Corner + box.Size, place));
        }).ToArray();
        var faults = areas.Where(one => one.Low.X < -1 || one.Low.Y < -1 || one.High.X > window.X + 1 || one.High.Y > window.Y + 1).Select(one => one.Path + " sticks out");
        for (int i = 0; i < areas.Length; i++)
            for (int other = i + 1; other < areas.Length; other++)
            {
                var shared = Vector2.Min(areas[i].High, areas[other].High) - Vector2.Max(areas[i].Low, areas[other].Low);
                if (shared is { X: > 1, Y: > 1 }) faults = faults.Append($"{areas[i].Path} and {areas[other].Path}");
            }
        return string.Join('\n', faults);
    });

    static void Click(WardMember member, SceneObject one) => member.Do(() => member.App.Pointer.Click(one));
}
