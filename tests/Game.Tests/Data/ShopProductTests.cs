using Morvale.Utils;
using TQ.DataAsset.RawData;

namespace Game.Tests;

public class ShopProductTests
{
    [Theory]
    [InlineData("#FFB73080", 255, 183, 48, 128)]
    [InlineData("#FFB730", 255, 183, 48, 255)]
    [InlineData("#0f08", 0, 255, 0, 136)]
    [InlineData("#0f0", 0, 255, 0, 255)]
    [InlineData("N/A", 255, 255, 255, 255)]
    [InlineData("#12345", 255, 255, 255, 255)]
    [InlineData("#GGGGGG", 255, 255, 255, 255)]
    public void ColoursHaveAFallback(string text, int red, int green, int blue, int alpha)
    {
        var product = new ShopProductData();
        product.Initialization(new() { colorBase = text, colorLabel = "" });
        Assert.Equal(new(red / 255f, green / 255f, blue / 255f, alpha / 255f), product.colorBase);
        Assert.Equal(Colour.Black, product.colorLabel);
    }

    [Fact]
    public void TheFirstPlaceThatSellsAProduct()
    {
        using var app = new App();
        var table = ShopProductDataManager.Instance;
        ShopProductJsonData[] rows =
        [
            new() { shopId = 2, productId = 5, paymentType = 1 }, new() { shopId = 2, rowNo = 1, productId = 5, paymentType = 2 },
            new() { shopId = 1, productId = 5, paymentType = 2 }
        ];
        MVCoroutineUtil.WaitCoroutine(table.Initialization(rows));
        Assert.Equal((2, 1), (table.FindSimilarObject(PaymentType.Cost, 5)!.shopId, table.FindSimilarObject(PaymentType.Cost, 5)!.rowNo));
        Assert.Null(table.FindSimilarObject(PaymentType.Cost, 6));
    }
}
