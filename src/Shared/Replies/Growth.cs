using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

public sealed class ResponseGameCharacter : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntityCharacter? character;
    }
}

public sealed class ResponsePlayerGearEmblemEquip : ResponseGame
{
    public Body body = new();

    public sealed class Body
    {
        public EntityEmblem? emblemInfo;
        public EntityGear? gearInfo;
    }
}

public sealed class ResponsePassiveStatsUpgrade : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public List<EntityPassiveStat>? passiveStats;
    }
}

public sealed class ResponsePassiveStatReset : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public List<EntityPassiveStat>? passiveStats;
    }
}

public sealed class ResponseGameSkillCardExpandSlot : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public int expandedSlot;
    }
}

public sealed class ResponseGameSkillCardExpandPreset : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public int expandedPreset;
    }
}

public sealed class ResponseGameSkillCardUpgrade : ResponseGame
{
    public Body body = new();

    public sealed class Body : RewardedBodyBase
    {
        public EntitySkillCard? card;
    }
}

public sealed class ResponseGameSkillChangePreset : ResponseGame;

public sealed class ResponseGameSkillChangeDeck : ResponseGame;
