using System.Net;

namespace Engine.Tests;

public class OutwardProxyTests
{
    [Theory]
    [InlineData("http://127.0.0.1:4000/central/", true), InlineData("ws://localhost/relay", true), InlineData("http://[::1]:80/", true)]
    [InlineData("http://friend.example/", false), InlineData("http://near.example/", true)]
    public void TheMachineItselfIsAskedDirectly(string address, bool isDirect)
    {
        var proxy = new OutwardProxy(new WebProxy("http://127.0.0.1:9", false, ["near"]));
        Assert.Equal(isDirect, proxy.IsBypassed(new(address)));
        if (!isDirect) Assert.Equal(new("http://127.0.0.1:9"), proxy.GetProxy(new(address)));
    }
}
