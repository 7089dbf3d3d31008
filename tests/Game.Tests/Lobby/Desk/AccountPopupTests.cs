using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby.Desk;

public sealed class AccountPopupTests() : DeskStage(Directory.CreateTempSubdirectory("morvale-").FullName), IDisposable
{
    static string Stored
    {
        get
        {
            var stored = new TQAccountAuthInfo();
            stored.LoadFromStorage();
            return stored.accountId;
        }
    }

    void IDisposable.Dispose()
    {
        string data = App.Host.Data;
        Dispose();
        Directory.Delete(data, recursive: true);
    }

    /// Waits until it may be agreed to.
    void Agree(bool ticks = false)
    {
        var question = (PopupDelayConfirm)Top!;
        question.btnConfirm.Object.Active = true;
        hub.Screen.Wait(5);
        if (ticks)
        {
            Click(question.btnConfirm.Object);
            Assert.Equal((question, "COM188"), (Top, Said));
            Click(question.checkToggle.Object);
        }
        Click(question.btnConfirm.Object);
    }

    [Theory]
    [InlineData("earlier", "", "old")]
    [InlineData("current", "account/link/firebase/switch", "new")]
    public void OneOfTwoAccountsStays(string choice, string asked, string kept)
    {
        answers["account/link/firebase/switch"] = new ResponseLinkFirebaseSwitch { header = Header(), body = { aliveAccountId = "new", disabledAccountId = "old" } };
        var popup = Open<PopupSelectAccount>(static one => one.Show(new() { loginType = 3, linkedAccount = new() { accountId = "old" }, currentAccount = new() { accountId = "new" } }));
        Popups.CloseLastPopup();
        Assert.Equal(popup, Top);
        if (choice == "earlier") popup.OnSelectPre(); else popup.OnSelectCurrent();
        Agree();
        Until(() => Question == "COM84");
        Assert.Equal((asked, kept, false), (Asked, Stored, App.Quits));
        hub.Screen.Wait(1.1); // he reads it
        Popups.CloseLastPopupForce();
        Assert.True(App.Quits);
    }

    [Theory]
    [InlineData("ann", "SIGN_OFF_WRITE_NICKNAME")]
    [InlineData("", "SIGN_OFF_WRITE_NICKNAME")]
    [InlineData(" Ann ", "")]
    public void LeavingWantsTheName(string written, string question)
    {
        answers["account/disable"] = new ResponseSignOff { header = Header() };
        var popup = Open<PopupSignOff>(static one => one.Show());
        popup.txtInputNickname.Text = written;
        popup.OnConfirm();
        hub.Screen.Wait(0.3);
        Assert.Equal((question, question != ""), (Question, Popups.popupItems.Contains(popup)));
        if (question != "") return;
        Agree(ticks: true);
        Until(() => Question != "");
        Assert.Equal(("account/disable", "SIGN_OFF_COMPLETE_COMMENT\nREQUIRED_RESTART"), (Asked, Question));
    }

    /// The field below a question hears no keys: each Enter would ask the same again.
    [Fact]
    public void EnterAsksOnce()
    {
        var popup = Open<PopupSignOff>(static one => one.Show());
        Click(popup.txtInputNickname.Object);
        hub.App.Keys.HostTyped("x");
        for (int i = 0; i < 2; i++)
        {
            hub.App.Keys.Tap(Key.Enter);
            hub.Screen.Wait(0.4);
        }
        Assert.Equal(("x", 2), (popup.txtInputNickname.Text, Popups.popupItems.Count));
        Assert.Equal("SIGN_OFF_WRITE_NICKNAME", Question);
    }

    /// Also on a full disk, as soon as that has room: the code works only once.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACodeGivesALostAccountBack(bool isFull)
    {
        string file = Path.Combine(App.Host.Data, Morvale.IO.MVLocalDataManager.GetFilePath(new Morvale.IO.MVLocalDataStorage("", "TQAccountInfo").GetFilePath("instance")));
        if (isFull) Directory.CreateDirectory(file); // where it should lie
        using var central = new Server.LoopbackServer();
        Root.serverApiManager.central.Connect(central.Address, 10);
        central.Answer = asked => central.Send(asked.Path, new ResponseVerifyAccount { header = new() { result = ResponseCentralHeader.Status.Success }, accountId = "mine" });
        var popup = Open<PopupRecoveryAccount>(static one => one.Show());
        popup.inputCode.Text = "  ";
        popup.OnRecoveryCode();
        Assert.Equal((popup, "COM178"), (Top, Said));
        popup.inputCode.Text = " ABC ";
        popup.OnRecoveryCode();
        Agree();
        for (int i = 0; isFull && i < 2; i++)
        {
            Until(() => Question == "ACCOUNT_NOT_KEPT");
            if (i > 0) Directory.Delete(file);
            hub.Screen.Wait(1.1); // he reads it
            Popups.CloseLastPopupForce();
        }
        Until(() => Question == "COM84");
        Assert.Equal("mine", Stored);
        Assert.Contains("\"ABC\"", central.Requests.Single().Plain);
    }
}
