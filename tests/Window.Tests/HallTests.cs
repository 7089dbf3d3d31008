using Dev;
using ZP.Game.Common;

namespace WindowTests;

/// How players come together before a shared night: by the screens, over the real servers.
public sealed class HallTests : IDisposable
{
    readonly SharedWard house;

    public HallTests()
    {
        Assert.NotEmpty(Repository.Content);
        house = new();
    }

    public void Dispose() => house.Dispose();

    [Fact]
    public void FriendsMeetByAKey()
    {
        var (ann, bob) = (Enter("Ann"), Enter("Bob"));
        At(ann, static door => door.MakePrivate());
        Until("Ann has no room.", () => Hall(ann) != null);
        string key = Hall(ann)!.RoomName;
        Assert.Equal(9, key.Length);

        At(bob, static door => door.JoinPrivate());
        Type(bob, "ABC");
        Assert.IsType<PopupMultiJoinPrivateRoom>(Top(bob));
        Type(bob, key.ToLowerInvariant());
        Until("They do not meet.", () => Seats(bob) == "Ann* Bob" && Seats(ann) == "Ann* Bob");
        Assert.Equal((true, false), (Hall(ann)!.masterUI.Active, Hall(bob)!.masterUI.Active));

        // Only she chooses the ward: the one before, of three.
        int ward = (Hall(bob)!.selctedMap.selectedData!.id + 1) % 3 + 1;
        bob.Do(() => Hall(bob)!.selctedMap.NextMap());
        ann.Do(() => Hall(ann)!.selctedMap.PrevMap());
        Until("Bob does not see the ward.", () => Hall(bob)!.selctedMap.selectedData!.id == ward);
        Assert.Equal((ward, ward), (Hall(ann)!.selctedMap.selectedData!.id, bob.Room.selectedCampaignData!.id));

        ann.Do(() => Hall(ann)!.OnClickExit());
        Until("Bob does not lead.", () => Seats(bob) == "Bob*" && Hall(bob)!.masterUI.Active && Hall(bob)!.selctedMap.arrows.TrueForAll(static arrow => arrow.Active));
        Until("Ann is not back.", () => ann.App.Scene?.Name == "TQMainScene" && ann.Ask(static () => TQRootV2.Instance.player.mainSceneEvent.enterMultiplay));

        // For practice the key has a letter more, which nobody sees.
        At(ann, static door => door.MakeFreePrivate());
        Until("Ann has no room for practice.", () => Hall(ann)?.freeRoomNoticeObj.Active == true);
        Assert.Equal(Hall(ann)!.RoomName + "F", ann.Room.Relay.RoomName);
        bob.Do(() => Hall(bob)!.OnBackKey());
        Until("Bob is not back.", () => bob.App.Scene?.Name == "TQMainScene" && !bob.Room.Relay.IsConnected);
        At(bob, static door => door.JoinFreeRoom());
        Type(bob, Hall(ann)!.RoomName);
        Until("They do not practise.", () => Seats(bob) == "Ann* Bob" && Seats(ann) == "Ann* Bob");
    }

    /// He asks again, and twice, when he has left the room, and is not yet out of the relay's lobby.
    [Fact]
    public void NothingCoversTheNextRoom()
    {
        WardMember ann = Enter("Ann"), bob = Enter("Bob");
        JoinPublic(ann, bob);
        bob.Do(() => Match(bob).OnCancel());
        Until("Bob does not go.", () => !bob.Room.Relay.IsInRoom);
        At(bob, static door => door.JoinPublic());
        At(bob, static door => door.JoinPublic());
        Until("Bob does not come again.", () => ann.Room.Relay.Players.Count == 2 && Top(bob) is PopupMultiPlayMatch);
        Assert.False(bob.Ask(static () => TQLoadingLayer.Instance.IsActivating));
    }

    /// The way out of a room takes a moment, in which he asks for the next.
    [Fact]
    public void WhoeverChangesHisMindComesToHisRoom()
    {
        var ann = Enter("Ann");
        JoinPublic(ann);
        ann.Do(() => Match(ann).OnCancel());
        At(ann, static door => door.MakeFreePrivate());
        Until("Ann has no room.", () => Hall(ann)?.freeRoomNoticeObj.Active == true);
    }

    /// It was a long way out of the last one: he has lost patience, and plays alone.
    [Fact]
    public void TheNextRoomTakesNobodyOutOfHisOwnNight()
    {
        var ann = Enter("Ann");
        JoinPublic(ann);
        ann.Do(() => Match(ann).OnCancel());
        At(ann, static door => door.MakePrivate());
        ann.App.SceneMakers["Night"] = static () => new SceneObject("night").Add<TQBattleScene>();
        ann.App.LoadScene("Night");
        Until("She does not go.", () => !ann.Room.Relay.IsInRoom && !ann.App.GoesOnUnseen);
        for (int i = 0; i < 100; i++) ann.App.Frame(0.02);
        Assert.Equal(("Night", false), (ann.App.Scene!.Name, ann.App.GoesOnUnseen));
    }

