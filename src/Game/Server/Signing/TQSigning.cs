/// One way to sign in. Its answers come on any thread; Update hands them over on the application's own.
public abstract class TQSigning
{
    public enum ErrorType { NULL = 0, DisabledPlatform = 1, IsCanceled = 2, IsFaulted = 3 }

    /// Shall the player sign in by hand? Takes the key of the question and whoever wants the answer.
    public Action<string, Action<bool>>? onRequestSigning;
    public Action<string>? onLog, onFirebaseToken;
    public Action<ErrorType, string>? onFirebaseError;

    /// Guards all that waits to be handed over.
    readonly Lock handOver = new();
    readonly List<string> lazyLogs = [];
    int logCounter;
    (string Key, Action<bool> Answer)? question;
    string? _firebaseUserToken;
    (ErrorType Type, string Message) error;

    public virtual void Login()
    {
        lock (handOver) (question, _firebaseUserToken, error) = (null, null, default);
    }

    /// Once a frame.
    public virtual void Update()
    {
        string[] logs;
        (string Key, Action<bool> Answer)? asked;
        string? token;
        (ErrorType Type, string Message) problem;
        lock (handOver)
        {
            logs = [.. lazyLogs];
            (asked, token, problem) = (question, _firebaseUserToken, error);
            lazyLogs.Clear();
            (question, _firebaseUserToken, error) = (null, null, default);
        }
        foreach (string line in logs) onLog?.Invoke(line);
        if (asked is var (key, answer)) onRequestSigning?.Invoke(key, answer);
        if (token != null) Take(ref onFirebaseToken)?.Invoke(token);
        if (problem.Type != ErrorType.NULL) Take(ref onFirebaseError)?.Invoke(problem.Type, problem.Message);
    }

    public void Log(string message)
    {
        lock (handOver) lazyLogs.Add($"[{++logCounter}] TQSigning > {message}");
    }

    public void SetError(ErrorType errorType, string message)
    {
        lock (handOver) error = (errorType, message);
    }

    protected void Ask(string key, Action<bool> answer)
    {
        lock (handOver) question = (key, answer);
    }

    /// Whatever becomes of the sign-in, there is an outcome.
    protected async Task OnFirebaseContinueWith(Task<ITQAuthentication.IUser> signIn)
    {
        try
        {
            var user = await signIn.ConfigureAwait(false);
            Log("The user signed in.");
            await TakeToken(user).ConfigureAwait(false);
        }
        catch (OperationCanceledException) { SetError(ErrorType.IsCanceled, "The credential sign-in was canceled."); }
        catch (Exception failure) { SetError(ErrorType.IsFaulted, $"The credential sign-in failed: {failure.Message}"); }
    }

    async Task TakeToken(ITQAuthentication.IUser user)
    {
        try
        {
            string token = await user.GetToken(forceRefresh: false).ConfigureAwait(false);
            if (string.IsNullOrEmpty(token)) throw new InvalidDataException("It is empty.");
            lock (handOver) _firebaseUserToken = token;
        }
        catch (Exception failure) { SetError(ErrorType.IsFaulted, $"There is no ID token: {failure.Message}"); }
    }

    static T? Take<T>(ref T? callback) where T : class
    {
        var taken = callback;
        callback = null;
        return taken;
    }
}

/// For the other platform, whose players sign in elsewhere.
public sealed class TQSigningAppleID : TQSigning
{
    public override void Login() { }
    public override void Update() { }
}
