namespace Content.Tests;

public sealed class TableTests : IDisposable
{
    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void RowsBecomeRecordsWithTheirKinds()
    {
        shop.Write("tables/tower.tsv", "// gadgets\r\nid\thp:int\tspeed:number\tbold:bool\tbuffs\r\n\r\n10\t750\t-1.5\tTrue\t007,\"N/A\" 문\r\n");
        Assert.Empty(shop.Build());
        Assert.Equal("""[{"id":"10","hp":750,"speed":-1.5,"bold":true,"buffs":"007,\"N/A\" 문"}]""", File.ReadAllText(shop["tables/tower.json"]));
    }

    [Theory]
    [InlineData("id\thp:int\nA\t1\nA\t2", "3  'A' is there already, in line 2")]
    [InlineData("*id\t*level:int\nA\t1\nA\t2\nA\t1", "4  'A 1' is there already, in line 2")]
    [InlineData("id\thp:int\nA", "2  1 cells under 2 names")]
    [InlineData("id\thp:int\nA\t1O", "2  hp: '1O' is not a whole number")]
    [InlineData("id\thp:int\nA\t1.5", "2  hp: '1.5' is not a whole number")]
    [InlineData("id\tspeed:number\nA\t1,5", "2  speed: '1,5' is not a number")]
    [InlineData("id\tspeed:number\nA\tNaN", "2  speed: 'NaN' is not a number")]
    [InlineData("id\tbold:bool\nA\tyes", "2  bold: 'yes' is not True or False")]
    [InlineData("id\thp:float\nA\t1", "1  'float' is no kind of column: int, number, bool or nothing")]
    [InlineData("id\thp\thp\nA\t1\t1", "1  column 'hp' is there twice")]
    [InlineData("", "1  the first row must name the columns")]
    public void FaultsHaveTheirLine(string table, string fault)
    {
        shop.Write("tables/t.tsv", table);
        Assert.Equal(["tables/t.tsv:" + fault], shop.Build());
    }
}
