using System.Net.Http.Json;
using System.Text.Json.Nodes;
using ZP.Game.Common;

/// Where no platform knows who plays: the player tells it himself, each time.
public sealed class LocalGameServices : ITQGameServices
{
    /// TQAccountAuthInfo.AuthType.FirebaseGooglePlayGames
    const int LoginType = 3;

    string code = "";

    public void Authenticate(bool manually, Action<ITQGameServices.Status> onStatus)
    {
        if (!manually)
        {
            onStatus(ITQGameServices.Status.Canceled);
            return;
        }
        PopupManager.Instance.OpenPopup<PopupSignIn>().Show((name, password) =>
        {
            code = new JsonObject { ["name"] = name, ["password"] = password, ["loginType"] = LoginType }.ToJsonString();
            onStatus(ITQGameServices.Status.Success);
        }, () => onStatus(ITQGameServices.Status.Canceled));
    }

    /// It is good for one sign-in: the password is not kept.
    public void RequestServerSideAccess(bool forceRefreshToken, Action<string> onCode)
    {
        string once = code;
        code = "";
        onCode(once);
    }
}

/// The identity service, which lies beside the central server.
public sealed class LocalAuthentication(string centralUrl) : ITQAuthentication
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly INetwork network = App.Current.Host.Network;
    readonly Uri address = new(new Uri(centralUrl.TrimEnd('/') + "/"), "../identity/signin");

    public Task<ITQAuthentication.DependencyStatus> CheckDependencies() => Task.FromResult(ITQAuthentication.DependencyStatus.Available);

    /// The password stays here: only what is made from it goes out.
    public async Task<ITQAuthentication.IUser> SignIn(string code)
    {
        var asked = JsonNode.Parse(code)!.AsObject();
        string name = (string?)asked["name"] ?? "", password = (string?)asked["password"] ?? "";
        asked.Remove("password");
        asked["key"] = await Task.Run(() => PasswordKey.Of(name, password)).ConfigureAwait(false);
        var said = await Ask(asked).ConfigureAwait(false);
        if ((string?)said?["salt"] is { } salt)
        {
            asked["oldHash"] = await Task.Run(() => PasswordKey.Hash(password, salt)).ConfigureAwait(false);
            said = await Ask(asked).ConfigureAwait(false);
        }
        return new User((string?)said?["idToken"] ?? throw new UnauthorizedAccessException("The name or the password is wrong."));
    }

    async Task<JsonObject?> Ask(JsonObject asked)
    {
        try
        {
            using var end = new CancellationTokenSource(patience);
            using var question = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(asked.ToJsonString(), null, "application/json") };
            using var answer = await network.Send(question, end.Token).ConfigureAwait(false);
            return await answer.EnsureSuccessStatusCode().Content.ReadFromJsonAsync<JsonObject>(end.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) { throw new TimeoutException("The identity service does not answer."); } // nobody canceled it
    }

    sealed class User(string token) : ITQAuthentication.IUser
    {
        public Task<string> GetToken(bool forceRefresh) => Task.FromResult(token);
    }
}
