using Morvale.IO;
using Servers;
using TQ.Player;

namespace WindowTests;

/// What the player keeps, at home and elsewhere.
public sealed class HouseTests : Entrance
{
    [Fact]
    public async Task EachHouseHasItsOwnAccountAndNights()
    {
        await using var home = await ServerHost.Start(Settings());
        await using var friend = await ServerHost.Start(Settings("friend"));
        string port = new Uri(friend.Url).Port.ToString();
        string mine = Play(null, null, 7), theirs = Play($"http://127.0.0.1:{port}/central/", null, 3);
        Assert.NotEqual(mine, theirs);
        Assert.Equal(mine, Play(null, 7, 8));
        Assert.Equal(theirs, Play($"LOCALHOST:{port}", 3, 3));
        Assert.Equal(mine, Play(null, 8, 8));
        Assert.Empty(Faults);

        string Play(string? house, int? before, int after)
        {
            using var app = Start(home.CentralUrl, house: house);
            Enter(app);
            using var turn = app.Use();
            var player = TQRootV2.Instance.player;
            var saved = TQPlayerLocalSavedDataSetBattleResultParam.GetInstance();
            Assert.Equal(before, (saved.ResultParam as PopupBattleResultParamCampaign)?.campaignId);
            saved.Update(new PopupBattleResultParamCampaign(default, 1, 0, 0, after, default, "", 60, new()));
            return player.publicId;
        }
    }
}
