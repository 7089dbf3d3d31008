using System.Numerics;
using Engine;
using ZP.Game.Common;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

namespace Dev;

/// A new player who does what the hand shows, reads what opens, and nothing else.
sealed class Pupil : Component
{
    /// Seconds in which a popup is read, and frames for which a button is held.
    const float Reading = 1.5f;
    const int Held = 2;

    protected override void Started() => Run(Live());

    Steps Live()
    {
        while (BaseBattleHandler.Instance is not { isInit: true }) yield return Wait.Frame;
        var battle = BaseBattleHandler.Instance.Battle;
        while (battle.Record.Frames == 0) yield return Wait.Frame;
        var plan = Plan.Of("good");
        plan.Begin(battle, 1);
        while (battle is { IsGone: false, IsEndGame: false })
        {
            if (BattleUIManager.Instance is not { } root) yield break;
            App.Keys.HostStick(root.ReadyProcessUI.Object.Active ? plan.Steer() : default);
            if (PopupManager.Instance.popupItems is [.., var top])
            {
                yield return Wait.RealSeconds(Reading);
                yield return Wait.For(Click(Middle(top.Object.All<Button>()[^1].Object)));
            }
            else if (!root.ReadyProcessUI.Object.Active && App.Only<UITutorialCursor>() is { Object.ActiveInTree: true } hand)
            {
                var before = Middle(hand.Object);
                yield return Wait.Frame;
                if (hand.Object.ActiveInTree && Vector2.Distance(before, Middle(hand.Object)) < 1) yield return Wait.For(Click(Middle(hand.Object)));
            }
            yield return Wait.Frame;
        }
    }

    /// At once: for whoever moves the frames himself.
    public static void Press(SceneObject one)
    {
        var (app, place) = (one.App, Middle(one));
        app.Pointer.HostMoved(place.X, (app.Host.Graphics?.Height ?? Fitting.Standard.Y) - place.Y);
        app.Frame(1.0 / 60);
        app.Pointer.HostPressed();
        for (int i = 0; i < Held; i++) app.Frame(1.0 / 60);
        app.Pointer.HostReleased();
    }

    static Vector2 Middle(SceneObject one) => Vector2.Transform(one.Box!.Corner + one.Box.Size / 2, Canvas.PlaceOf(one)!.Value);

    Steps Click(Vector2 pixel)
    {
        App.Pointer.HostMoved(pixel.X, (App.Host.Graphics?.Height ?? Fitting.Standard.Y) - pixel.Y);
        yield return Wait.Frame;
        App.Pointer.HostPressed();
        for (int i = 0; i < Held; i++) yield return Wait.Frame;
        App.Pointer.HostReleased();
        yield return Wait.RealSeconds(0.4f);
    }
}
