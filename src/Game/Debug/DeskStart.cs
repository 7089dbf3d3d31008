/*
 * Opens one popup or state of the lobby, filled with samples. Offer registers a scene maker for
 * each Page, and the scene it makes starts a DayStart of its own to bring up the lobby. Turn waits
 * until UILayerMain exists, then Fill puts letters, notices, tasks and badges into the shared
 * player, and Open shows what the page asks for. The wallet's samples are added by OpenWallet, for
 * the pages that need them.
 */
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

namespace Morvale.Debugging;

/// Opens a popup of the lobby over it, without servers: Desk-MAIL and so on.
public sealed class DeskStart : Component
{
    public enum Page
    {
        /// <summary>
        /// The names go into the scenes' names, so a renamed member is offered under another name.
        /// WALLET and KEEPSAKE have no case in Open and reach OpenWallet through its default.
        /// </summary>
        SETTINGS, LANGUAGE, NICKNAME, RECOVER, CHOOSE, LEAVE, LEAVE_NOW, MAINTENANCE, ADMIN, TICKER, NEWS, LOGIN, MAIL, LETTER, TASKS, TASKS_PERMANENT,
        PROFILE, BADGE, TEAM, WALLET, WALLET_EMPTY, WALLET_LINK, WALLET_GUIDE, KEEPSAKE
    }

    /// <summary>
    /// In milliseconds, like the server's time that they are added to: a day is 24 * 3,600,000 =
    /// 86,400,000.
    /// </summary>
    const long Hour = 3_600_000, Day = 24 * Hour;

    public Page page;

    static TQPlayer Player => TQRootV2.Instance.player;
    static PopupManager Popups => PopupManager.Instance;

    public static void Offer(App app)
    {
        // Each turn of the loop has its own variable, so every maker keeps the page it was
        // registered with.
        foreach (var page in Enum.GetValues<Page>()) app.SceneMakers[$"Desk-{page}"] = () => new SceneObject("desk").Add<DeskStart>(start => start.page = page);
    }

    protected override void Started()
    {
        // DayStart loads another scene while Turn is still waiting, so this object must survive
        // that.
        Object.KeepAcrossScenes();
        new SceneObject("day").Add<DayStart>();
        Run(Turn());
    }

    Steps Turn()
    {
        while (App.Only<UILayerMain>() == null) yield return Wait.Frame;
        yield return Wait.Seconds(0.1f);
        // Comes before Open, because LETTER looks up a letter and PROFILE, TASKS and others show
        // what Fill has put in.
        Fill();
        Open();
    }

