/*
 * Tracks one lesson step through a battle. TQPlayerTutorials sorts its steps with CompareTo and
 * calls Update on each; reaching the row's goal makes a step complete, yet it stays current until
 * it is finished too.
 */
using System.Globalization;

namespace TQ.Player;

/// A step of a lesson, and how far it got in this battle.
public sealed class TQPlayerTutorial : TQPlayerSystemItem<TQPlayerTutorialEntity, int>, IComparable<TQPlayerTutorial>
{
    /// What it asks for was done.
    public bool isComplete { get; private set; }

    /// The player moved on to the next one.
    public bool isFinished { get; private set; }

    public TutorialData info => _original.info;

    public void Complete()
    {
        isComplete = true;
        // A final step finishes itself; otherwise GetCurrent would go on returning it until Finish
        // was called.
        if (info.isFinal) isFinished = true;
    }

    public void Finish() => isFinished = true;

    public void Reset() => isComplete = isFinished = false;

    public void Update(BattlePlayer player)
    {
        // Completion sticks: a player who gets up again does not undo a sleeping step.
        if (isFinished || isComplete) return;
        try
        {
            // A tower id that is no number throws in int.Parse. Catching it here lets the caller's
            // loop reach the remaining steps.
            if (IsReached(player)) Complete();
        }
        catch (Exception error) { Log.Error($"Step {info.id} of the lesson cannot be checked", error); }
    }

    /// <summary>
    /// Category decides first, so number 9 of a lower category precedes number 1 of a higher one.
    /// </summary>
    public int CompareTo(TQPlayerTutorial? other) =>
        other == null ? 1 : info.category != other.info.category ? info.category.CompareTo(other.info.category) : info.no.CompareTo(other.info.no);

    /// <summary>
    /// Other action types are never reached by watching the battle; such steps need a call to
    /// Complete.
    /// </summary>
    bool IsReached(BattlePlayer player) => info.actionType switch
    {
        TutorialData.ActionType.INTO_BED => player.mainPlayerObject?.unitAI?.unitState == UnitState.Sleep,
        TutorialData.ActionType.BUILD_TOWER_ID => HasTower(player, int.Parse(info.actionValue, CultureInfo.InvariantCulture)),
        TutorialData.ActionType.VICTORY => player.linkedBattle?.battleProcess is BattleProcess.VictoryDirecting or BattleProcess.Victory,
        _ => false
    };

    static bool HasTower(BattlePlayer player, int towerId)
    {
        foreach (var tower in player.towerManager.battleObjects.Values)
            if (tower.templateID == towerId) return true;
        return false;
    }
}

public sealed class TQPlayerTutorialEntity(TutorialData info) : TQPlayerSystemItemEntity<int>
{
    readonly TutorialData _info = info;

    public TutorialData info => _info;

    public override int _key_ => _info.id;
}
