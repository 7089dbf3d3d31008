using Engine;
using Servers;
using Shared;

namespace Dev;

/// Several whole games with servers and a relay of their own. All run on the thread that asks for it.
sealed class SharedWard : IDisposable
{
    /// Seconds of a frame while they wait.
    const double Frame = 0.02;

    readonly List<WardMember> members = [];
    readonly string folder;
    readonly DirectHost host;
    readonly WardClock clock = new();

    public SharedWard()
    {
        folder = Directory.CreateTempSubdirectory("ward").FullName;
        host = new(OwnHouse.Settings(folder, clock: clock));
    }

    public IReadOnlyList<WardMember> Members => members;

    /// Everybody's night has begun.
    public bool AllPlay => members.TrueForAll(static member => member.Ask(static () => App.Current.Only<TQMultiplayCampaign>()) is { loadingObject.Active: false });

    public void Dispose()
    {
        foreach (var member in members) member.Dispose();
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// Through: what lies between the player and the servers.
    public WardMember Enter(string name, LineQuality? quality = null, IGraphics? card = null, TQLanguageType language = TQLanguageType.EN, Func<INetwork, INetwork>? through = null)
    {
        INetwork direct = new DirectNetwork(host);
        if (through != null) direct = through(direct);
        var line = quality == null ? null : new BadLine(direct, quality, members.Count + 1);
        var member = new WardMember(line ?? direct, name, Path.Combine(folder, name), card, language);
        line?.Clock = () => member.App.Clock.Real;
        members.Add(member);
        clock.Follow(member.App);
        return member;
    }

    /// As if the machine went out.
    public void Lose(WardMember member)
    {
        member.Dispose();
        members.Remove(member);
    }

    /// The first opens a room, where the others come.
    public void Gather(int ward, WardMember first, params WardMember[] others)
    {
        first.Do(() =>
        {
            first.Room.selectedCampaignData = MultiPlayCampaignDataManager.Instance.FindObject(ward);
            first.Room.Initialization(MultiPlayRoomReq.CREATE);
        });
        Until("There is no room.", () => first.Room.Relay.IsInRoom, members);
        foreach (var other in others) other.Do(() => other.Room.Initialization(MultiPlayRoomReq.PRIVATE, first.Room.RoomName));
        Until("Not all are here.", () => first.Room.Relay.Players.Count == 1 + others.Length, members);
    }

    /// He goes to a bed and lies down, as soon as he can have come there.
    public void LieDown(WardMember member, int bed) => Until("He has no bed.", () =>
    {
        if (member.Side.linkedBedObject == null) member.Do(() => member.Handler.OccupyBedRPC(member.Id, bed));
        return members.TrueForAll(one => one.Battle.GetPlayer(member.Id)!.linkedBedObject != null);
    }, members);

    /// All, each in the next free one.
    public void LieDown()
    {
        foreach (var member in members)
            LieDown(member, member.Battle.Neutral!.bedTowerNodes.Select(node => node.tileOwner).First(id => member.Battle.FindObject(id)!.ownedPlayerID == member.Battle.neutralPlayerID));
    }

    /// Runs their games until something is so.
    public static void Until(string what, Func<bool> done, IReadOnlyList<WardMember> members)
    {
        for (int i = 0; i < 6000; i++)
        {
            if (Look()) return;
            foreach (var member in members) member.App.Frame(Frame);
        }
        throw new TimeoutException(what + "\n" + string.Join('\n', members.SelectMany(member => member.Problems.Distinct().Prepend(member.Room.Relay.LocalPlayer.Name))));

        bool Look()
        {
            // What it asks for may be gone.
            try { return done(); }
            catch (NullReferenceException) { return false; }
        }
    }
}
