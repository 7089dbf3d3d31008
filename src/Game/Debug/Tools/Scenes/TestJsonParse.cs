using TQ.ServerApis.Responses.Game;

/// Reads a reply with the engine's reader, and with the one that the servers use.
public sealed class TestJsonParse : Component
{
    const string Reply = """{"body":{"effectToPlayer":{"currency":{"freeCash":5}}}}""";

    public void OnParse() => Tell(Engine.Json.Read<ResponsePurchaseCost>(Reply)!);

    public void OnParseLibrary() => Tell(ServerJson.Read<ResponsePurchaseCost>(Reply));

    static void Tell(ResponsePurchaseCost result)
    {
        Log.Info($"result.body : {result.body}");
        Log.Info($"result.body.effectToPlayer.currency == null: {result.body.effectToPlayer?.currency == null}");
    }
}
