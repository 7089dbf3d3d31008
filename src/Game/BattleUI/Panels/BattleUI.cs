using ZP.Inspector;

/// Something of the battle's interface that is shown and hidden as a whole.
public abstract class BattleUI : Component
{
    public abstract void Show();
    public abstract bool IsShowed { get; set; }
    public abstract void Hide();

    /// Once a frame, in seconds.
    public virtual void OnUpdate(float time) { }

    /// The player's gold or energy changed.
    public virtual void OnUpdate() { }
}

/// A menu that opens on a tile, over the board.
public abstract class BattleUIOnMainProcessUI : BattleUI
{
    /// Units and seconds by which it rises into its place.
    const float Depth = 70, RiseTime = 0.12f;

    /// What of it covers the lower edge.
    public SceneObject? sheet;

    public override bool IsShowed { get; set; }

    public override void Show()
    {
        IsShowed = true;
        App.Focus.Open(Object);
        if (Object.Active) return;
        Object.Active = true;
        App.Tweens.StopAll(Object);
        Object.Position.Y = -Depth;
        App.Tweens.MoveY(Object, 0, RiseTime).InRealTime();
    }

    public override void Hide()
    {
        Object.Active = false;
        IsShowed = false;
    }

    public void TouchBackground()
    {
        if (BattleUIManager.Instance is not { } root) return;
        root.Deselect(root.MainProcessUI.SelectedNode);
        root.MainProcessUI.HideAll();
    }
}

public enum MainProcessUIType { None = 0, Build = 1, Upgrade = 2, Remove = 3, Gift = 4, Generator = 5 }

/// Which menu answers to which kind of tile.
[Saved]
public sealed class MainUIDictionary : VisibleDictionary<MainProcessUIType, BattleUI>;
