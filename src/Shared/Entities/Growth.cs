/*
 * Carries what a player has built up: characters, skill cards and their decks, lab stats, skills
 * and the roulette. The types that derive from TQPlayerSystemItemEntity name one of their own ids
 * as _key_, so changing that id changes the key too.
 */
namespace TQ.ServerApis.Responses.Entities;

public sealed class EntityCharacter : TQPlayerSystemItemEntity<int>
{
    public int characterId, level;

    public override int _key_ => characterId;

    /// <summary>
    /// Level starts at 1, because a plain new would leave it at 0.
    /// </summary>
    public static EntityCharacter Create(int characterId) => new() { characterId = characterId, level = 1 };
}

public sealed class EntitySkillCard : TQPlayerSystemItemEntity<int>
{
    public int cardId, level;

    /// All that were ever collected.
    public int totalCount;

    public override int _key_ => cardId;
}

public sealed class EntitySkillCardDeck
{
    public int presetCount, slotCount, currentPresetId;
}

public sealed class EntitySkillCardDeckPreset : TQPlayerSystemItemEntity<int>
{
    public int presetId;

    /// By slot.
    public int[]? cards;

    public override int _key_ => presetId;

    /// <summary>
    /// Leaves cards null rather than an empty array, so readers must check before they index a
    /// slot.
    /// </summary>
    public static EntitySkillCardDeckPreset Empty(int presetId) => new() { presetId = presetId };
}

/// What the player learned in the lab.
public sealed class EntityPassiveStat : TQPlayerSystemItemEntity<int>
{
    public int statId, level;

    public override int _key_ => statId;
}

public sealed class EntitySkill : TQPlayerSystemItemEntity<int>
{
    public int skillId;
    public long createdTime;

    public override int _key_ => skillId;
}

public sealed class EntityRoulette
{
    public int currentGroupId;

    /// One digit for each field.
    public string currentBox = "";
}
