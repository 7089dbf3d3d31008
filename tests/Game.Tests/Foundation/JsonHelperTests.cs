using System.Globalization;
using System.Text.Json;
using Morvale.Json;
using static Morvale.Json.JsonHelper;

namespace Game.Tests;

public class JsonHelperTests
{
    public sealed class Bed
    {
        public int itemId;
        public string name = "none";
        public double price;
        public long soldAt;
        public bool isFree;
    }

    static Bed[]? Read(string text, FieldNamingPolicy policy = FieldNamingPolicy.NONE) => FromJson<Bed>(text, ParseType.JSON, policy);

    [Fact]
    public void ArraysTravelInAnObject()
    {
        Assert.Equal(("a", 2), (Read("""[{"itemId":1,"name":"a","other":[1]},{"itemId":2}]""")![0].name, Read("""{"Items":[{"itemId":2}]}""")![0].itemId));
        Assert.Equal("none", Read("""[{"ItemId":1}]""")![0].name);
        Assert.Empty(Read("[]")!);
        Assert.Null(Read("{}"));
        foreach (string wrong in (string[])[" []", "", "침대", "[{]", """[{"itemId":"x"}]"""]) Assert.ThrowsAny<JsonException>(() => Read(wrong));

        Bed[] beds = [new() { itemId = 1 }, new() { name = "[\"b\"]" }];
        Assert.Equal("""[{"itemId":1,"name":"none","price":0,"soldAt":0,"isFree":false},{"itemId":0,"name":"[\"b\"]","price":0,"soldAt":0,"isFree":false}]""", ToJson(beds));
        Assert.Equal("[]", ToJson(Array.Empty<Bed>()));
        Assert.Equal("[\"b\"]", Read(ToJson(beds, prettyPrint: true))![1].name);
        Assert.StartsWith("""{"itemId":1,""", ToJson(beds[0]));
    }

    [Theory]
    [InlineData("ITEM_ID", "itemId", "item_id", "ITEM_ID")]
    [InlineData("itemId", "itemid", "item_id", "ITEM_ID")]
    [InlineData("ItemId", "itemid", "_item_id", "_ITEM_ID")]
    [InlineData("ABCValue", "abcvalue", "abc_value", "ABC_VALUE")]
    public void KeysAreRenamed(string key, string camel, string lower, string upper)
    {
        string text = $"{{\"{key}\":\"Some_Value\"}}";
        Assert.Equal((text.Replace(key, camel), text.Replace(key, lower), text.Replace(key, upper)), (SnakeToCamel(text), CamelToSnakeLower(text), CamelToSnakeUpper(text)));
    }

    [Fact]
    public void TablesBecomeRecords()
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("de-DE");
        try
        {
            const string table = "ITEM_ID\tNAME \tPRICE\tSOLD_AT\tIS_FREE\r\n1\ta \"soft\" bed\t0.5\t9007199254740993\tTRUE\r\n2\tC:\\x\\n\t-1e3\n3\tNaN";
            var beds = FromJson<Bed>(table, ParseType.TAB_DELIMITED, FieldNamingPolicy.SNAKE_TO_CAMEL)!;
            Assert.Equal((1, "a \"soft\" bed", 0.5, 9007199254740993, true), (beds[0].itemId, beds[0].name, beds[0].price, beds[0].soldAt, beds[0].isFree));
            Assert.Equal(("C:\\x\n", -1000.0), (beds[1].name, beds[1].price));
            Assert.Equal("NaN", beds[2].name);
            Assert.Equal("""[{"a":1},{"a":""}]""", ParseTabDelimited("a\tb\n1\n"));
            Assert.Contains("Line 3", Assert.Throws<FormatException>(() => ParseTabDelimited("a\n1\n1\t2")).Message);
        }
        finally { CultureInfo.CurrentCulture = before; }
    }
}
