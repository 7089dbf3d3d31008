/*
 * Walks a player through the sign-in popup of the local game services, noting each status and
 * access code in one list. A quiet attempt is canceled at once without a popup, as is a manual one
 * whose popup gets closed.
 */
using System.Text.Json.Nodes;
using ZP.Game.Common;

namespace Game.Tests.Server;

public sealed class SignInDialogTests
{
    [Fact]
    public void ThePlayerWritesHisNameAndASecretPassword()
    {
        using var stage = new HubStage();
        var popups = PopupManager.Instance;
        var services = new LocalGameServices();
        var answers = new List<string>();
        services.Authenticate(manually: false, status => answers.Add(status.ToString()));
        Assert.Empty(popups.popupItems);

        services.Authenticate(manually: true, status => answers.Add(status.ToString()));
        popups.CloseLastPopupForce();
        services.Authenticate(manually: true, status => answers.Add(status.ToString()));
        var popup = Assert.IsType<PopupSignIn>(Assert.Single(popups.popupItems));
        popup.fieldName.Text = " Ann ";
        // The password is still empty, so confirming moves the focus there and keeps the popup
        // open.
        popup.OnConfirm();
        Assert.True(popup.fieldPassword.HasFocus);
        popup.fieldPassword.Text = "a b ";
        // One dot per character, spaces included.
        Assert.Equal("••••", popup.fieldPassword.Object.Find<TypedText>()!.Text);
        popup.fieldPassword.onSubmit.Raise("");
        Assert.Empty(popups.popupItems);
        Assert.Equal(["Canceled", "Canceled", "Success"], answers);

        services.RequestServerSideAccess(false, answers.Add);
        services.RequestServerSideAccess(false, answers.Add);
        var code = JsonNode.Parse(answers[3])!;
        // The name is trimmed, the password is not. The code is handed out once; the second
        // request gets an empty string.
        Assert.Equal(("Ann", "a b ", 3, ""), ((string?)code["name"], (string?)code["password"], (int)code["loginType"]!, answers[4]));
    }
}
