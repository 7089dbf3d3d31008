using System.Numerics;
using Engine;
using ZP.Game.Common;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

namespace Dev;

/// A new player who does what the hand shows, reads what opens, and nothing else.
sealed class Pupil : Component
{
    /// Frames for which a button is held.
    const int Held = 2;

    /// Pixels from which on it points at something else.
    const float Elsewhere = 40;

    /// Seconds in which the hand comes to rest, and its words.
    const float Moment = 0.5f;

    Random chance = new(1);
    string lesson = "";
    bool hasLooked;

    /// Seconds in which a popup or a lesson is read: from, to.
    public (float Least, float Most) Reading { get; set; } = (1.5f, 1.5f);

    /// Seconds for which he looks around before he goes to bed.
    public float Detour { get; set; }

    /// Told what he is shown, before he does it. He takes his time then.
    public Action<string>? Looks { get; set; }

    public int Seed { set => chance = new(value); }

    protected override void Started() => Run(Live());

    Steps Live()
    {
        while (BaseBattleHandler.Instance is not { isInit: true }) yield return Wait.Frame;
        var battle = BaseBattleHandler.Instance.Battle;
        while (battle.Record.Frames == 0) yield return Wait.Frame;
        var plan = Plan.Of("good");
        plan.Begin(battle, 1);
        if (Detour > 0)
        {
            yield return Read();
            yield return Wait.For(Stroll(App, chance, Detour));
        }
        while (battle is { IsGone: false, IsEndGame: false })
        {
            if (BattleUIManager.Instance is not { } root) yield break;
            bool walks = root.ReadyProcessUI.Object.Active;
            if (walks && !hasLooked) yield return Wait.For(Look());
            App.Keys.HostStick(walks ? plan.Steer() : default);
            if (PopupManager.Instance.popupItems is [.., var top])
            {
                yield return Read();
                yield return Wait.For(Click(Middle(top.Object.All<Button>()[^1].Object)));
            }
            else if (!walks && Detour > 0 && App.Only<BattleUITutorialViewV2>() is { } view && view.txtMessage.Value != lesson)
            {
                lesson = view.txtMessage.Value;
                yield return Read();
            }
            else if (!walks && App.Only<UITutorialCursor>() is { Object.ActiveInTree: true } hand)
            {
                var before = Middle(hand.Object);
                yield return Wait.Frame;
                if (!hand.Object.ActiveInTree || Vector2.Distance(before, Middle(hand.Object)) >= 1) continue;
                yield return Wait.For(Look());
                if (hand.Object.ActiveInTree && Vector2.Distance(before, Middle(hand.Object)) < Elsewhere) yield return Wait.For(Click(Middle(hand.Object)));
            }
            yield return Wait.Frame;
        }
    }

    Steps Look()
    {
        if (Looks == null) yield break;
        hasLooked = true;
        yield return Wait.RealSeconds(Moment);
        if (App.Only<TQTutorialManager>() is { cursor.Object.ActiveInTree: true } hand) Looks($"{App.Only<BattleUITutorialViewV2>()?.txtMessage.Value} {hand.tip.txtLabel.Value}");
        yield return Wait.RealSeconds(Moment);
    }

    Wait Read() => Read(Reading, chance);

    public static Wait Read((float Least, float Most) time, Random chance) => Wait.RealSeconds(time.Least + (time.Most - time.Least) * (float)chance.NextDouble());

    /// Here and there, as one does in a new place.
    public static Steps Stroll(App app, Random chance, float seconds)
    {
        double angle = chance.NextDouble() * Math.Tau, until = app.Clock.Real + seconds;
        while (app.Clock.Real < until)
        {
            app.Keys.HostStick(new((float)Math.Cos(angle), (float)Math.Sin(angle)));
            if (chance.Next(60) == 0) angle += chance.NextDouble() - 0.5;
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
