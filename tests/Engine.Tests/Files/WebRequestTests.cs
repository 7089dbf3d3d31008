using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

public class WebRequestTests
{
    [Fact]
    public void CompletionIsSeenInsideAFrame()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        string asked = "";
        var serving = new Thread(() =>
        {
            using var client = server.AcceptTcpClient();
            var stream = client.GetStream();
            var buffer = new byte[4096];
            asked = Encoding.ASCII.GetString(buffer, 0, stream.Read(buffer));
            stream.Write("HTTP/1.1 200 OK\r\nContent-Length: 5\r\nConnection: close\r\n\r\nhello"u8);
        });
        serving.Start();

        using var app = new App();
        using var request = WebRequest.Get($"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/a", TimeSpan.FromMinutes(3), ("Cookie", "a=1; b=2"));
        serving.Join();
        SpinWait.SpinUntil(() => request.Received == 5, TimeSpan.FromMinutes(3));
        Assert.False(request.IsDone);
        for (int i = 0; i < 50_000 && !request.IsDone; i++) { app.Frame(0.01); Thread.Sleep(2); }
        Assert.True(request.Succeeded, request.Error);
        Assert.Equal("hello", Encoding.ASCII.GetString(request.Body));
        Assert.Contains("Cookie: a=1; b=2", asked);
    }

    [Fact]
    public void AbandoningTheStepsEndsTheRequest()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        using var app = new App();
        WebRequest? request = null;
        var owner = new SceneObject("owner").Add<Owner>();
        owner.Run(Load());
        owner.Object.Active = false;
        for (int i = 0; i < 50_000 && !request!.IsDone; i++) { app.Frame(0.01); Thread.Sleep(2); }
        Assert.True(request!.IsDone);
        Assert.NotNull(request.Error);

        Steps Load()
        {
            using (request = WebRequest.Get($"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/", TimeSpan.FromMinutes(3)))
                yield return Wait.For(request);
        }
    }

    sealed class Owner : Component;
}
