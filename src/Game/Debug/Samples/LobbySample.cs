/*
 * Shows one of the lobby's screens over an invented player. Started loads the tables and passes
 * Begin to them; Begin fills in the player first, since the screens are opened on top of that
 * data, and then opens the one chosen in shows. The OnSelect, OnEnter and OnBack methods move
 * between the screens afterwards, and all switching goes through Show.
 */
using TQ.ServerApis.Responses.Game;

namespace Morvale.Debugging;

/// The lobby's ways into a battle without a server, for a patient who has won some nights.
public sealed class LobbySample : Component
{
    public enum Screen { NIGHTS, PARTY, CALLS, CALL }

    public Screen shows;

    /// Nights won.
    public int won = 6;

    public UILayerCampaign nights;
    public UILayerReady party;
    public UILayerChallenge calls;

    protected override void Started()
    {
        var books = new SceneObject("books");
        books.KeepAcrossScenes();
        books.Add<TQGameDataManager_Local>().LoadData(Begin);
    }

    public void OnSelectCampaign(UICampaignData stage)
    {
        Show(party);
        party.Init(stage);
    }

    public void OnEnterCampaign()
    {
        Show(nights);
        nights.Init();
    }

    public void OnBackToBattle() => OnEnterCampaign();

    void Begin()
    {
        // The end of the key is the same as the publicId given to the player below, so change both
        // together.
        App.Preferences.Set("DONT_SHOW_CHALLENGE_HELP@SAMPLE", "N");
        TQRootV2.Instance.player.Setup(new()
        {
            body = new()
            {
                publicId = "SAMPLE", nickname = "Ann",
                stamina = new() { currentStamina = 24, lastRecordedStaminaTime = (long)Morvale.Net.MVServerTimeManager.Instance.ServerTimeMilliseconds },
                challengeStamina = new() { freeStamina = 3, pricedStamina = 2 },
                currentCampaign = new() { maxCampaignId = won, selectedCharacterId = 1000 },
                characters = [.. Enumerable.Range(1000, 8).Select(static id => new EntityCharacter { characterId = id, level = 3 })],
                challenges = [new() { challengeId = 1, maxLevel = 1, survivors = [] }]
            }
        });
        // The party prepares for the night after the last one won, but at most for night 10: with
        // 6 won it is night 7, with 12 won still night 10.
        if (shows == Screen.NIGHTS) OnEnterCampaign();
        else if (shows == Screen.PARTY) OnSelectCampaign(new(1, CampaignDataManager.Instance.FindObject(Math.Min(won + 1, 10))));
        else
        {
            Show(calls);
            calls.Init();
            // The popup for a single call lies over the list of calls, so that list is opened in
            // both cases.
            if (shows == Screen.CALL) ZP.Game.Common.PopupManager.Instance.OpenPopup<PopupChallengeStageSelect>().Show(new(1));
        }
    }

    /// <summary>
    /// Exactly the wanted layer is left active, so a new layer needs a line here as well, or it
    /// stays visible behind the others.
    /// </summary>
    void Show(UILayer wanted)
    {
        nights.SetActive(nights == wanted);
        party.SetActive(party == wanted);
        calls.SetActive(calls == wanted);
    }
}
