using System.Net;
using System.Net.Http.Json;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json;

namespace Servers.Tests;

/// Speaks to the servers as the game does.
public sealed class Client : IDisposable
{
    readonly TQServerApiEncryptor encryptor = new();
    readonly HttpClient http;
    readonly string central;

    /// Where the game server is, once an account was verified.
    public string Game { get; private set; } = "";

    /// Of the books that it has.
    public long Books { get; set; }

    /// Trusts: certificates that nobody else vouches for.
    public Client(string central, Func<X509Certificate, bool>? trusts = null)
    {
        this.central = central;
        var handler = new SocketsHttpHandler { AllowAutoRedirect = false };
        if (trusts != null) handler.SslOptions.RemoteCertificateValidationCallback = (_, shown, _, _) => trusts(shown!);
        http = new(handler);
    }

    public void Dispose() => http.Dispose();

    public async Task<T> Central<T>(string path, object? asked = null, string? id = null) where T : ResponseCentral
    {
        var reply = ServerJson.Read<T>(await Send(central, path, asked == null ? "" : JsonSerializer.Serialize(asked), id));
        if (reply is ResponseVerifyAccount { isSuccess: true } verified) Game = verified.gameServerUrl;
        return reply;
    }

    public async Task<T> Ask<T>(string path, object? body = null, string? id = null) where T : ResponseGame =>
        ServerJson.Read<T>(await Send(Game, path, JsonSerializer.Serialize(new { header = new { bookDataTotalVersion = Books, appVersion = "1.0.0", platform = "AOS" }, body = body ?? new { } }), id));

    /// A new account that is logged in.
    public async Task<(string Account, ResponseLogin Login)> Enter()
    {
        string account = (await Central<ResponseCreateAccount>("auth/create/guest")).accountId;
        await Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account });
        return (account, await Login(account));
    }

    public Task<ResponseLogin> Login(string account, string? id = null) => Ask<ResponseLogin>("auth/login/guest", new { accountId = account, language = 2, byReconnect = false }, id);

    /// None when the password is wrong.
    public async Task<string?> SignIn(string url, string name, string password, int loginType)
    {
        var reply = await http.PostAsync(url + "identity/signin", new StringContent(ServerJson.Write(new RequestSignIn(name, loginType, PasswordKey.Of(name, password)))));
        return ServerJson.Read<ResponseSignIn>(await reply.Content.ReadAsStringAsync()).idToken;
    }

    /// A body that is sent as it is.
    public async Task<string> Raw(string address, string path, HttpContent content)
    {
        var reply = await http.PostAsync(address + path, content);
        Assert.Equal(HttpStatusCode.OK, reply.StatusCode);
        return encryptor.Decrypt(path, (await reply.Content.ReadFromJsonAsync<Dictionary<string, string>>())!["message"]);
    }

    /// A download, with a cookie or without.
    public async Task<(HttpStatusCode, byte[])> Load(string url, string? cookie)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (cookie != null) request.Headers.Add("Cookie", cookie);
        using var reply = await http.SendAsync(request);
        return (reply.StatusCode, await reply.Content.ReadAsByteArrayAsync());
    }

    async Task<string> Send(string address, string path, string plain, string? id)
    {
        var content = JsonContent.Create(new { message = plain == "" ? "" : encryptor.Encrypt(path, plain) });
        if (id != null) content.Headers.Add("X-Request-Id", id);
        return await Raw(address, path, content);
    }
}
