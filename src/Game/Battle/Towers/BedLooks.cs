/// Shows who sleeps in a bed, and marks a free one as long as the player looks for his.
public sealed class BedLooks : Component
{
    public Figure? sleeper;
    public SceneObject? freeMark, dreams;

    /// Below this part of the door's health the sleeper pulls the blanket up, by so many tiles.
    const float Failing = 0.5f, Deep = 0.1f;

    /// Tiles by which he trembles.
    const float Trembles = 0.018f;

    /// Frames between two looks at the door.
    const int Every = 8;

    TowerObject bed = null!;
    int shown = -1;
    float bare, hidden, hides;
    bool isAfraid;

    protected override void Started()
    {
        bed = Object.Get<TowerObject>();
        bare = sleeper?.Object.Position.Y ?? 0;
    }

    protected override void Frame()
    {
        freeMark?.Active = IsWanted();
        if (bed.battle?.battleProcess == BattleProcess.DefeatDirecting) WakeUp();
        else if (shown > 0) Listen();
        int who = bed.uIProfile is { IsShown: true, OwnerDied: false } profile ? profile.GetProfileUnitID() : 0;
        if (who == shown) return;
        shown = who;
        dreams?.Active = who != 0;
        sleeper?.Sprite = who == 0 ? null : bed.atlasManager?.GetSprite(CharacterDataManager.Instance.FindObject(who).prefabName);
        foreach (var part in bed.figures) part.Look = who == 0 ? "flat" : "full";
    }

    /// Sleeps on behind a door that holds, deeper under the blanket where it fails, and sees who comes in.
    void Listen()
    {
        if ((App.Clock.Frames + Serial) % Every == 0 && bed.battle is { } battle && battle.GetPlayer(bed.ownedPlayerID) is { } side)
        {
            bool sees = battle.battleProcess == BattleProcess.MainProcess && IsAnybodyHere(battle);
            hides = side.GetLowHPTower() is { HPRate: < Failing } ? Deep : 0;
            if (sees != isAfraid)
            {
                isAfraid = sees;
                sleeper?.Look = sees ? "fear" : "shut";
                dreams?.Active = !sees;
            }
        }
        hidden += (hides - hidden) * 0.1f;
        sleeper?.Object.Position = new(isAfraid ? Trembles * (float)Math.Sin(App.Clock.Now * 45) : 0, bare - hidden, 0);
    }

    bool IsAnybodyHere(Battle battle)
    {
        if (battle.Object.Own<WardLamps>() is not { } house) return false;
        foreach (var monster in battle.Enemy!.unitManager.battleObjects.Values)
            if (monster.IsAlive() && house.IsSameWard(bed.Location, monster.Location)) return true;
        return false;
    }

    void WakeUp()
    {
        sleeper?.Look = "fear";
        dreams?.Active = false;
    }

    bool IsWanted() => bed.battle is { battleProcess: BattleProcess.ReadyProcess or BattleProcess.MainProcess } battle && bed.ownedPlayerID == battle.neutralPlayerID
        && battle.GetMyPlayer()?.mainPlayerObject is { NowHP: > 0, unitAI.unitState: not (UnitState.Sleep or UnitState.Die) };
}
