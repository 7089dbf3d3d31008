using static TQLanguageType;

namespace Game.Tests;

/// What a lost night of the second part says.
public class BattleHintTests
{
    [Theory]
    [InlineData(13, 1, "NIGHT_13_HINT")]
    [InlineData(13, 0, "OVER_NO_TURRET")]
    [InlineData(12, 1, "OVER_WEAK_DOOR")]
    public void ANightWithAHintTellsItToWhoeverKnowsTheRest(int night, int turret, string said)
    {
        using var scratch = new Scratch();
        using var app = scratch.Start([]);
        scratch.Speak(app, (EN, "NIGHT_13_HINT,Build far back."));
        BenchRows.Fill(CampaignDataManager.Instance, [new() { id = night, playTimeSec = 300 }]);
        Assert.Equal(said, BattleComment.KeyOf(new PopupBattleResultParamCampaign(PopupBattleResultParam.ResultType.FAIL, 1000, 0, 0, night, CampaignResult.Defeat, "", 90,
            new() { bedLevel = 3, doorLevel = 2, attackLevel = turret, isDoorBroken = true })));
    }
}
