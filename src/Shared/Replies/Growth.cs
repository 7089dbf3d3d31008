using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

[Call("character/level/upgrade")]
public sealed record RequestCharacterLevelUpgrade(int characterId) : Request<ResponseGameCharacter>;

[Call("character/level/reset")]
public sealed record RequestCharacterLevelReset(int characterId) : Request<ResponseGameCharacter>;

public sealed class ResponseGameCharacter : ResponseRewarded<ResponseGameCharacter.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public EntityCharacter? character;
    }
}

/// Id 0: nothing.
[Call("gear/emblem/equip")]
public sealed record RequestEmblemEquip(int slot, long id) : Request<ResponsePlayerGearEmblemEquip>;

public sealed class ResponsePlayerGearEmblemEquip : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityEmblem? emblemInfo;
        public EntityGear? gearInfo;
    }
}

/// A target level for each stat.
[Call("passivestat/upgrade/targets")]
public sealed record RequestPassiveStatsUpgrade(int[] statIds, int[] targetLevels) : Request<ResponsePassiveStatsUpgrade>;

public sealed class ResponsePassiveStatsUpgrade : ResponseRewarded<ResponsePassiveStatsUpgrade.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public List<EntityPassiveStat>? passiveStats;
    }
}

[Call("passivestat/reset")]
public sealed record RequestPassiveStatReset : Request<ResponsePassiveStatReset>;

public sealed class ResponsePassiveStatReset : ResponseRewarded<ResponsePassiveStatReset.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public List<EntityPassiveStat>? passiveStats;
    }
}

[Call("skillcard/expand/deck/slot")]
public sealed record RequestSkillCardExpandSlot : Request<ResponseGameSkillCardExpandSlot>;

public sealed class ResponseGameSkillCardExpandSlot : ResponseRewarded<ResponseGameSkillCardExpandSlot.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public int expandedSlot;
    }
}

[Call("skillcard/expand/deck/preset")]
public sealed record RequestSkillCardExpandPreset : Request<ResponseGameSkillCardExpandPreset>;

public sealed class ResponseGameSkillCardExpandPreset : ResponseRewarded<ResponseGameSkillCardExpandPreset.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public int expandedPreset;
    }
}

[Call("skillcard/upgrade")]
public sealed record RequestSkillCardUpgrade(int cardId) : Request<ResponseGameSkillCardUpgrade>;

public sealed class ResponseGameSkillCardUpgrade : ResponseRewarded<ResponseGameSkillCardUpgrade.Body>
{
    public sealed class Body : RewardedBodyBase
    {
        public EntitySkillCard? card;
    }
}

/// The cards as they lie in their slots.
[Call("skillcard/change/preset")]
public sealed record RequestSkillChangePreset(int presetId, int[] cards) : Request<ResponseGameSkillChangePreset>;

public sealed class ResponseGameSkillChangePreset : ResponseGame;

[Call("skillcard/change/deck/preset")]
public sealed record RequestSkillChangeDeck(int presetId) : Request<ResponseGameSkillChangeDeck>;

public sealed class ResponseGameSkillChangeDeck : ResponseGame;
