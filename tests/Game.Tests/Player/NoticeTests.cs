/*
 * Checks how events, announcements, the roulette and skills take in server records, and which of
 * them depend on the time. The constructor starts an App and points the time manager at the field
 * now, so a test moves the clock by assigning that field. A test loads a collection with Set, may
 * send further records to Update, and then checks what was kept, replaced or ignored.
 */
using Morvale.Net;

namespace Game.Tests.Player;

/// What comes and goes by the server's clock: events and announcements.
public sealed class NoticeTests : IDisposable
{
    readonly App app = new() { Logged = (_, _) => { } };

    /// Milliseconds.
    long now = 5000;

    /// <summary>
    /// DeviceTime is in seconds, hence the division. The lambda reads the field at every call, so a
    /// later assignment takes effect at once, and 1000.0 keeps the fraction: 9001 becomes 9.001,
    /// which whole-number division would turn into 9.
    /// </summary>
    public NoticeTests() => MVServerTimeManager.Instance.DeviceTime = () => now / 1000.0;

    public void Dispose() => app.Dispose();

    [Fact]
    public void AnEventKeepsItsMissionsAndIsOverInTime()
    {
        MissionRows.Fill();
        var events = new TQPlayerGameEvents();
        events.Set(new(), [Event("spring", EntityGameEvent.GameEventType.LoginAtSpecificPeriod, ""), Event("hunt", EntityGameEvent.GameEventType.MultiPlayMaxTotalKillCount,
            """[{"gameEventId":"hunt","gameEventSubId":7,"missionId":"KILLS","progress":12},{"gameEventId":"hunt","missionId":"PLAIN"}]""")]);
        var kills = events.GetMultiPlayMaxTotalKillCount()!;
        Assert.Equal(("hunt", 7, "KILLS", 12), (kills.GameEventId, kills.GameEventSubId, kills.MissionId, kills.currentValue));

        // A record counts when the event is known and already holds that mission. The winter event
        // is unknown, hunt has no STEPS and spring was given no missions, so just 12 to 30 and 0
        // to 5 get through.
        events.Update([Kills("hunt", "KILLS", 30), Kills("winter", "KILLS", 40), Kills("hunt", "STEPS", 50), Kills("spring", "KILLS", 60), Kills("hunt", "PLAIN", 5)]);
        Assert.Equal([("KILLS", 30), ("PLAIN", 5)], events.Get("hunt")!.missions.GetAllItems().Select(mission => (mission.Key, mission.Value.currentValue)));
        Assert.Empty(events.Get("spring")!.missions.GetAllItems());

        now = 9000;
        // The end date still belongs to the event: at 9000 it is found, one millisecond later it
        // isn't. Get and Find don't look at the clock and go on returning it.
        Assert.Same(kills, events.GetMultiPlayMaxTotalKillCount());
        now = 9001;
        Assert.Null(events.GetMultiPlayMaxTotalKillCount());
        Assert.Same(events.Get("hunt"), events.Find(EntityGameEvent.GameEventType.MultiPlayMaxTotalKillCount));

        static EntityGameEvent Event(string id, EntityGameEvent.GameEventType type, string missions) =>
            new() { id = id, eventType = type, startDate = 1000, endDate = 9000, eventData = missions };
        static EntityGameEventMission Kills(string eventId, string id, long count) => new() { gameEventId = eventId, missionId = id, progress = count };
    }

    [Fact]
    public void OnlyAnnouncementsThatCanBeSeenCountAsNew()
    {
        var announcements = new TQPlayerAnnouncements();
        announcements.Set(new(), []);
        // At 5000 the first is in its last millisecond and the third in its first, so both count;
        // the second starts one millisecond too late.
        announcements.Update([new() { id = 1, startDate = 1000, endDate = 5000 }, new() { id = 2, startDate = 5001, endDate = 9000 }, new() { id = 3, startDate = 5000, endDate = 9000 }]);
        Assert.Equal(2, announcements.newItemCount);
        now = 5001;
        Assert.Equal(2, announcements.newItemCount); // until they are counted again
        // At 5001 the first is over and the second has begun, so without the third one new item is
        // left.
        announcements.Get(3)!.UnmarkNew(true);
        Assert.Equal(1, announcements.newItemCount);
    }

    [Fact]
    public void AWheelCountsItsEmptyFields()
    {
        // One minute before midnight UTC. The dateId below is that day as two digits each for
        // year, month and day.
        now = 1710028740000;
        var wheel = new TQPlayerRoulette();
        // Every digit is one field of the wheel: five digits give maxCount 5, and the two zeros
        // give currentCount 2. The null that follows leaves all of this in place.
        wheel.Set(new() { currentGroupId = 3, currentBox = "10520" });
        wheel.Set(null);
        Assert.Equal([1, 0, 5, 2, 0], wheel.currentBox);
        Assert.Equal((3, 5, 2, 240309), (wheel.currentGroupId, wheel.maxCount, wheel.currentCount, wheel.dateId));
        // The text must be read completely before the old box is replaced, or a bad character
        // would leave half a wheel behind.
        Assert.Throws<FormatException>(() => wheel.UpdateRouletteBox("1x"));
        Assert.Equal(5, wheel.currentBox.Length);
    }

    [Fact]
    public void ASkillLearnedAgainIsNewAgain()
    {
        var skills = new TQPlayerSkills();
        skills.Set(new(), [new() { skillId = 1, createdTime = 10 }]);
        // The same createdTime means the same learning and marks nothing. A later one, 11 after
        // 10, marks the skill as new, but replaces the entry instead of adding a second.
        skills.Update([new() { skillId = 1, createdTime = 10 }]);
        Assert.False(skills.hasNewItem);
        skills.Update([new() { skillId = 1, createdTime = 11 }]);
        Assert.Equal((true, 1), (skills.GetSkill(1)!.isNew, skills.GetSkillCount()));
    }
}
