// Parts of the battle's interface that are not built yet. Each class goes when its own file comes.

/// Drifts by while the player is poor.
public class SupplyBoxUI : Component
{
    public virtual void Show() { }
    public virtual void StartSpawn() { }
    public virtual void RemoveSupplyBox() { }
    public virtual void OnUpdate(float time) { }
}

/// What one can say to others in a room.
public class EmojiUI : Component
{
    public virtual void Initialize() { }
    public virtual void Show() { }
}

/// What was collected before the monsters come.
public class CollectionModeUI : Component
{
    public bool IsShow { get; protected set; }

    public virtual void Show(BattlePlayer side) { }
    public virtual void Hide() { }
    public virtual void ShowHeader() { }
    public virtual void ShowOrHideDetail(int orbObjectId) { }
    public virtual void RefreshObtainOrbUI() { }
}

/// The health that all share.
public class CommonLifeUI : Component
{
    public virtual void Setup(BattleMode mode) { }
    public virtual void SetLifeGauge(int maxLife, int nowLife) { }
}

/// What a side collected before it went to bed.
public class UIPlayerOrbView : Component
{
    public virtual void Draw(IUIPlayerOrbView side, bool withEffect) { }
}
