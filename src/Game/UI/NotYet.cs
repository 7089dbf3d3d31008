using Morvale.ObjectPooling;
using TQ.Purchase;
using ZP.Game.Common;

// Classes of other screens that are not built yet. Each goes when its own file comes.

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

public class UIPlayerCharacterItem : Component;

public abstract class PooledStandIn : Component, IMVGameObjectPoolable
{
    public virtual void OnCreated() { }
    public virtual void OnPop() { }
    public virtual void OnPush() { }
    public virtual void OnDispose() { }
}
