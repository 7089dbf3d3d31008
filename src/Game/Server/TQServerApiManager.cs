/*
 * Creates one encryptor and hands that same instance to the clients of both servers, along with
 * the same log settings.
 */
using Morvale.Utils;

/// The way to both servers.
public sealed class TQServerApiManager
{
    public readonly TQServerApiEncryptor encryptor = new();
    public readonly TQServerApiCentral central;
    public readonly TQServerApiGame game;

    public TQServerApiManager(MVLogger.LogType logTypes, MVLogger.OutputType logOutputTypes)
    {
        central = new(encryptor, logTypes, logOutputTypes);
        game = new(encryptor, logTypes, logOutputTypes);
    }
}
