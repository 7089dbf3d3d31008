using Game.Tests.Server;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

namespace Game.Tests.Lobby.Desk;

/// Popups over the lobby, and a server that answers by path. What it has no answer for it refuses.
public abstract class DeskStage : LobbyStage
{
    protected readonly Dictionary<string, ResponseGame> answers = [];

    protected DeskStage(string data = "") : base(data)
    {
        server.Answer = asked => answers.TryGetValue(asked.Path, out var reply) ? Send(asked.Path, reply) : server.Send(asked.Path, new ResponseGame { header = Header(false) });
        TQRootV2.Instance.StartOffline();
    }

    protected static TQRootV2 Root => TQRootV2.Instance;

    /// What the server was asked, in order.
    protected string Asked => string.Join(' ', server.Requests.Select(static one => one.Path));

    protected PopupItem? Top => Popups.popupItems.LastOrDefault();

    /// The question on top, and its answer.
    protected string Question => Top is PopupConfirm { txtContent.Value: var text } ? text : "";

    protected T Open<T>(Action<T> show) where T : PopupItem
    {
        var popup = Popups.OpenPopup<T>();
        show(popup);
        hub.Screen.Wait(0.3);
        return popup;
    }

    protected void Click(SceneObject one) => hub.Screen.Click(one);

    protected static EntityItemActionResult Got(int item, long amount) => new() { itemId = item, amount = amount, itemTag = ItemTag.Normal };

    /// By its own class: a record is written with all that it has.
    LoopbackServer.Reply Send(string path, ResponseGame reply) => (LoopbackServer.Reply)typeof(LoopbackServer).GetMethod(nameof(LoopbackServer.Send))!.MakeGenericMethod(reply.GetType()).Invoke(server, [path, reply])!;
}
