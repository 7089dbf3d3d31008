/*
 * Checks which character counts as selected and when one can be levelled up. The constructor fills
 * the tables and gives the player three characters, and the tests then change the selection, level
 * or chips and read the result from player.characters.
 */
using TQ.DataAsset.RawData;

namespace Game.Tests.Player;

public sealed class CharacterTests : IDisposable
{
    readonly App app = new();
    readonly TQPlayer player = new();

    /// The second level costs 20 chips, and there is no third.
    public CharacterTests()
    {
        BenchRows.Fill<CharacterDataManager, CharacterJsonData, CharacterData, int>(CharacterDataManager.Instance, [new() { id = 1000 }, new() { id = 1001 }, new() { id = 1002 }]);
        CostDataManager.Instance.Fill(new CostJsonData { costId = 2, slot = 1, costType = (int)TQCostType.Chip, amount = 20 });
        CharacterSkillDataManager.Instance.Fill(new() { characterId = 1001, level = 1, nextCostId = 2 }, new() { characterId = 1001, level = 2 });
        // The order matters: 1002 comes first and is therefore the one chosen when nothing else
        // decides.
        player.characters.Set(player, [new() { characterId = 1002, level = 1 }, new() { characterId = 1000, level = 1 }, new() { characterId = 1001, level = 1 }]);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void SomebodyIsAlwaysChosen()
    {
        Assert.Equal(1002, Chosen);
        player.currentCampaign.Set(player, new() { selectedCharacterId = 1001 });
        Assert.Equal(1001, Chosen);
        // Neither a campaign record with id 0 nor Select(-1) replaces the choice made before.
        player.currentCampaign.Update(new() { selectedCharacterId = 0 });
        player.characters.Select(-1);
        Assert.Equal(1001, Chosen);
        // Nobody owns 2001, so the choice falls back to the first character, 1002. A player
        // without characters has no choice at all.
        player.characters.Select(2001);
        Assert.Equal((1002, true), (Chosen, player.characters.GetCharacter(1002)!.isSelected));
        Assert.Null(new TQPlayer().characters.SelectedCharacter);
    }

    [Theory]
    [InlineData(1, 20, true)]
    [InlineData(1, 19, false)]
    [InlineData(2, 20, false)] // the last level
    [InlineData(3, 20, false)] // unknown here
    public void TheNextLevelMustExistAndBePaid(int level, long chips, bool able)
    {
        player.currency.Set(player, new() { chip = chips });
        player.characters.Update([new() { characterId = 1001, level = level }]);
        // The two answers agree because 1000 and 1002 have no skill rows, which leaves 1001 to
        // decide. Exactly 20 chips are enough.
        Assert.Equal((able, able), (player.characters.GetCharacter(1001)!.ValidLevelUp(player), player.characters.HasLevelUpAble()));
    }

    int? Chosen => player.characters.SelectedCharacter?.characterId;
}
