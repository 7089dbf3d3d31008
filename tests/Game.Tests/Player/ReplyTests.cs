using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Player;

public sealed class ReplyTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly App app;
    readonly TQPlayer player = new();
    readonly List<string> changed = [];

    public ReplyTests()
    {
        app = scratch.Start();
        CardRows.Fill();
        ProductCostDataManager.Instance.Fill(new() { id = 1 }, new() { id = 2 });
        player.currency.Set(player, new() { chip = 5, pricedCash = 7 });
        player.shopProducts.Set(player, []);
        player.onChangedCost += (type, _) => changed.Add($"{type}");
    }

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }
}
