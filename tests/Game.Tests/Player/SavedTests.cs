/*
 * Checks what is kept on the device between runs: habits, unseen gifts, the last battle result,
 * the account and a few settings. Restart ends the running App, starts another in the same scratch
 * folder and signs in a public id, under which the saved data is found. It also gives the player
 * the same server data every time, so a difference between runs comes from the files. Tests save
 * under one id, restart, and read back under the same or another id.
 */
using System.Text.Json.Nodes;
using Morvale.IO;
using Morvale.Net;
using TQ.DataAsset.RawData;
using static PopupBattleResultParam.ResultType;

namespace Game.Tests.Player;

/// What only the device knows.
public sealed class SavedTests : IDisposable
{
    readonly Scratch scratch = new();
    /// <summary>
    /// Null until the first Restart, and NoAccountIsEverOverwritten runs an App of its own instead.
    /// </summary>
    App? app;

    /// <summary>
    /// Looked up on every use, because a restart brings a new player and a kept reference would
    /// belong to the run before.
    /// </summary>
    static TQPlayer Player => TQRootV2.Instance.player;
    /// <summary>
    /// Goes by the public id of the moment, so the id has to be set before this is read.
    /// </summary>
    static TQPlayerLocalSavedDataSet Saved => TQPlayerLocalSavedDataSet.GetInstance();

    /// Another run of the application.
    void Restart(string publicId)
    {
        // The old run has to end before the next one opens the same folder.
        app?.Dispose();
        app = scratch.Start();
        MVServerTimeManager.Instance.DeviceTime = static () => 100;
        BenchRows.Fill<CharacterDataManager, CharacterJsonData, CharacterData, int>(CharacterDataManager.Instance, [new() { id = 1000 }, new() { id = 1001 }]);
        // The id, characters and announcements must be there before Apply, which looks up the
        // saved data by the id and lays it over them.
        Player.publicId = publicId;
        Player.characters.Set(Player, [new() { characterId = 1000 }, new() { characterId = 1001 }]);
        // The clock stands at 100000 milliseconds, the last moment of the first two, while the
        // third ended long ago. Two are left to count as new.
        Player.announcements.Set(Player, [new() { id = 1, endDate = 100_000 }, new() { id = 2, endDate = 100_000 }, new() { id = 3, endDate = 1 }]);
        // A leftover that Apply has to replace: with nothing saved it becomes 0, not 99.
        Player.reviewTracker.point = 99;
        Saved.Apply(Player);
    }

    public void Dispose()
    {
        app?.Dispose();
        scratch.Dispose();
    }

    [Fact]
    public void ThePlayersHabitsOutliveTheApplication()
    {
        Restart("A");
        // Nothing is saved yet, so the first character is the chosen one.
        Assert.Equal((2, 0, 0, 1000), (Player.announcements.newItemCount, Player.currentCampaign.recentPlayCampaignId, Player.reviewTracker.point, Player.characters.SelectedCharacter!.characterId));
        Saved.UpdateSelectedCharacterId(1001);
        Saved.UpdateAnnouncement([Player.announcements.Get(1)!]);
        Player.currentCampaign.UpdateRecentCampaignId(4);
        (Player.reviewTracker.accessed, Player.reviewTracker.point) = (true, 7);
        Saved.UpdateInAppReview(Player.reviewTracker);
        Saved.SeeOpening(5);
        // True the first time the advice is given, false from then on, even in a later run.
        Assert.True(Saved.Advise("DOORS", 1));

        // Another player on the same device must see none of what A saved.
        Restart("B");
        Assert.Equal((2, 0, false, 1000), (Player.announcements.newItemCount, Player.currentCampaign.recentPlayCampaignId, Player.reviewTracker.accessed, Player.characters.SelectedCharacter!.characterId));
        Restart("A");
        Assert.Equal((1, 4, true, 7), (Player.announcements.newItemCount, Player.currentCampaign.recentPlayCampaignId, Player.reviewTracker.accessed, Player.reviewTracker.point));
        Assert.Equal(1001, Player.characters.SelectedCharacter!.characterId);
        Assert.True(Saved.HasSeenOpening(5) && !Saved.HasSeenOpening(6) && !Saved.Advise("DOORS", 1));

        // Whom the server knows as chosen stays so.
        Player.currentCampaign.Set(Player, new() { selectedCharacterId = 1000 });
        // The saved choice is 1001, but it fills in just where the server names no character.
        Saved.Apply(Player);
        Assert.Equal(1000, Player.characters.SelectedCharacter!.characterId);
    }

