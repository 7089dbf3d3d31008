public sealed partial class RelayClient
{
    readonly Dictionary<int, RelayView> views = [];
    int made;

    /// What others may have us make.
    public Predicate<RelayThing> Accepts { get; set; } = static _ => false;

    /// Makes an object with a RelayView here and, as soon as they hear of it, on all others. A room's own object outlives whoever made it.
    public SceneObject? Make(string path, Vector3 place, bool isRooms, params object?[] data)
    {
        if (!IsInRoom || (isRooms && !IsMaster)) return null;
        int id = LocalPlayer.Number * RelayMessage.ThingsEach + ++made;
        Send(RelayWord.Make, id, path, place.X, place.Y, place.Z, isRooms, data);
        return Make(id, path, place, isRooms ? null : LocalPlayer, LocalPlayer, data);
    }

    /// On all clients. For whoever controls it.
    public void Destroy(RelayView view)
    {
        if (view.IsGone || !view.IsMine) return;
        if (views.Remove(view.Id)) Send(RelayWord.Destroy, view.Id);
        view.Object.Destroy();
    }

    /// It goes out before it runs here: what it brings about must reach the others after it.
    internal void Call(RelayView view, string name, RelayTarget target, RelayPlayer? player, object[] values)
    {
        bool runsHere = target == RelayTarget.All || (target == RelayTarget.Master ? IsMaster : target == RelayTarget.One && player == LocalPlayer);
        if (IsInRoom && (target is RelayTarget.All or RelayTarget.Others || !runsHere)) Send(RelayWord.Call, [view.Id, name, (int)target, player?.Number ?? 0, .. values]);
        if (runsHere) view.Run(name, values, from: null);
    }

    SceneObject? Make(int id, string path, Vector3 place, RelayPlayer? owner, RelayPlayer by, object?[] data)
    {
        var thing = App.Assets.Load<SceneObject>(path)?.Clone();
        if (thing?.Own<RelayView>() is not { } view)
        {
            Log.Error($"There is nothing to share at {path}.");
            thing?.Destroy();
            return null;
        }
        (thing.Active, thing.WorldPosition) = (true, place);
        (view.Id, view.Owner, view.Client) = (id, owner, this);
        views[id] = view;
        view.Tell(new(by, view, data));
        return thing;
    }

    void DestroyThingsOf(RelayPlayer player)
    {
        foreach (var view in views.Values.Where(view => view.Owner == player).ToList())
        {
            views.Remove(view.Id);
            if (!view.IsGone) view.Object.Destroy();
        }
    }

    void WriteStreams()
    {
        foreach (var view in views.Values)
            if (!view.IsGone && view.IsMine && view.Write() is { } written) Send(RelayWord.Stream, view.Id, written);
    }

    void HearView(RelayPlayer from, RelayMessage message)
    {
        int id = message.Get<int>(1);
        if (message.Word == RelayWord.Make)
        {
            string path = message.Get<string>(2);
            var (place, isRooms, data) = (new Vector3(message.Get<float>(3), message.Get<float>(4), message.Get<float>(5)), message.Get<bool>(6), message.Get<object?[]>(7));
            if (views.ContainsKey(id) || !float.IsFinite(place.X + place.Y + place.Z) || !Accepts(new(from, path, isRooms, data))) Log.Warning($"{from.Name} shares what nobody wants: {Plain(path)}");
            else Make(id, path, place, isRooms ? null : from, from, data);
        }
        else if (views.TryGetValue(id, out var view) && !view.IsGone)
            switch (message.Word)
            {
                case RelayWord.Call: view.Run(message.Get<string>(2), message.Values[5..], from); break;
                case RelayWord.Stream: view.Read(message.Get<object?[]>(2), from); break;
                case RelayWord.Destroy:
                    views.Remove(id);
                    view.Object.Destroy();
                    break;
            }
    }
}
