namespace TQ.ServerApis.Responses.Game;

public static class ResponseGameExt
{
    extension(ResponseGame reply)
    {
        /// What any successful reply may tell of the player, so that no screen has to.
        public void Apply(TQPlayer player)
        {
            player.mainSceneEvent.TakeRewarded(player);
            if (reply is IRewarded { Rewards: var rewards }) rewards.Update(player);
            if (reply.isMailReceived) player.mails.TriggerGetAll();
            if (reply.updatedMissions is { Count: > 0 } missions) player.missions.Update(missions);
            if (reply.updatedGameEventMissions is { Count: > 0 } eventMissions) player.gameEvents.Update(eventMissions);
            if (reply.updatedShopProducts is { Count: > 0 } products) player.shopProducts.Update(products);
            player.maintenance.Set(reply.reservedMaintenance); // a reply without one has called it off
        }
    }
}