    /// The server tells of it only once.
    [Fact]
    public void AGiftThatNobodySawWaitsForTheNextRun()
    {
        Restart("A");
        Player.loginInfo.Set(Player, null, [new() { itemId = 40, amount = 200 }]);
        // Apply works both ways: it stores a gift that arrived and brings back one that is still
        // waiting. Nothing else saves it here before the restart.
        Saved.Apply(Player);
        Restart("B");
        Assert.False(Player.loginInfo.hasReceivedReward);
        Restart("A");
        // Applying twice must not double the gift, so there is still one entry of 200.
        Saved.Apply(Player); // he signs in again
        Assert.Equal((40, 200), (Assert.Single(Player.loginInfo.rewardedItems!).itemId, Player.loginInfo.rewardedItems![0].amount));
        Player.loginInfo.HandOver(Player);
        // Saves what loginInfo holds now, so it has to come after HandOver, or the gift would
        // return in the next run.
        Saved.UpdateGifts(Player.loginInfo);
        Restart("A");
        Assert.False(Player.loginInfo.hasReceivedReward);
    }

    [Fact]
    public void HowABattleWentOutlivesTheApplication()
    {
        Restart("A");
        // Setting the result through the account reaches the main scene of the player and the file
        // as well.
        IBattleAccount.Current.battleResultParam = new PopupBattleResultParamCampaign(FAIL, 1000, 2000, 7, 3, CampaignResult.Defeat, "night", 61, new() { bedLevel = 2 });
        Assert.True(Player.mainSceneEvent.battleResultParam!.IsOnlineData);
        Restart("B");
        Assert.Null(Player.mainSceneEvent.battleResultParam);
        Restart("A");
        // Each kind of result has to come back as its own class. IsOnlineData tells a restored one
        // from one set in this run.
        var night = Assert.IsType<PopupBattleResultParamCampaign>(Player.mainSceneEvent.battleResultParam);
        Assert.Equal((FAIL, "night", 2, false), (night.resultType, night.token, night.campaignRecord.bedLevel, night.IsOnlineData));
        // Reading again gives the same object, so changes made to it aren't lost by a second look.
        Assert.Same(night, Player.mainSceneEvent.battleResultParam);

        Player.mainSceneEvent.battleResultParam = new PopupBattleResultParamMission(COMPLETE, 1000, 2000, 7, 3, 2, 9, CampaignResult.None, "call", 61, null);
        Restart("A");
        Assert.Equal("call", Assert.IsType<PopupBattleResultParamMission>(Player.mainSceneEvent.battleResultParam).token);

        Player.mainSceneEvent.battleResultParam = new PopupBattleResultParamMultiplay(WIN_KILL, 1000, 2000, 7, 1, "room", "shared", 61, new JsonObject { ["kills"] = 5 });
        Restart("A");
        var shared = Assert.IsType<PopupBattleResultParamMultiplay>(Player.mainSceneEvent.battleResultParam);
        // The second record was not passed to the constructor, so it comes back with its default
        // of -1 in both fields.
        Assert.Equal(("room", """{"kills":5}""", """{"gameEventMaxStep":-1,"gameEventMaxValue":-1}"""), (shared.roomId, shared.multiPlayRecord.ToJsonString(), shared.multiPlayRecord2nd.ToJsonString()));

        // Null removes the saved result too, or the next run would show an old battle.
        Player.mainSceneEvent.battleResultParam = null;
        Restart("A");
        Assert.Null(Player.mainSceneEvent.battleResultParam);
    }