    /// Doors take a moment to open, and he may press a second one meanwhile: neither the first room nor a late answer holds him.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OfTwoDoorsTheLastOneCounts(bool isFirstOpen)
    {
        var ann = Enter("Ann");
        if (isFirstOpen) JoinPublic(ann);
        else
        {
            At(ann, static door => door.JoinPrivate());
            Type(ann, "WRONGKEYS");
            Until("There is no relay.", () => ann.Room.Relay.IsInLobby);
            ann.Do(ann.Room.Relay.SendPacket);
        }
        At(ann, static door => door.MakePrivate());
        Until("Ann has no room.", () => Hall(ann) != null);
        Assert.NotNull(ann.Room.multiPlayRecord); // or her night would bring nothing
    }

    /// A wrong key takes him out of the relay's lobby, and a second door opens just then.
    [Fact]
    public void AfterAWrongKeyTheNextDoorOpens()
    {
        var ann = house.Enter("Ann", LineQuality.Of("100-100"));
        At(ann, static door => door.JoinPrivate());
        Type(ann, "WRONGKEYS");
        Until("Nobody refuses it.", () => ann.Room.reqType == MultiPlayRoomReq.NONE);
        ann.Do(ann.Room.Relay.SendPacket);
        for (int i = 0; i < 5; i++) ann.App.Frame(0.02);
        At(ann, static door => door.MakePrivate());
        Until("Ann has no room.", () => Hall(ann) != null);
    }

    /// Whatever he presses while the door opens.
    [Fact]
    public void ARoomForPracticeIsShownAsOne()
    {
        var ann = Enter("Ann");
        At(ann, static door =>
        {
            door.MakeFreePrivate();
            door.JoinPrivate();
        });
        Until("Ann has no room.", () => Hall(ann) != null);
        Assert.Equal((true, 9), (Hall(ann)!.freeRoomNoticeObj.Active, Hall(ann)!.RoomName.Length));
    }

    [Fact]
    public void APublicRoomFillsUpAndBegins()
    {
        var (ann, bob) = (Enter("Ann"), Enter("Bob"));
        At(ann, static door => door.JoinPublic());
        Until("Ann does not wait.", () => Top(ann) is PopupMultiPlayMatch && ann.Room.Relay.GetRoomProperty("matchTime", 0f) is 28);
        At(bob, static door => door.JoinPublic());
        Until("Bob does not come.", () => ann.Room.Relay.Players.Count == 2 && Top(bob) is PopupMultiPlayMatch);
        Until("Their clocks differ.", () => Match(bob).countDown.Value == Match(ann).countDown.Value);
        Assert.Equal(["thumb:of=pip", "thumb:of=pip"], Match(ann).checkObject.Where(static seat => seat.Active).Select(static seat => seat.Own<Morvale.SpriteRenderer.MVSpriteAtlasImageRenderer>()!.spriteName));

        // She goes at the last moment: her next room does not begin by itself, and he may sleep alone.
        Until("The bar does not show how long they have waited.", () => Match(bob).matchingProgress.Amount is > 0 and < 0.5f);
        End(ann);
        string dark = ann.Ask(static () => "MATCHING_START".GetML());
        Until("Nobody turns off the light.", () => Match(ann).countDown.Value == dark && Match(bob).countDown.Value == dark);
        ann.Do(() => Match(ann).OnCancel());
        Until("She does not go.", () => bob.Room.Relay.Players.Count == 1 && !ann.Room.Relay.IsConnected);
        At(ann, static door => door.MakePrivate());
        Until("Nobody asks Bob.", () => Top(bob) is PopupConfirm && Hall(ann) != null);
        for (int i = 0; i < 200; i++) ann.App.Frame(0.02);
        Assert.Equal((true, "TQMultiPlayLobby"), (ann.Room.Relay.IsRoomOpen, ann.App.Scene!.Name));
        bob.Do(() => ((PopupConfirm)Top(bob)!).OnConfirm());
        Until("Bob's night does not begin.", () => bob.App.Scene!.Name == "TQMultiplayCampaign" && bob.Ask(static () => PopupManager.Instance.popupItems.Count) == 0);
    }

    /// The night begins in the moment in which he goes: it begins without him.
    [Fact]
    public void WhoeverGoesAtTheLastMomentIsNotAskedFor()
    {
        WardMember ann = Enter("Ann"), bob = Enter("Bob");
        JoinPublic(ann, bob);
        Until("They do not meet.", () => ann.Room.Relay.Players.Count == 2);
        ann.Do(ann.Room.StartGame);
        SharedWard.Until("Nobody has a number.", () => ann.Room.Relay.LocalPlayer.BattleID == 1, [ann]);
        bob.Do(() => Match(bob).OnCancel());
        Until("The night does not begin.", () => ann.App.Scene!.Name == "TQMultiplayCampaign" && !bob.Room.Relay.IsConnected);
        Assert.Equal(-1, bob.Id);
    }

