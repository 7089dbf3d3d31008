using Morvale.ObjectPooling;
using TQ.Player;
using TQ.Purchase;
using ZP.Game.Common;

// The smallest stand-ins for classes that are not built yet. Each goes when its own file comes.

public class UIMaintenanceView : Component
{
    public void Show(TQPlayerMaintenance? maintenance) => Object.Active = maintenance is { IsNull: false };
    public void Hide() => Object.Active = false;
}

public abstract class NotYet : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}

public class PopupAnnouncement : NotYet { public void Show() { } }

public class PopupConfigure : NotYet { public void Show() { } }

public class PopupLoginReward : NotYet { public void Show(bool markingViewedPopup, Action? onClose) { } }

public class PopupMailBox : NotYet { public void Show() { } }

public class PopupMission : NotYet { public void Show() { } }

public class PopupMyInfo : NotYet { public void Show(Action? onChangedNickname) { } }

public class PopupWallet : NotYet { public void Show() { } }

public abstract class PooledStandIn : Component, IMVGameObjectPoolable
{
    public virtual void OnCreated() { }
    public virtual void OnPop() { }
    public virtual void OnPush() { }
    public virtual void OnDispose() { }
}

public class UIEmblemData(EmblemData info, TQPlayer? player)
{
    public EmblemData info = info;
    public TQPlayer? player = player;
}

public abstract class UnbuiltPopup : PopupItem
{
    public override void Init() { }
    public override void Dispose() { }
}

public class PopupEmblemDetail : UnbuiltPopup { public void Show(UIEmblemData data, Action? onChanged) { } }

public class PopupWalletNftDetail : UnbuiltPopup { public void Show(WalletNftData info) { } }

public class PopupPlayerInformation : UnbuiltPopup { public void Show(IReadOnlyList<EntityMultiplayRankingTeamPlayer> players) { } }
