/// Lies under the whole interface: taps on the board, its drags, and the wheel that shows more of it. Who is still up walks where it is pressed.
public sealed class BoardTouch : Component, IBoardTouch
{
    /// Part of the way to the widest view that a notch of the wheel goes.
    const float Notch = 0.25f;

    /// Part of what is left that a second closes, many times over.
    const float Speed = 14;

    float wanted, zoom;

    protected override void Pressed(Touch touch)
    {
        if (Walk is { } walk) walk.Press();
        else Panel?.TouchedDown();
    }

    protected override void Released(Touch touch)
    {
        if (Walk is { } walk) walk.Release();
        else Panel?.TouchedUp();
    }

    protected override void Frame()
    {
        if (BattleUIManager.Instance?.Battle is not { battleProcess: BattleProcess.ReadyProcess or BattleProcess.MainProcess } battle) return;
        wanted = Math.Clamp(wanted - App.Pointer.Turned * Notch, 0, 1);
        if (zoom == wanted) return;
        zoom += (wanted - zoom) * MathF.Min(1, Speed * App.Clock.RealDelta);
        if (MathF.Abs(zoom - wanted) < 0.003f) zoom = wanted;
        battle.ZoomBattle(zoom);
    }

    /// None once the player lies in bed.
    static BoardWalk? Walk => BattleUIManager.Instance?.ReadyProcessUI is { Object.ActiveInTree: true } panel ? panel.walk : null;

    /// None while the player is still up.
    static MainProcessUI? Panel => BattleUIManager.Instance?.MainProcessUI is { Object.ActiveInTree: true } panel ? panel : null;
}
