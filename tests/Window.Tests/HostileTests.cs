using System.Reflection;
using Dev;
using Shared;
using ZP.Game.Battle.Logic;

namespace WindowTests;

/// Somebody with a client of his own making comes into a room. The others play on, and have what they had.
public sealed class HostileTests : IDisposable
{
    const int Calls = 6000, InFrame = 40;

    readonly SharedWard ward = new();
    readonly Random chance = new(5);

    public void Dispose() => ward.Dispose();

    /// Every call that a room knows, in anybody's name and with any value.
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void NoCallTouchesWhatBelongsToOthers(int wardId)
    {
        var (ann, bob, mal) = Begin(wardId);
        var (before, gold, process) = (Things(ann, mal), Purse(ann, ann) + Purse(ann, bob), ann.Battle.battleProcess);
        Assert.Equal(before, Things(bob, mal));

        var calls = new[] { typeof(MultiPlayBattleHandler), typeof(MultiPlayUnitObject), typeof(MultiPlayEnemyUnitObject) }
            .SelectMany(type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)).Where(method => method.IsDefined(typeof(RelayCallAttribute))).ToArray();
        Assert.True(calls.Length > 40);
        int[] views = [.. ann.Battle.totalObjectList.Values.Select(one => one.Object.Own<RelayView>()?.Id ?? 0).Append(ann.Handler.Object.Get<RelayView>().Id).Where(id => id > 0)];
        int[] things = [.. ann.Battle.totalObjectList.Keys, .. TowerIds(ann), 1, 2, 3, 3, 3, 0, -1, int.MaxValue, int.MinValue];
        for (int i = 0; i < Calls; i++)
        {
            var call = calls[i % calls.Length];
            object?[] values = [.. call.GetParameters().Select(parameter => Any(parameter.ParameterType, things))];
            mal.Do(() => mal.Room.Relay.Send(RelayWord.Call, [views[chance.Next(views.Length)], call.Name, chance.Next(-1, 5), chance.Next(5), .. values]));
            if (i % InFrame == 0) Frame();
        }
        for (int i = 0; i < 10; i++) Frame();

