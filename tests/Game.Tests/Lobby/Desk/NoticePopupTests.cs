using Morvale.Net;

namespace Game.Tests.Lobby.Desk;

public sealed class NoticePopupTests : DeskStage
{
    static long Now => (long)MVServerTimeManager.Instance.ServerTimeMilliseconds;

    /// The right touches, one too many before them, and none.
    [Theory]
    [InlineData("right", false)]
    [InlineData("late", true)]
    [InlineData("none", true)]
    public void OnlyAnAdministratorGetsPastAClosedDoor(string touches, bool quits)
    {
        var rest = new EntityMaintenance { id = 1798056000000, template = "X" };
        Popups.OpenUnderConstructor(rest);
        var popup = (PopupMaintenance)Top!;
        if (touches == "late") popup.OnInputCommand(0);
        if (touches != "none") foreach (string one in rest.AdminCommand.Split(',')) popup.OnInputCommand(int.Parse(one));
        Popups.CloseLastPopup();
        Assert.Equal((popup, false), (Top, App.Quits));
        Popups.CloseLastPopupForce();
        Assert.Equal((quits, quits ? typeof(PopupMaintenance) : typeof(PopupAdmin)), (App.Quits, Top!.GetType()));
    }

    [Fact]
    public void TheBoardShowsWhatCountsNowNewestFirst()
    {
        string much = string.Join(' ', Enumerable.Repeat("Sleep well.", 60));
        Root.player.announcements.Set(Root.player, [Note(1, -5, 1), Note(2, -9, 1, much), Note(3, 1, 2), Note(4, -1, 1)]);
        var board = Open<PopupAnnouncement>(static one => one.Show());
        var rows = board.listContainer.All<UIAnnounceMentItem>();
        Assert.Equal(["4", "1", "2"], rows.Select(static row => row.txtTitle.Value));
        Assert.Equal([(false, true), (false, true), (true, false)], rows.Select(static row => (row.moreContainer.Active, row.linkContainer.Active)));
        float folded = rows[2].Object.Box!.Size.Y;
        Click(rows[2].txtTitle.Object);
        hub.Screen.Wait(0.1);
        Assert.True(rows[2].linkContainer.Active && rows[2].Object.Box!.Size.Y > folded + 200, $"{folded} to {rows[2].Object.Box!.Size.Y}");

        static EntityAnnouncement Note(int id, int from, int to, string text = "Short.") => new()
        {
            id = id, startDate = Now + from * 1000_000, endDate = Now + to * 1000_000, hasLink = true, baseContent = new() { title = $"{id}", content = text, urlLink = "file:///etc" }
        };
    }

    [Fact]
    public void TheLineCrawlsOnWhileItSaysTheSame()
    {
        Root.player.mainSceneEvent.isFirstMainScene = false;
        var line = Open<TQMainScene>("lobby").layerMain.maintenanceView;
        var rest = Root.player.maintenance;
        line.Show(rest);
        Assert.False(line.Object.Active);
        rest.Set(new() { id = 1, type = EntityMaintenance.MaintenanceType.Periodic, startDate = Now, endDate = Now + 9000 });
        line.Show(rest);
        float start = line.scrollTarget.Position.X;
        hub.Screen.Wait(1);
        line.Show(rest);
        Assert.InRange(start - line.scrollTarget.Position.X, 55, 65);
        line.Hide();
        line.Show(rest);
        Assert.Equal(start, line.scrollTarget.Position.X);
    }
}