    [Fact]
    public void NoAccountIsEverOverwritten()
    {
        using var run = scratch.Start();
        // Saving the same account again makes no copy. The second id sets the first aside as
        // .former, the third sets the second aside as .former2, and the current one stays in
        // .ldata.
        foreach (string id in (string[])["first", "first", "second", "third"]) new TQAccountAuthInfo { accountId = id }.SaveToStorage();
        string[] files = Directory.GetFiles(scratch["data/1609219503"], "*", SearchOption.AllDirectories);
        Assert.Equal([".former", ".former2", ".ldata"], files.Select(Path.GetExtension).Order());
        // Windows has no such file modes and the call would throw there. Elsewhere just the owner
        // may read and write.
        if (OperatingSystem.IsWindows()) return;
        foreach (string file in files) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    /// Each byte of each file in turn.
    [Fact]
    public void WhateverIsDamagedTheGameStarts()
    {
        const string Id = "0123456789abcdef0123456789abcdef";
        // From here to the end of the run something of every kind is saved, so that the loop has
        // all the files to damage.
        Restart("A");
        Saved.UpdateSelectedCharacterId(1001);
        TQPlayerLocalSavedDataSetBattleResultParam.GetInstance().Update(new PopupBattleResultParamCampaign(WIN_KILL, 1000, 0, 0, 4, default, "token", 60, new()));
        new TQAccountAuthInfo { accountId = Id }.SaveToStorage();
        MVLocalDataManager.SetLanguageType(TQLanguageType.KO);
        MVLocalDataManager.SetTermVersion(1);
        app!.Dispose();
        foreach (string file in Directory.GetFiles(scratch["data"], "*", SearchOption.AllDirectories))
        {
            byte[] whole = File.ReadAllBytes(file);
            // A file that is read once per run needs a new run for each damaged byte, or the
            // damage would go unnoticed. The others are read again within the same run, which
            // saves most of the restarts.
            bool isReadOnce = file.EndsWith(".json"); // in a run
            app = scratch.Start();
            for (int i = 0; i < whole.Length; i++)
            {
                byte[] damaged = [.. whole];
                // Flips the lowest bit, so the byte is sure to differ while the length stays the
                // same.
                damaged[i] ^= 1;
                File.WriteAllBytes(file, damaged);
                if (isReadOnce)
                {
                    app.Dispose();
                    app = scratch.Start();
                }
                // The values don't matter, as damage may well change them. Reading them just must
                // not throw.
                _ = (MVLocalDataManager.GetLanguageType(), MVLocalDataManager.GetTermVersion());
                // B comes first so that A is a change of player again in each round and isn't
                // answered from the round before.
                foreach (string player in (string[])["B", "A"])
                {
                    Player.publicId = player;
                    _ = (Saved, TQPlayerLocalSavedDataSetBattleResultParam.GetInstance().ResultParam);
                }
                var account = new TQAccountAuthInfo();
                account.LoadFromStorage();
                // Damage must be noticed, leaving the id empty, or have no effect on it. A wrong
                // id that passes as sound would fail here.
                Assert.Equal(account.isDamaged ? "" : Id, account.accountId);
                // Damaged files are set aside under another name. They are removed here so that
                // they don't pile up over the rounds.
                foreach (string aside in Directory.GetFiles(scratch["data"], "*.damaged*", SearchOption.AllDirectories)) File.Delete(aside);
            }
            // Put back before the next file is tried, so that one file at a time is damaged.
            File.WriteAllBytes(file, whole);
            // The last App is disposed once more when the test ends, so disposing twice has to be
            // harmless.
            app.Dispose();
        }
    }
}
