/*
 * Hands a login reply to the player's parts, each taking its own share of the body. The order
 * matters where one part reads another, and the reply's own Apply runs last, when all parts have
 * been set.
 */
using TQ.ServerApis.Responses.Game;

namespace TQ.Player;

public sealed partial class TQPlayer
{
    /// Takes what a login brought. Whatever is absent stays as it was: a second login brings only what may have changed.
    public void Setup(ResponseLogin reply)
    {
        // Runs while the parts still hold what they had before this reply.
        mainSceneEvent.TakeRewarded(this);
        var body = reply.body;
        serverInfo = body.serverInfo;
        publicId = body.publicId;
        nickname = body.nickname;
        currency.Set(this, body.currency);
        stamina.Set(this, body.stamina);
        multiStamina.Set(this, body.multiStamina);
        multiPlayRankings.Set(this, body.multiPlayRankings);
        challengeStamina.Set(this, body.challengeStamina);
        characters.Set(this, body.characters);
        skillCards.Set(this, body.skillCards);
        skillCardDeckPresets.Set(this, body.skillCardDeckPresets);
        // Comes after the presets, which the line above has just set.
        skillCardDeckPresets.SetCurrentStatus(body.skillCardDeck);
        passiveStats.Set(this, body.passiveStats);
        currentCampaign.Set(this, body.currentCampaign); // it knows who was chosen of the characters
        shopProducts.Set(this, body.shopProducts);
        passInfos.Set(this, body.passInfos);
        mails.Set(this, body.mails);
        missions.Set(body.alwaysMissions);
        loginInfo.Set(this, body.loginInfo, body.itemDetails);
        announcements.Set(this, body.announcements);
        emblems.Set(this, body.emblems);
        gears.Set(this, body.gears);
        rotationResetCount.Set(this, body.rotationResetCount);
        inventory.Set(this, body.inventory);
        challenges.Set(this, body.challenges);
        gameEvents.Set(this, body.gameEvents);
        // Steps come from the game's own rows, not from the reply, so the list is never null and
        // each login sorts it and looks for the final step again.
        tutorials.Set(this, TutorialDataManager.Instance.GetAllObjects().ConvertAll(static row => new TQPlayerTutorialEntity(row)));
        mainSceneEvent.Set(this, body.isDayChanged);
        // Empties the address and the heroes; nothing from the body goes in here.
        wallet.Set(this);
        reply.Apply(this);
    }
}
