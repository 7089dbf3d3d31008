namespace TQ.ServerApis.Responses.Game;

public static class ResponseGameExt
{
    extension(ResponseGame reply)
    {
        /// What any successful reply may tell beside its answer.
        public void Apply(TQPlayer player)
        {
            if (reply.updatedMissions is { Count: > 0 } || reply.updatedShopProducts is { Count: > 0 }) player.TriggerChangedCost(TQCostType.None);
        }
    }
}