    static void Fill()
    {
        TQRootV2.Instance.langType = Morvale.IO.MVLocalDataManager.GetLanguageType();
        // All dates are counted from the server's time, so the samples keep their age on whatever
        // day they are opened: letter 1 is an hour old and has 6 days and 4 hours left.
        long now = (long)Morvale.Net.MVServerTimeManager.Instance.ServerTimeMilliseconds;
        // One letter for each state: optional items, a reward that waits, a plain notice that does
        // not expire, one that is read and has 14 hours left, and one whose reward has been
        // received. LETTER opens the last, by its mailId 5.
        Player.mails.Set(Player,
        [
            new() { mailId = 1, titleTemplate = "LETTER_SORRY", contentTemplate = "LETTER_SORRY_TEXT", createdTime = now - Hour, hasExpireTime = true, expireTime = now + 6 * Day + 4 * Hour, hasOptionalItem = true, optionalItem1 = 11, optionalItem1Count = 50, optionalItem2 = 20, optionalItem2Count = 10 },
            new() { mailId = 2, titleTemplate = "LETTER_BIRTHDAY", contentTemplate = "LETTER_BIRTHDAY_TEXT", createdTime = now - 7 * Hour, hasExpireTime = true, expireTime = now + 2 * Day + Hour, hasReward = true, rewardId = 42 },
            new() { mailId = 3, titleTemplate = "NOTICE_SHELF", contentTemplate = "NOTICE_SHELF_TEXT", createdTime = now - Day },
            new() { mailId = 4, titleTemplate = "NOTICE_TEAM_KILL", contentTemplate = "NOTICE_TEAM_KILL_TEXT", createdTime = now - 2 * Day, isRead = true, hasExpireTime = true, expireTime = now + 14 * Hour },
            new() { mailId = 5, titleTemplate = "LETTER_WELCOME", contentTemplate = "LETTER_WELCOME_TEXT", createdTime = now - 3 * Day, isRead = true, hasReward = true, rewardId = 415, isRewardReceived = true }
        ]);
        // The three have begun at different times and end a day from now, so all are current; only
        // the second has a link.
        Player.announcements.Set(Player,
        [
            new() { id = 1, startDate = now - 9 * Day, endDate = now + Day, baseContent = new() { title = "NOTICE_WELCOME".GetML(), content = "NOTICE_WELCOME_TEXT".GetML() } },
            new() { id = 2, startDate = now - Day, endDate = now + Day, hasLink = true, baseContent = new() { title = "NOTICE_SHELF".GetML(), content = "NOTICE_SHELF_TEXT".GetML(), urlLink = "https://example.org" } },
            new() { id = 3, startDate = now - 2 * Day, endDate = now + Day, baseContent = new() { title = "NOTICE_TEAM_KILL".GetML(), content = "NOTICE_TEAM_KILL_TEXT".GetML() } }
        ]);
        // DAILY_ALL has progress but no completed step, DAILY_NIGHTS a completed step with no
        // reward received, and DAILY_GROWTH has received everything. The last asks the table for
        // its highest step, so the tables must be loaded, which DayStart has done before there is
        // a lobby.
        Player.missions.Set(
        [
            new() { missionId = "DAILY_ALL", progress = 2 }, new() { missionId = "DAILY_NIGHTS", progress = 1, completedStep = 1 }, new() { missionId = "DAILY_BOSSES", progress = 1 },
            new() { missionId = "DAILY_GROWTH", progress = 99, completedStep = 9, rewardReceivedStep = MissionStepDataManager.Instance.GetMaxStep("DAILY_GROWTH") },
            new() { missionId = "NIGHT", progress = 7 }, new() { missionId = "BED", progress = 4, completedStep = 1 }
        ]);
        Player.emblems.Set(Player, [new() { id = 71, emblemId = 1 }, new() { id = 72, emblemId = 2 }, new() { id = 75, emblemId = 5 }]);
        // gearId is the id of the player's own badge, not its emblemId: 72 is the row above with
        // emblemId 2.
        Player.gears.Set(Player, [new() { gearType = GEAR_TYPE.EMBLEM, gearSlot = 0, gearId = 72 }]);
        Player.loginInfo.Set(Player, new() { currentRewardStep = 3, tableType = 1 }, null);
    }

