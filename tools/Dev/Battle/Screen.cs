using System.Numerics;
using Engine;

namespace Dev;

/// Stands where a person sits: steers with the stick, and orders what the menus would.
sealed class Screen : Component, IBattleUI
{
    Battle? battle;
    Plan plan = null!;
    Vector2 stick;

    public double Began { get; private set; }

    Battle? IBattleUI.linkedBattle => battle;

    public void Begin(Battle on, Plan with, int seed)
    {
        (battle, plan, stick, Began) = (on, with, default, App.Clock.Now);
        plan.Begin(on, seed);
    }

    public Vector2 GetJoysticVector() => stick;

    protected override void Frame()
    {
        if (battle == null || battle.IsEndGame || battle.IsGone) return;
        stick = plan.Steer();
        // Rounded, or the application's age would move the orders by a frame.
        plan.Act(Math.Round(App.Clock.Now - Began, 4));
    }
}
