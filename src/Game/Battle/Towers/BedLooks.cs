/// Shows who sleeps in a bed, and marks a free one as long as the player looks for his.
public sealed class BedLooks : Component
{
    public Figure? sleeper;
    public SceneObject? freeMark, dreams;

    TowerObject bed = null!;
    int shown = -1;

    protected override void Started() => bed = Object.Get<TowerObject>();

    protected override void Frame()
    {
        freeMark?.Active = IsWanted();
        if (bed.battle?.battleProcess == BattleProcess.DefeatDirecting) WakeUp();
        int who = bed.uIProfile is { IsShown: true, OwnerDied: false } profile ? profile.GetProfileUnitID() : 0;
        if (who == shown) return;
        shown = who;
        dreams?.Active = who != 0;
        sleeper?.Sprite = who == 0 ? null : bed.atlasManager?.GetSprite(CharacterDataManager.Instance.FindObject(who).prefabName);
        foreach (var part in bed.figures) part.Look = who == 0 ? "flat" : "full";
    }

    void WakeUp()
    {
        sleeper?.Look = "fear";
        dreams?.Active = false;
    }

    bool IsWanted() => bed.battle is { battleProcess: BattleProcess.ReadyProcess or BattleProcess.MainProcess } battle && bed.ownedPlayerID == battle.neutralPlayerID
        && battle.GetMyPlayer()?.mainPlayerObject is { NowHP: > 0, unitAI.unitState: not (UnitState.Sleep or UnitState.Die) };
}
