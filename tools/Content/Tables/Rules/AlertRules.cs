namespace Content;

/// What a battle says must be seen. Two kinds of messages draw something else than words.
public sealed class AlertRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        string texts = Path.Combine(tables.Content() ?? "", "texts");
        if (!Directory.Exists(texts)) return;
        var words = Directory.EnumerateFiles(texts, "*.tsv").SelectMany(File.ReadLines).Select(static line => line.Split('\t')).ToLookup(static cells => cells[0], static cells => cells[1..]);
        foreach (var (line, alert) in tables.Rows<BattleAlertData>("BATTLE_ALERT"))
            if (words[alert.locMessage].SelectMany(static cells => cells).Select(text => Fault(alert.messageType, text)).FirstOrDefault(static fault => fault != null) is { } what)
                report.Add(tables, "BATTLE_ALERT", line, $"messageType: {what}");
    }

    static string? Fault(ToastMessageType type, string text) => type switch
    {
        ToastMessageType.BATTLE_REQUIRE_TOWER when PackedToast.Unpack(text) is not [_, _, _] => $"{type} shows a drawing and what belongs to it, and nothing of a plain text",
        ToastMessageType.COUNT_DOWN when !text.All(char.IsAsciiDigit) => $"{type} shows only figures",
        _ => null
    };
}