        Assert.Equal(before, Things(ann, mal));
        Assert.Equal(before, Things(bob, mal));
        Assert.Equal((process, process), (ann.Battle.battleProcess, bob.Battle.battleProcess));
        // He may give away what he has.
        Assert.InRange(Purse(ann, ann) + Purse(ann, bob), gold, gold + 1500);
        AllIsWell(ann, bob);
    }

    /// Every word of the relay, in somebody else's place.
    [Fact]
    public void NoWordSpeaksForOthers()
    {
        var (ann, bob, mal) = Begin(1);
        string before = Things(ann, mal), room = string.Join(' ', ann.Room.Relay.RoomProperties);
        int monster = ann.Battle.Enemy!.GetFirstUnit()!.Object.Get<RelayView>().Id, patient = ann.Side.mainPlayerObject!.Object.Get<RelayView>().Id;
        int ward = ann.Handler.Object.Get<RelayView>().Id, own = mal.Side.mainPlayerObject!.Object.Get<RelayView>().Id;
        var map = ann.Ask(() => MultiPlayCampaignDataManager.Instance.FindObject(1).mapFileName);
        const string Monster = "MultiplayPrefabs/Units/MultiplayEnemyUnitObject", Patient = "MultiplayPrefabs/Units/MultiplayUnitObject";
        string bed = $"{ann.Side.linkedBedObject!.Location.x}|{ann.Side.linkedBedObject.Location.y}|0";
        int next = 3 * RelayMessage.ThingsEach + 500;
        Dictionary<string, object?> lies = new() { ["publicId"] = "ANN", ["charId"] = 1007, ["skillLv"] = 99, ["bossKillCount"] = 999, ["HP"] = 50f, ["skillCardIds"] = "1|1|1" };
        (RelayWord Word, object?[] Values)[] words =
        [
            (RelayWord.Hello, ["", "us", "9"]), (RelayWord.JoinLobby, []), (RelayWord.LeaveLobby, []),
            (RelayWord.Create, ["Mal", lies, "ROOM", 4, true, new Dictionary<string, object?>()]), (RelayWord.Join, ["Mal", lies, ann.Room.RoomName]), (RelayWord.JoinRandom, ["Mal", lies]),
            (RelayWord.Properties, [new Dictionary<string, object?> { ["token"] = "x", ["scenarioId"] = 3, ["killCount"] = 9999, [ann.Room.Relay.LocalPlayer.PublicID] = 3 }]),
            (RelayWord.Flags, [true, true]), (RelayWord.Event, [RoomEventCode.EVENT_START_GAME]), (RelayWord.Event, [7]),
            (RelayWord.MemberProperties, [1, lies]), (RelayWord.MemberProperties, [2, lies]), (RelayWord.MemberProperties, [3, lies]), (RelayWord.MemberProperties, [9, lies]),
            // Monsters beside her bed, another ward, another's patient, a second one of his own, and numbers that are hers.
            (RelayWord.Make, [next++, Monster, 1f, 1f, 0f, true, new object?[] { ann.Battle.enemyPlayerID, 2001, 5, 5, true }]),
            (RelayWord.Make, [next++, Monster, 1f, 1f, 0f, false, new object?[] { ann.Battle.enemyPlayerID, 2001, 5, 5, true }]),
            (RelayWord.Make, [next++, $"Prefabs/Campaign/{map}", 1f, 1f, 0f, true, Array.Empty<object?>()]), (RelayWord.Make, [next++, $"Prefabs/Campaign/{map}", 1f, 1f, 0f, false, Array.Empty<object?>()]),
            (RelayWord.Make, [next++, Patient, 1f, 1f, 0f, false, new object?[] { 1000, bed, 1 }]), (RelayWord.Make, [next++, Patient, 1f, 1f, 0f, false, new object?[] { 1000, bed, 3 }]),
            (RelayWord.Make, [next++, Patient, float.NaN, 1f, 0f, false, new object?[] { "", null, 3 }]), (RelayWord.Make, [RelayMessage.ThingsEach + 400, Patient, 1f, 1f, 0f, false, Array.Empty<object?>()]),
            (RelayWord.Destroy, [monster]), (RelayWord.Destroy, [patient]), (RelayWord.Destroy, [ward]),
            (RelayWord.Stream, [monster, new object?[] { new object?[] { 0f, 0f, 0f }, new object?[] { 1L } }]), (RelayWord.Stream, [ward, new object?[] { new object?[] { 9999f } }]),
            (RelayWord.Stream, [patient, new object?[] { new object?[] { 0f, 0f, 0f }, new object?[] { "1|1|0|True" } }]),
            (RelayWord.Stream, [own, new object?[] { new object?[] { float.NaN, 1e30f, 0f }, new object?[] { "99999|-5|0|True" }, new object?[] { null } }]),
            (RelayWord.Entered, []), (RelayWord.Gone, [1, 3]), (RelayWord.Left, []), ((RelayWord)200, ["x"])
        ];
        // His own game would go home.
        mal.Room.Relay.Listener = null;
        foreach (var (word, values) in words)
        {
            mal.Do(() => mal.Room.Relay.Send(word, values));
            for (int i = 0; i < 5; i++) Frame();
            Assert.True(mal.Room.Relay.IsConnected, $"{word} ended his connection.");
        }
        Assert.Equal((before, before), (Things(ann, mal), Things(bob, mal)));
        Assert.Equal(room, string.Join(' ', ann.Room.Relay.RoomProperties));
        foreach (var player in bob.Room.Relay.Players) Assert.Equal((1000, 1, 0), (player.Get("charId", 0), player.Get("skillLv", 0), player.Get("bossKillCount", -1)));
        AllIsWell(ann, bob);
    }

    public enum Excess { Long, Often, Garbled, Wide }

    /// Whoever says too much, or what is no message, loses his own connection and nobody else's.
    [Theory]
    [InlineData(Excess.Long), InlineData(Excess.Often), InlineData(Excess.Garbled), InlineData(Excess.Wide)]
    public void TooMuchEndsHisOwnConnection(Excess how)
    {
        var (ann, bob, mal) = Begin(1);
        int view = ann.Handler.Object.Get<RelayView>().Id;
        mal.Do(() =>
        {
            var relay = mal.Room.Relay;
            switch (how)
            {
                // It is as long as a message may be, until the relay says whose it is.
                case Excess.Long: relay.Send(RelayWord.Call, view, new string('x', RelayMessage.Most - 22), (int)RelayTarget.Others, 0); break;
                case Excess.Often:
                    for (int i = 0; i < 11_000; i++) relay.Send(RelayWord.Call, view, "Emoji", (int)RelayTarget.Others, 0, 3, 1);
                    break;
                case Excess.Garbled: relay.Send(RelayWord.Call, "view"); break;
                case Excess.Wide:
                    for (int i = 0; i < 40; i++) relay.Send(RelayWord.Call, view, "UpgradesFree", (int)RelayTarget.Others, 0, new string('1', 60_000));
                    break;
            }
            relay.SendPacket();
        });
        SharedWard.Until("He stays.", () => !mal.Room.Relay.IsInRoom && bob.Room.Relay.Players.Count == 2, ward.Members);
        AllIsWell(ann, bob, 2);
    }

    /// Ann leads; all three sleep, the honest ones have built, and a monster has come.
    (WardMember Ann, WardMember Bob, WardMember Mal) Begin(int wardId)
    {
        var (ann, bob, mal) = (ward.Enter("Ann"), ward.Enter("Bob"), ward.Enter("Mal"));
        ward.Gather(wardId, ann, bob, mal);
        ann.Do(ann.Room.StartGame);
        SharedWard.Until("The night does not begin.", () => ward.AllPlay, ward.Members);
        ward.LieDown();
        var place = ann.Battle.Neutral!.firstEnemyTargets.Count > 0 ? ann.Battle.Enemy!.spawnNodes.FirstOrDefault()?.coordinate : null;
        ann.Do(() => ann.Battle.SpawnUnitEvent(ann.Battle.enemyPlayerID, place ?? ann.Battle.GetStartLocation(1)!.coordinate, 2001, 0, false));
        SharedWard.Until("No monster.", () => bob.Battle.Enemy!.GetFirstUnit() != null && mal.Battle.Enemy!.GetFirstUnit() != null, ward.Members);
        return (ann, bob, mal);
    }

    void Frame()
    {
        foreach (var member in ward.Members) member.App.Frame(0.02);
    }

    object? Any(Type type, int[] things) => type == typeof(int) ? things[chance.Next(things.Length)]
        : type == typeof(long) ? chance.Next(4) switch { 0 => 1_000_000_000_000L, 1 => -1_000_000_000_000L, 2 => 50L, _ => 0L }
        : type == typeof(float) ? chance.Next(4) switch { 0 => float.NaN, 1 => 1e9f, 2 => -1f, _ => 1f }
        : type == typeof(bool) ? chance.Next(2) == 0
        : type == typeof(string) ? chance.Next(4) switch { 0 => "", 1 => string.Join('|', things), 2 => """{"TargetId":1,"DamageAmount":9999}""", _ => $"{things[chance.Next(things.Length)]}" }
        : null;

    static int[] TowerIds(WardMember member) => member.Ask(() => TowerDataManager.Instance.GetAllObjects().Select(row => row.id).ToArray());

    static long Purse(WardMember seen, WardMember whose) => seen.Battle.GetPlayer(whose.Id)!.playerGold;

    /// All that is not his, as somebody sees it.
    static string Things(WardMember member, WardMember but) => string.Join('\n', member.Battle.totalObjectList.Values.Where(one => one.ownedPlayerID != but.Id).OrderBy(one => one.GetObjectID())
        .Select(one => $"{one.GetObjectID()} {one.GetType().Name} {one.templateID} {one.ownedPlayerID} {one.NowHP}/{one.MaxHP} {(one is TowerObject ? one.Location : default)}"));

    static void AllIsWell(WardMember ann, WardMember bob, int members = 3)
    {
        foreach (var member in new[] { ann, bob })
        {
            Assert.Empty(member.Errors);
            Assert.True(member.Room.Relay is { IsConnected: true, IsInRoom: true });
            Assert.Equal((members, 1), (member.Room.Relay.Players.Count, member.Room.Relay.Master.Number));
        }
    }
}