    /// At midnight the lobby puts away what its player waits in, and a line may break while the light goes out.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APublicRoomWaitsForNobodyWhoIsGone(bool isMidnight)
    {
        WardMember ann = Enter("Ann"), bob = Enter("Bob"), cat = Enter("Cat");
        JoinPublic(ann, bob, cat);
        if (isMidnight) ann.Do(static () => PopupManager.Instance.CloseAllPopup());
        else
        {
            End(ann);
            ann.Do(ann.Room.Relay.SendPacket);
            SharedWard.Until("It stays light.", () => new[] { bob, cat }.All(member => Match(member).matchingProgress.Amount == 1), [bob, cat]);
            house.Lose(ann);
        }
        Until("The night does not begin.", () => new[] { bob, cat }.All(member => member.App.Scene!.Name == "TQMultiplayCampaign"));
    }

    /// The light went out for a full room, and whoever leads it now had seen somebody go: he still counts.
    [Fact]
    public void WhoeverTurnsTheLightOnAgainTurnsItOff()
    {
        WardMember ann = Enter("Ann"), bob = Enter("Bob");
        JoinPublic(ann, bob);
        Set(1);
        string dark = ann.Ask(static () => "MATCHING_START".GetML());
        Until("It stays light.", () => Match(ann).countDown.Value == dark);
        Set(2);
        Until("The night does not begin.", () => house.Members.All(static member => member.App.Scene!.Name == "TQMultiplayCampaign"));

        void Set(float seconds) => ann.Do(() => ann.Room.Relay.SetRoomProperties(new() { ["matchTime"] = seconds }));
    }

    /// Her time is up, and he is let in before the relay hears of it: he need not wait until she answers. A "no" means no more.
    [Fact]
    public void WhoeverComesAtTheLastMomentIsNotKeptWaiting()
    {
        WardMember ann = Enter("Ann"), bob = Enter("Bob");
        JoinPublic(ann);
        ann.Room.Relay.SendRate = 1;
        Until("Nobody asks Ann.", () => Top(ann) is PopupConfirm);
        At(bob, static door => door.JoinPublic());
        SharedWard.Until("Bob does not come.", () => Top(bob) is PopupMultiPlayMatch, [bob]);
        Until("She does not hear of him.", () => ann.Room.Relay.Players.Count == 2);
        ann.Do(() => Top(ann)!.OnCancel());
        Until("The night does not begin.", () => house.Members.All(static member => member.App.Scene!.Name == "TQMultiplayCampaign"));
    }

    /// The time is up.
    static void End(WardMember master) => master.Do(() => master.Room.Relay.SetRoomProperties(new() { ["matchTime"] = 0f }));

    static TQMultiPlayLobby? Hall(WardMember member) => member.App.Only<TQMultiPlayLobby>() is { RoomName: not "" } hall ? hall : null;

    static PopupMultiPlayMatch Match(WardMember member) => member.App.Only<PopupMultiPlayMatch>()!;

    static PopupItem? Top(WardMember member) => member.Ask(static () => PopupManager.Instance.popupItems.LastOrDefault());

    /// Who sits where; the master has a star.
    static string Seats(WardMember member) => string.Join(' ', Hall(member)!.joinedPlayerUIs.Where(static seat => seat.Object.Active)
        .Select(static seat => seat.thumb.txtCharName.Value + (seat.masterMark.Active ? "*" : "")));

    static void Type(WardMember member, string key) => member.Do(() =>
    {
        var popup = (PopupMultiJoinPrivateRoom)Top(member)!;
        popup.txtNext.Text = key;
        popup.OnConfirm();
    });

    /// Through one of the doors to the shared wards.
    static void At(WardMember member, Action<UILayerMultiReady> enter) => member.Do(() =>
    {
        var screen = new SceneObject("canvas");
        screen.Add<Canvas>();
        var door = member.App.Prefabs.Load("layer-multi").Clone(screen).Get<UILayerMultiReady>();
        door.SetActive(true);
        door.Init(ignoreShowHelp: true);
        enter(door);
    });

    /// One after the other, until each of them waits.
    void JoinPublic(params WardMember[] members)
    {
        foreach (var member in members)
        {
            At(member, static door => door.JoinPublic());
            Until("Somebody does not wait.", () => Top(member) is PopupMultiPlayMatch);
        }
    }

    WardMember Enter(string name) => house.Enter(name);

    void Until(string what, Func<bool> done) => SharedWard.Until(what, done, house.Members);
}
