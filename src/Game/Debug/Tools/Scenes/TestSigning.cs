/// A sign-in whose log is seen.
static class TestSigning
{
    /// Whoever is asked whether to sign in by hand does so, once: who then cancels is not asked for ever.
    internal static TQSigning Make(Action<string> log, Action<string>? onAsked = null)
    {
        bool asked = false;
        return new TQSigningGooglePlayGames(new LocalGameServices(), new LocalAuthentication(TQRootV2.Instance.settings.centralUrl))
        {
            onLog = log,
            onRequestSigning = (key, excutor) =>
            {
                if (!asked) onAsked?.Invoke(key);
                excutor(!asked);
                asked = true;
            }
        };
    }
}

/// Tells each step of a sign-in, and its outcome.
public sealed class TestFirebase : Component
{
    public Text txt;

    TQSigning signing = null!;

    protected override void Started()
    {
        signing = TestSigning.Make(Write, OnRetrySigning);
        signing.onFirebaseToken = _ => Write("[TestFirebase.OnFirebaseToken()] A token arrived.");
        signing.onFirebaseError = (error, _) => Write($"[TestFirebase.OnFirebaseError(error= {error})]");
        signing.Login();
    }

    protected override void Frame() => signing.Update();

    void OnRetrySigning(string requestMessageLangCode)
    {
        Write("[TestFirebase.OnRetrySigning()] :: call excutor(true)");
        Write($" - requestMessageLangCode: {requestMessageLangCode}");
    }

    void Write(string line) => txt.Value += $"[LOG] {line}\n";
}

/// Tells each step of a sign-in.
public sealed class TestGPGS : Component
{
    public Text txt;

    TQSigning signing = null!;

    protected override void Started()
    {
        signing = TestSigning.Make(line => txt.Value += $"[LOG] {line}\n");
        signing.Login();
    }

    protected override void Frame() => signing.Update();
}
