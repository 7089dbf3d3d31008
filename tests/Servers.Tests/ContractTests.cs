namespace Servers.Tests;

public sealed class ContractTests
{
    /// What the game can ask, somebody answers.
    [Fact]
    public void EveryRequestHasAnAnswer()
    {
        using var night = new Night();
        var unheard = new List<string>();
        foreach (var type in typeof(CallAttribute).Assembly.GetTypes().Where(static type => !type.IsAbstract && ReplyTo(type)?.IsSubclassOf(typeof(ResponseGame)) == true))
        {
            string path = CallAttribute.Of(type).Path;
            unheard.AddRange((path.Contains("{0}") ? Ads.Helps.Values.Select(help => string.Format(path, help)) : [path]).Where(one => !night.Server.Knows(one)));
        }
        Assert.Empty(unheard);
    }

    static Type? ReplyTo(Type? type)
    {
        for (; type != null; type = type.BaseType)
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Request<>)) return type.GetGenericArguments()[0];
        return null;
    }
}
