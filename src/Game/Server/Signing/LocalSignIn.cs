using TQ.ServerApis.Responses.Central;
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
            code = ServerJson.Write(new Code(name, password, LoginType));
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

    /// What the player typed, for the identity service alone.
    internal sealed record Code(string name, string password, int loginType);
}

/// The identity service, which lies beside the central server.
public sealed class LocalAuthentication(string centralUrl) : ITQAuthentication
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly INetwork network = App.Current.Host.Network;
    readonly Uri address = new(new Uri(centralUrl.TrimEnd('/') + "/"), "../" + CallAttribute.Of(typeof(RequestSignIn)).Path);

    public Task<ITQAuthentication.DependencyStatus> CheckDependencies() => Task.FromResult(ITQAuthentication.DependencyStatus.Available);

    /// The password stays here: only what is made from it goes out.
    public async Task<ITQAuthentication.IUser> SignIn(string code)
    {
        var (name, password, loginType) = ServerJson.Read<LocalGameServices.Code>(code);
        var asked = new RequestSignIn(name, loginType, await Task.Run(() => PasswordKey.Of(name, password)).ConfigureAwait(false));
        var said = await Ask(asked).ConfigureAwait(false);
        if (said.salt is { } salt)
            said = await Ask(asked with { oldHash = await Task.Run(() => PasswordKey.Hash(password, salt)).ConfigureAwait(false) }).ConfigureAwait(false);
        return new User(said.idToken ?? throw new UnauthorizedAccessException("The name or the password is wrong."));
    }

    async Task<ResponseSignIn> Ask(RequestSignIn asked)
    {
        try
        {
            using var end = new CancellationTokenSource(patience);
            using var question = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(ServerJson.Write(asked), null, "application/json") };
            using var answer = await network.Send(question, end.Token).ConfigureAwait(false);
            return ServerJson.Read<ResponseSignIn>(await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync(end.Token).ConfigureAwait(false));
        }
        catch (OperationCanceledException) { throw new TimeoutException("The identity service does not answer."); } // nobody canceled it
    }

    sealed class User(string token) : ITQAuthentication.IUser
    {
        public Task<string> GetToken(bool forceRefresh) => Task.FromResult(token);
    }
}
