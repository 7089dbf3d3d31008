using static TQLanguageType;

namespace Game.Tests;

/// What a lost night of the second part says.
public class BattleHintTests
{
    [Theory]
    [InlineData(13, 5, 1, "NIGHT_13_HINT")]
    [InlineData(13, 4, 1, "OVER_WEAK_BED")]
    [InlineData(13, 5, 0, "OVER_NO_TURRET")]
    [InlineData(12, 5, 1, "OVER_WEAK_DOOR")]
    public void ANightWithAHintTellsItToWhoeverEarnsEnoughForIt(int night, int bed, int turret, string said)
    {
        using var scratch = new Scratch();
        using var app = scratch.Start([]);
        scratch.Speak(app, (EN, "NIGHT_13_HINT,Build far back."));
        BenchRows.Fill(CampaignDataManager.Instance, [new() { id = night, playTimeSec = 300 }]);
        Assert.Equal(said, BattleComment.KeyOf(new PopupBattleResultParamCampaign(PopupBattleResultParam.ResultType.FAIL, 1000, 0, 0, night, CampaignResult.Defeat, "", 90,
            new() { bedLevel = bed, doorLevel = 2, attackLevel = turret, isDoorBroken = true })));
    }
}
