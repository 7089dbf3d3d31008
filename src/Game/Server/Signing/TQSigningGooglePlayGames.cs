/// Asks the platform who plays, and the authentication service to vouch for him.
public sealed class TQSigningGooglePlayGames(ITQGameServices services, ITQAuthentication authentication) : TQSigning
{
    public override void Login()
    {
        base.Login();
        Log("[TQSigningGooglePlayGames] Login()");
        services.Authenticate(manually: false, ProcessAuthentication);
    }

    void ProcessAuthentication(ITQGameServices.Status status)
    {
        Log($"The game services answer: {status}");
        if (status == ITQGameServices.Status.Success) services.RequestServerSideAccess(forceRefreshToken: false, code => _ = OnRequestServerSideAccess(code));
        else if (onRequestSigning == null) SetError(ErrorType.DisabledPlatform, status.ToString());
        else Ask("COM158", signs =>
        {
            if (signs) services.Authenticate(manually: true, ProcessAuthentication);
            else SetError(ErrorType.DisabledPlatform, status.ToString());
        });
    }

    async Task OnRequestServerSideAccess(string code)
    {
        try
        {
            if (string.IsNullOrEmpty(code)) throw new InvalidDataException("The access code is empty.");
            Log("A server-side access code arrived.");
            var dependencies = await authentication.CheckDependencies().ConfigureAwait(false);
            Log($"Dependencies: {dependencies}");
            if (dependencies != ITQAuthentication.DependencyStatus.Available) throw new InvalidOperationException($"Dependencies: {dependencies}");
            await OnFirebaseContinueWith(authentication.SignIn(code)).ConfigureAwait(false);
        }
        catch (Exception failure) { SetError(ErrorType.IsFaulted, failure.Message); }
    }
}
