using TQ.ServerApis.Responses.Entities;

namespace TQ.ServerApis.Responses.Game;

/// What every answer of the game server carries. A failed one has no more than its header.
public class ResponseGame
{
    public ResponseGameHeader header = new();

    /// New mail waits.
    public bool isMailReceived;

    /// What changed.
    public List<EntityMission>? updatedMissions;
    public List<EntityGameEventMission>? updatedGameEventMissions;
    public List<EntityShopProduct>? updatedShopProducts;

    /// None: there is none.
    public EntityMaintenance? reservedMaintenance;

    public bool isSuccess => header.result == ResponseGameHeader.Result.Success;
}

public sealed class ResponseGameHeader
{
    public enum Result { Success = 1, Error = 2 }

    public Result result;
    public string errorCode = "";

    /// Milliseconds since 1970, UTC.
    public long serverTimestamp;

    /// Details of a failure as JSON, or nothing.
    public string errorBody = "";

    public string ToLog() => $"[ResponseGameHeader] result= {result}\n- errorCode= {errorCode}\n- errorBody= {errorBody}\n- serverTimestamp= {serverTimestamp}";

    /// None when there are no details.
    public T? ParseErrorBody<T>() where T : class => string.IsNullOrEmpty(errorBody) ? null : ServerJson.Read<T>(errorBody);
}

/// What changes at once what the player has. The ends of battles don't: the lobby hands over what they brought.
public interface IRewarded { RewardedBodyBase Rewards { get; } }

public abstract class ResponseRewarded<TBody> : ResponseGame, IRewarded where TBody : RewardedBodyBase, new()
{
    public TBody body = new();

    RewardedBodyBase IRewarded.Rewards => body;
}

/// What changed on the player, in absolute values, and what was granted.
public class RewardedBodyBase
{
    public EntityEffectToPlayer? effectToPlayer;

    /// In the server's order, for showing.
    public List<EntityItemActionResult>? itemDetails;

    /// Whatever is absent stays as it is.
    public sealed class EntityEffectToPlayer
    {
        public EntityCurrency? currency;
        public EntityStamina? stamina;
        public EntityMultiStamina? multiStamina;
        public EntityChallengeStamina? challengeStamina;
        public List<EntityInventory>? inventory;
        public List<EntityCharacter>? characters;
        public List<EntityPassInfo>? passInfos;
        public List<EntitySkillCard>? skillCards;
        public List<EntityEmblem>? emblems;
    }
}
