namespace Servers;

/// Patients and the lab learn. What has no next level costs nothing that anybody could pay.
public sealed partial class GameServer
{
    /// The lab's kind of stat that makes rewards better.
    const int RewardStat = 4;

    void AddGrowth()
    {
        Add<RequestCharacterLevelUpgrade, ResponseGameCharacter>(RaiseCharacter);
        Add<RequestCharacterLevelReset, ResponseGameCharacter>(ResetCharacter);
        Add<RequestPassiveStatsUpgrade, ResponsePassiveStatsUpgrade>(RaiseStats);
        Add<RequestPassiveStatReset, ResponsePassiveStatReset>(ResetStats);
        AddCards();
    }

    ResponseGameCharacter RaiseCharacter(Turn turn, RequestCharacterLevelUpgrade asked)
    {
        var character = Owned(turn.Player.characters, asked.characterId);
        int cost = CharacterRow(character.characterId, character.level)?.nextCostId ?? 0;
        character.level++;
        if (CharacterRow(character.characterId, character.level) == null) throw new Refused(Refused.Invalid);
        turn.Pay(cost);
        turn.Count("LEVEL_UP");
        return Changed(turn, character);
    }

    ResponseGameCharacter ResetCharacter(Turn turn, RequestCharacterLevelReset asked)
    {
        var character = Owned(turn.Player.characters, asked.characterId);
        if (character.level <= 1) throw new Refused(Refused.Invalid);
        turn.Pay(Tables.Constant("COST_ID_RESET_CHARACTER_LV", 0));
        while (character.level > 1) turn.Refund(CharacterRow(character.characterId, --character.level)!.nextCostId);
        return Changed(turn, character);
    }

    static ResponseGameCharacter Changed(Turn turn, EntityCharacter character)
    {
        turn.Touch(character);
        return new() { body = turn.Rewarded(new ResponseGameCharacter.Body { character = character }) };
    }

    /// Several levels of several stats, or none of them. Whoever asks for what he has pays nothing: he never heard that he got it.
    ResponsePassiveStatsUpgrade RaiseStats(Turn turn, RequestPassiveStatsUpgrade asked)
    {
        int[] ids = asked.statIds, targets = asked.targetLevels;
        if (ids.Length == 0 || ids.Length != targets.Length) throw new Refused(Refused.Invalid);
        int steps = 0;
        for (int i = 0; i < ids.Length; i++)
        {
            var stat = Stats(turn.Player).Find(one => one.statId == ids[i]);
            if (stat == null) throw new Refused(Refused.Invalid);
            for (; stat.level < targets[i]; steps++)
            {
                int cost = StatRow(stat)!.nextCostId;
                stat.level++;
                if (StatRow(stat) == null) throw new Refused(Refused.Invalid);
                turn.Pay(cost);
            }
        }
        turn.Count("LAB_LEVEL_UP", steps);
        turn.Count("LEVEL_UP", steps);
        return new() { body = turn.Rewarded(new ResponsePassiveStatsUpgrade.Body { passiveStats = Stats(turn.Player) }) };
    }

    ResponsePassiveStatReset ResetStats(Turn turn)
    {
        var stats = Stats(turn.Player);
        if (stats.TrueForAll(stat => stat.level <= 1)) throw new Refused(Refused.Invalid);
        turn.Pay(Tables.Constant("COST_ID_RESET_PLAYER_STAT", 0));
        foreach (var stat in stats)
            while (stat.level > 1)
            {
                stat.level--;
                turn.Refund(StatRow(stat)!.nextCostId);
            }
        return new() { body = turn.Rewarded(new ResponsePassiveStatReset.Body { passiveStats = stats }) };
    }

    static EntityCharacter Owned(List<EntityCharacter> characters, int id) => characters.Find(one => one.characterId == id) ?? throw new Refused(Refused.Invalid);

    CharacterSkillJsonData? CharacterRow(int character, int level) => Tables.Find<CharacterSkillJsonData>(row => row.characterId == character && row.level == level);

    PlayerPassiveStatJsonData? StatRow(EntityPassiveStat stat) => Tables.Find<PlayerPassiveStatJsonData>(row => row.statId == stat.statId && row.level == stat.level);

    /// All that the lab teaches, also what it did not when the player came.
    List<EntityPassiveStat> Stats(PlayerData player)
    {
        foreach (var row in Tables.All<PlayerPassiveStatJsonData>())
            if (!player.passiveStats.Exists(stat => stat.statId == row.statId)) player.passiveStats.Add(new() { statId = row.statId, level = 1 });
        return player.passiveStats;
    }
}
