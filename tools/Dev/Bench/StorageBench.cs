/*
 * Times encrypting, decrypting and parsing of one generated JSON text, all three on the same data
 * and key. The names joined by "|" in Measures are the ones that Book gives to Bench.Row.
 */
using System.Globalization;
using System.Text;
using Morvale.BookEnc;
using Morvale.Json;

namespace Dev;

/// Encrypted files.
static class StorageBench
{
    public static readonly (string, Action)[] Measures = [("encrypting a data book of 1 MB|decrypting it|reading its rows", Book)];

    public sealed class Row
    {
        public int id = 0, hp = 0;
        public float speed = 0;
        public string name = "", resource = "";
    }

    static void Book()
    {
        var random = new Random(1);
        var text = new StringBuilder("[");
        // The length is checked before each row, so the text ends just past 1,048,576 characters.
        // The fixed seed gives the same rows on the next run, which keeps timings comparable.
        for (int id = 1; text.Length < 1 << 20; id++)
            text.Append(CultureInfo.InvariantCulture, $"{(id > 1 ? "," : "")}{{\"id\":{id},\"hp\":{random.Next(100000)},\"speed\":{random.Next(1000) / 100f},\"name\":\"TOWER_{id}_NAME\",\"resource\":\"tower_{random.Next(50)}\"}}");
        string json = text.Append(']').ToString();
        byte[] key = "0123456789abcdef"u8.ToArray(), book = MVBookEncUtil.Encrypt(json, key);
        Bench.Row("encrypting a data book of 1 MB", Bench.Measure(() => MVBookEncUtil.Encrypt(json, key), 5));
        Bench.Row("decrypting it", Bench.Measure(() => MVBookEncUtil.Decrypt(book, key), 5));
        Bench.Row("reading its rows", Bench.Measure(() => JsonHelper.FromJson<Row>(json, JsonHelper.ParseType.JSON, JsonHelper.FieldNamingPolicy.NONE), 5));
    }
}
