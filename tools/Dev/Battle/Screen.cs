using System.Numerics;
using Engine;

namespace Dev;

/// Sits where a person does: steers with the stick, and orders what the menus would.
class Player : Component
{
    Plan plan = null!;

    protected Battle? Watched { get; private set; }

    protected Vector2 Stick { get; private set; }

    public double Began { get; private set; }

    public void Begin(Battle on, Plan with, int seed)
    {
        Watched = on;
        plan = with;
        Stick = default;
        Began = App.Clock.Now;
        plan.Begin(on, seed);
    }

    protected override void Frame()
    {
        if (Watched == null || Watched.IsEndGame || Watched.IsGone) return;
        Stick = plan.Steer();
        App.Keys.HostStick(Stick);
        if (Watched is MissionBattle call && Answer(call)) return;
        // Rounded, or the application's age would move the orders by a frame.
        plan.Act(Math.Round(App.Clock.Now - Began, 4));
    }

    /// Takes the first reward of each round, and pays as soon as there is enough. True while it saves for that and buys nothing.
    bool Answer(MissionBattle call)
    {
        App.Only<PopupSelectMissionReward>()?.OnClickClaim(0);
        if (call.battleMissionSystem.NowMission is not { data.missionType: ChallengeMissionType.RESOURCE } task) return false;
        call.battleMissionSystem.NextProcess();
        return plan.Save(task);
    }
}

/// The same where no interface is.
sealed class Screen : Player, IBattleUI
{
    Battle? IBattleUI.linkedBattle => Watched;

    public Vector2 GetJoysticVector() => Stick;
}
