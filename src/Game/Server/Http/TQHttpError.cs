/// Why a request got no answer.
public sealed class TQHttpError
{
    public enum ErrorState { FAIL = 1, TIME_OUT = 2, NETWORK_NOT_REACHABLE = 3, UNPREDICTION = 4, UNSAFE = 5 }

    public ErrorState state;

    /// Of HTTP. 0: no answer arrived; -1: nothing was sent.
    public long responseCode;
    public string message = "";

    public string ToLog() => $"[TQHttpError] state= {state}\n-responseCode= {responseCode}\n-message= {message}";
}
