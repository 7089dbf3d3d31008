namespace TQ.ServerApis.Responses.Game;

public static class RewardedBodyExt
{
    extension(RewardedBodyBase body)
    {
        /// Brings the player up to date. Some kinds tell more than what changed for everybody.
        public void Update(TQPlayer owner)
        {
            body.effectToPlayer?.Update(owner);
            switch (body)
            {
                case ResponseGameCharacter.Body { character: { } character }:
                    owner.characters.Get(character.characterId)?.Set(character);
                    break;
                case ResponseMissionReceive.Body received:
                    owner.missions.Update(received.rewardReceivedMissions);
                    break;
                case ResponseGameEventMissionReceive.Body received:
                    owner.gameEvents.Update(received.rewardReceivedMissions);
                    break;
                case ResponseEndMultiPlay.Body end:
                    owner.multiPlayRankings.Upsert(end.multiplayRanking);
                    break;
                case ResponseMultiPlayRankingReceive.Body received:
                    owner.multiPlayRankings.Upsert(received.multiplayRanking);
                    break;
                case ResponsePurchaseCost.Body purchase:
                    owner.shopProducts.Upsert(purchase.shopProduct);
                    break;
                case ResponseRotationProductReset.Body reset:
                    owner.rotationResetCount.Update(reset.rotationResetCount);
                    owner.shopProducts.Update(reset.shopProducts);
                    break;
            }
        }
    }

    extension(RewardedBodyBase.EntityEffectToPlayer effect)
    {
        /// Balances come first: what a card can do next depends on them.
        public void Update(TQPlayer owner)
        {
            owner.currency.Update(effect.currency);
            owner.stamina.Update(effect.stamina);
            owner.multiStamina.Update(effect.multiStamina);
            owner.challengeStamina.Update(effect.challengeStamina);
            owner.inventory.Update(effect.inventory);
            owner.characters.Update(effect.characters);
            owner.passInfos.Update(effect.passInfos);
            owner.skillCards.Update(effect.skillCards);
            owner.emblems.Update(effect.emblems);
        }
    }
}
