/// Whoever wants the player to sign in. Hears of one outcome.
public interface ITQSigningManagerLoginListener
{
    /// Shows the text of that key and answers whether he wants to sign in by hand.
    void OnSigningLoginRequest(string requestMessageLangCode, Action<bool> excutor);
    void OnSigningLoginComplete(string firebaseToken);
    void OnSigningLoginError(TQSigning.ErrorType errorType, string errorMessage);
}

/// Signs the player in, for one listener at a time. Its object is on only meanwhile.
public sealed class TQSigningManager : Component
{
    TQSigning? current;
    bool isEnded;
    ITQSigningManagerLoginListener? loginListener;

    /// Forgets its listeners after each sign-in.
    public event Action<string>? onLog;

    internal Func<TQSigning> MakeSigner { get; set; } = static () =>
        new TQSigningGooglePlayGames(new LocalGameServices(), new LocalAuthentication(TQRootV2.Instance.settings.centralUrl));

    public void Login(ITQSigningManagerLoginListener loginListener)
    {
        isEnded = false;
        this.loginListener = loginListener;
        current ??= MakeSigner();
        (current.onLog, current.onRequestSigning) = (Log, OnRequestSigning);
        (current.onFirebaseToken, current.onFirebaseError) = (OnFirebaseToken, OnFirebaseError);
        current.Login();
        Object.Active = true;
    }

    protected override void Frame()
    {
        if (isEnded) Object.Active = false;
        else current?.Update();
    }

    public void Log(string message) => onLog?.Invoke(message);

    public void OnRequestSigning(string key, Action<bool> excutor) => loginListener?.OnSigningLoginRequest(key, excutor);

    public void OnFirebaseToken(string token)
    {
        Log("[TQSigningManager.OnFirebaseToken()] A token arrived.");
        End()?.OnSigningLoginComplete(token);
    }

    public void OnFirebaseError(TQSigning.ErrorType errorType, string message)
    {
        Log($"[TQSigningManager.OnFirebaseError(error= {errorType}) - errorMessage= {message})]");
        End()?.OnSigningLoginError(errorType, message);
    }

    /// Before the listener hears of it: he may want another sign-in at once.
    ITQSigningManagerLoginListener? End()
    {
        var listener = loginListener;
        (isEnded, loginListener, onLog) = (true, null, null);
        return listener;
    }
}
