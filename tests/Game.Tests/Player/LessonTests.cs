/*
 * Checks the tutorial steps of a player, first moved by hand and then by what happens in a battle.
 * `Learn` turns rows into a fresh lesson. In the battle test every look goes through `Done`, which
 * first lets the lesson compare its steps with the state of the battle side and then lists the
 * completed ones.
 */
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests.Player;

public class LessonTests
{
    const TutorialData.Category Campaign = TutorialData.Category.CAMPAIGN;

    /// <summary>
    /// The id is 10 more than the number, so step 1 is reported as step 11.
    /// </summary>
    static TutorialData Row(int no, TutorialData.ActionType action, string value = "", bool isFinal = false) =>
        new() { id = 10 + no, no = no, category = Campaign, actionType = action, actionValue = value, isFinal = isFinal };

    static TQPlayerTutorials Learn(params TutorialData[] rows)
    {
        var lesson = new TQPlayerTutorials();
        lesson.Set(new(), rows.Select(row => new TQPlayerTutorialEntity(row)));
        return lesson;
    }

    [Fact]
    public void ThePlayerGoesFromStepToStep()
    {
        // Given out of order on purpose: the lesson has to sort its steps by `no`.
        var lesson = Learn(Row(3, TutorialData.ActionType.VICTORY, isFinal: true), Row(1, TutorialData.ActionType.INTO_BED), Row(2, TutorialData.ActionType.BUILD_TOWER_ID));
        Assert.Equal([1, 2, 3], lesson.GetAllItems().Select(step => step.info.no));
        Assert.Null(lesson.GetCurrent(TutorialData.Category.NONE));

        var first = lesson.GetCurrent(Campaign)!;
        first.Complete();
        // Completing a step does not move on; the next one becomes current only after Finish.
        Assert.Same(first, lesson.GetCurrent(Campaign));
        first.Finish();
        Assert.Equal(2, lesson.GetCurrent(Campaign)!.info.no);
        lesson.GetCurrent(Campaign)!.Finish();
        Assert.Same(lesson.GetFinal(), lesson.GetCurrent(Campaign));
        // The final step needs no Finish of its own. Completing it already leaves nothing current.
        lesson.GetFinal()!.Complete();
        Assert.Null(lesson.GetCurrent(Campaign));

        lesson.Reset();
        // Reset clears the flags on the same step objects, so a reference held from before stays
        // valid.
        Assert.Same(first, lesson.GetCurrent(Campaign));
        Assert.DoesNotContain(lesson.GetAllItems(), step => step.isComplete || step.isFinished);
    }

    [Fact]
    public void TheBattleTellsWhatWasDone()
    {
        using var bench = new BattleBench();
        bench.Start();
        bench.Run(0.1);
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var lesson = Learn(Row(2, TutorialData.ActionType.INTO_BED),
            Row(3, TutorialData.ActionType.BUILD_TOWER_ID, $"{BenchRows.Turret}"), Row(4, TutorialData.ActionType.VICTORY, isFinal: true));
        Assert.Equal([], Done());

        battle.SwapBedEvent(battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(1, 6))!.tileOwner, 1);
        bench.Run(0.1);
        Assert.Equal([2], Done());
        // Another kind of tower than the one named in `actionValue`, so step 3 stays open.
        battle.MakeTowerObject(1, BenchRows.BetterTurret, new(2, 5), false);
        Assert.Equal([2], Done());
        battle.MakeTowerObject(1, BenchRows.Turret, new(3, 5), false);
        Assert.Equal([2, 3], Done());

        // Only a victory fulfils the last step; a defeat leaves it open.
        battle.SetProcess(BattleProcess.DefeatDirecting);
        Assert.Equal([2, 3], Done());
        battle.SetProcess(BattleProcess.VictoryDirecting);
        Assert.Equal([2, 3, 4], Done());
        Assert.True(lesson.GetFinal()!.isFinished);

        // "a turret" is no tower id. That step is logged once and stays open, but must not stop
        // the step after it, which is done at once because the player is already in bed.
        lesson = Learn(Row(1, TutorialData.ActionType.BUILD_TOWER_ID, "a turret"), Row(2, TutorialData.ActionType.INTO_BED));
        Assert.Equal([2], Done());
        Assert.StartsWith("Step 11 ", Assert.Single(bench.Errors));

        // Reads the variable `lesson`, so it follows when another lesson is assigned.
        int[] Done()
        {
            lesson.Update(side);
            return [.. lesson.GetAllItems().Where(step => step.isComplete).Select(step => step.info.no)];
        }
    }
}
