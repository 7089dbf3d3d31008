/// An answer as it came.
public sealed class TQHttpResponse
{
    public enum ResponseState { SUCCESS = 1, NO_RESULT = 2 }

    public ResponseState state;
    public long responseCode;
    public IReadOnlyDictionary<string, string> responseHeaders = new Dictionary<string, string>();
    public string resultText = "";
    public byte[] resultData = [];

    public T Parse<T>() => ServerJson.Read<T>(resultText);
}