    void Open()
    {
        switch (page)
        {
            case Page.SETTINGS: Popups.OpenPopup<PopupConfigure>().Show(); break;
            case Page.LANGUAGE: Popups.OpenPopup<PopupChangeLang>().Show(TQRootV2.Instance.langType, static _ => { }); break;
            case Page.NICKNAME: Popups.OpenPopup<PopupChangeNickname>().Show(static _ => { }); break;
            case Page.RECOVER: Popups.OpenPopup<PopupRecoveryAccount>().Show(); break;
            // The current account was used 400,000,000 milliseconds after the linked one, a little
            // over four and a half days, so the two dates differ on screen.
            case Page.CHOOSE: Popups.OpenPopup<PopupSelectAccount>().Show(new()
                { linkedAccount = new() { accountId = "1", recentAccessedTime = 1766000000000 }, currentAccount = new() { accountId = "2", recentAccessedTime = 1766400000000 } }); break;
            case Page.LEAVE: Popups.OpenPopup<PopupSignOff>().Show(); break;
            case Page.LEAVE_NOW: Popups.OpenPopup<PopupSelectAccountConfirm>().Show(); break;
            case Page.MAINTENANCE: Popups.OpenUnderConstructor(new() { id = 5, template = "MAINTENANCE_NOTICE", startDate = 1798056000000, endDate = 1798063200000 }); break;
            case Page.TICKER:
                // The same two hours as for MAINTENANCE (7,200,000 milliseconds), but given to the
                // player, and the lobby is told to update itself; no popup opens.
                Player.maintenance.Set(new() { id = 5, type = EntityMaintenance.MaintenanceType.Periodic, startDate = 1798056000000, endDate = 1798063200000 });
                App.Only<UILayerMain>()!.UpdateMaintenance();
                break;
            case Page.ADMIN: Popups.OpenPopup<PopupAdmin>().Show(); break;
            case Page.NEWS: Popups.OpenPopup<PopupAnnouncement>().Show(); break;
            case Page.LOGIN: Popups.OpenPopup<PopupLoginReward>().Show(true, null); break;
            case Page.MAIL: Popups.OpenPopup<PopupMailBox>().Show(); break;
            case Page.LETTER: Popups.OpenPopup<PopupMailDetail>().Show(new(Player.mails.Get(5)), null); break;
            case Page.TASKS: Popups.OpenPopup<PopupMission>().Show(); break;
            // SetUI takes the place of Show here, as it is told which period to begin with.
            case Page.TASKS_PERMANENT: Popups.OpenPopup<PopupMission>().SetUI(ActionRecordResetPeriod.Permanent); break;
            case Page.PROFILE: Popups.OpenPopup<PopupMyInfo>().Show(null); break;
            case Page.BADGE: Popups.OpenPopup<PopupEmblemDetail>().Show(new(EmblemDataManager.Instance.FindObject(5), Player), null); break;
            // Cards and levels are two lists parted by bars that match by position: "1|2|5" with
            // "2|1|1" is card 1 at level 2 and cards 2 and 5 at level 1, as in DayStart's account.
            // The first member has the player's own publicId, the second a foreign one.
            case Page.TEAM: Popups.OpenPopup<PopupPlayerInformation>().Show(
            [
                new EntityMultiplayRankingTeamPlayer { charId = 1000, charLv = 4, cardIds = "1|2|5", cardLvs = "2|1|1", emblemId = 2, playerProfile = new() { nickname = "Pip", publicId = Player.publicId } },
                new EntityMultiplayRankingTeamPlayer { charId = 1006, charLv = 7, cardIds = "3|4", cardLvs = "2|1", emblemId = 5, playerProfile = new() { nickname = "Mabel", publicId = "2" } }
            ]); break;
            // Goes past OpenWallet, so the wallet stays as the account's setup left it.
            case Page.WALLET_EMPTY: Popups.OpenPopup<PopupWallet>().Show(); break;
            case Page.WALLET_LINK: Popups.OpenPopup<PopupWalletVerify>().Show(null); break;
            case Page.WALLET_GUIDE: Popups.OpenPopup<PopupAmbrethWalletGuide>().Show(); break;
            default: OpenWallet(); break;
        }
    }

    void OpenWallet()
    {
        // Two items share a hero and differ in rank, and the third alone has an actionRecordValue.
        // Must come before the popups, as KEEPSAKE takes the first item of nftList and would fail
        // on an empty one.
        Player.wallet.Update(new() { address = "0x51beeF0000000000000000000000000000c011", verifiedTime = 1 },
            [new() { hero = "COLIN", rank = 3 }, new() { hero = "COLIN", rank = 2 }, new() { hero = "BISCUIT", rank = 5, actionRecordValue = 1 }]);
        // Stored under this player's publicId and written each time, so a choice kept from an
        // earlier run does not carry over.
        App.Preferences.Set("DONT_SHOW_NFT_HELP@" + Player.publicId, "N");
        if (page == Page.WALLET) Popups.OpenPopup<PopupWallet>().Show();
        else Popups.OpenPopup<PopupWalletNftDetail>().Show(Player.wallet.nftList[0]);
    }
}
