/*
 * Shows a battle's announcements, popups and messages one by one, each under a short name. Started
 * loads the tables first, because nights, challenges and some messages are looked up in them, and
 * then opens the name in the open field, if there is one. Open sends the names of message types to
 * Say and the other words to its own cases. The counters night, call and round live on between
 * calls, so asking again for the same word moves on to the next one.
 */
using Morvale.TQ;
using ZP.Game.Common;

namespace Morvale.Debugging;

/// Tries what announces battles, interrupts and ends them, and every type of message.
public sealed class StagingSamples : Component, IBattleRoom
{
    public BattlePreviewUILayerV2 preview;
    public BattleUIWaveView wave;
    public SceneObject tip;

    /// What is open from the start: for pictures.
    public string open = "";

    /// <summary>
    /// The night last shown, and how many calls and rounds have been shown. End reports on the same
    /// night, so a result fits the preview before it.
    /// </summary>
    int night = 1, call, round;

    /// <summary>
    /// Stands in for a room with other players; the members can be reached only through
    /// IBattleRoom.
    /// </summary>
    IReadOnlyList<RoomMember> IBattleRoom.Members => [new("Pip", 1000, 4, -1), new("Grandma", 1006, 12, -1), new("Sleepy Tilda", 1005, 7, -1), new("Ed", 1007, 1, -1)];

    protected override void Started()
    {
        var tables = App.Only<TQGameDataManager_Local>() ?? new SceneObject("books").Add<TQGameDataManager_Local>();
        tables.LoadData(() =>
        {
            if (open != "") Open(open);
        });
    }

    public void Open(string what)
    {
        // Message types are tried first and must match in upper and lower case, so WARNING goes to
        // Say while "won" falls through to the switch. Digits at the end are cut off there, which
        // lets "night7" reach the case for "night".
        if (Enum.TryParse(what, out ToastMessageType type)) Say(type);
        else
            switch (what.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9'))
            {
                case "night":
                    // Steps one back because the next line steps one on: "night7" sets 6, and 6 %
                    // 10 + 1 is 7. Plain "night" has no number to read and goes on from the last
                    // one.
                    if (int.TryParse(what[5..], out int chosen)) night = chosen - 1;
                    // After night 10 comes night 1 again, since 10 % 10 + 1 is 1.
                    night = night % 10 + 1;
                    preview.Object.Active = true;
                    preview.ShowNight(CampaignDataManager.Instance.FindObject(night));
                    break;
                case "call":
                    preview.Object.Active = true;
                    // Goes through challenges 1, 2, 3 and back to 1, always at level 1.
                    preview.ShowChallenge(ChallengeDataManager.Instance.FindObject(call++ % 3 + 1, 1));
                    break;
                case "room": preview.ShowPreview(BattleMode.MULTIPLAY, static () => { }); break;
                case "round":
                    wave.Object.Active = true;
                    // The view is switched on before it plays and switches itself off when it is
                    // done. The first round shown is 1.
                    wave.Play(++round, () => wave.Object.Active = false);
                    break;
                case "pause": PopupManager.Instance.OpenPopup<PopupBattlePause>(); break;
                case "boss": PopupManager.Instance.OpenPopup<PopupBossInformation>().Show(2004); break;
                case "tip": TQTooltipManager.Instance.Show(tip, "RESOURCE_GOLD".GetML(), "TIP_EARN_GOLD".GetML(), 2, true); break;
                case "won": End(PopupBattleResultParam.ResultType.WIN_KILL, CampaignResult.Victory); break;
                case "lost": End(PopupBattleResultParam.ResultType.FAIL, CampaignResult.Defeat); break;
            }
    }

    /// <summary>
    /// Both actions given to the popup do nothing, so its buttons lead to no other scene from here.
    /// </summary>
    void End(PopupBattleResultParam.ResultType type, CampaignResult ending) => PopupManager.Instance.OpenPopup<PopupNightOver>().Show(
        new PopupBattleResultParamCampaign(type, 1000, 2002, 0, night, ending, "", 287, new TQServerApiGame.CampaignRecord { bossKillCount = 14 }), static () => { }, static () => { });

    static void Say(ToastMessageType type)
    {
        // Some types need a text in a form of their own, which their message class encodes from a
        // table row or from amounts; the others take a plain text. A type without a case gets the
        // last one.
        string text = type switch
        {
            ToastMessageType.COUNT_DOWN => "12",
            ToastMessageType.BATTLE_GET_RESOURCE => BattleToastMessageBattleGetResource.EncodeLabel("Matron tips you", 1200, 4),
            ToastMessageType.BATTLE_REQUIRE_TOWER => BattleToastMessageRequireTower.EncodeLabel(TowerDataManager.Instance.FindObject(1101)),
            ToastMessageType.CHARACTER_ACTION => BattleToastMessageCharacterAction.EncodeLabel(CharacterDataManager.Instance.FindObject(1006), "BATTLE_NOTI_HIDE_AI".GetML("Mabel")),
            ToastMessageType.WARNING => BattleMessageUtils.NOT_ENOUGH_GOLD,
            ToastMessageType.WARNING_RED => "ENEMY_STEAL02".GetML(),
            ToastMessageType.RUN_MODE => "RUN_MODE_COMMENT01".GetML(),
            _ => "ALERT_NIGHT_2".GetML()
        };
        BattleUIManager.ShowToastMessage(type, text);
    }
}
