/*
 * Takes one guest client twice to a house with the same settings: once before its tables are
 * published, which ends in a popup and the app quitting, and once after, which ends in the lobby.
 * The publish command runs between the two, when the first host is already disposed of and the
 * second not yet started.
 */
using Servers;
using ZP.Game.Common;

namespace WindowTests;

public sealed class VersionTests : Entrance
{
    /// The house says why it lets nobody in. Once it has published them, its guests play with its tables, texts and words.
    [Fact]
    public async Task AHouseWithOtherTablesSaysSoUntilItPublishesThem()
    {
        var settings = Settings(tables: 1);
        await using (var host = await ServerHost.Start(settings))
        using (var app = Start(host.CentralUrl))
        {
            Agree(app);
            Until(app, () => app.Only<TQPreloadScene>()!.signUpLayer.Active);
            app.Only<TQPreloadScene>()!.OnSignUpGuest();
            Until(app, () => app.Only<PopupConfirm>() != null);
            Assert.StartsWith("This house plays another version.", app.Only<PopupConfirm>()!.txtContent.Value);
            app.Only<PopupConfirm>()!.OnConfirm();
            Assert.True(app.Quits);
        }
        // The refused start may have left faults; the last check is about the second visit only.
        Faults.Clear();
        Assert.Contains("tables 54, languages 2, forbidden names 1", Operator.Run(settings, "publish"));
        Assert.StartsWith("Players have all of it", Operator.Run(settings, "publish"));
        await using (var host = await ServerHost.Start(settings))
        using (var app = Start(host.CentralUrl))
        {
            Agree(app);
            // This time the test presses no guest button: the lobby must come after the terms
            // alone.
            Until(app, () => IsInLobby(app));
            // The same 54 as in the answer to the publish command.
            Assert.Equal(54, TQRootV2.Instance.gameDataManagerRemote!.bookDataTotalVersion);
            Assert.True(TQRootV2.Instance.languageManagerRemote!.HasContent);
        }
        Assert.Empty(Faults);
    }

    void Agree(App app)
    {
        Until(app, () => app.Only<PopupTerms>() != null);
        app.Only<PopupTerms>()!.OnSelectAll();
        app.Only<PopupTerms>()!.OnConfirm();
    }
}
