/// What the codes in messages stand for. They are replaced in this order.
public sealed class TQLanguageManagerPatternMap
{
    public readonly OrderedDictionary<string, string> staticPatternMap = new()
    {
        ["{H1}"] = "<color=#9a9999>",
        ["{H2}"] = "<color=#FF7E00>",
        ["{H3}"] = "<color=#FFD800>",
        ["{H4}"] = "<color=#f85732>",
        ["{H5}"] = "<color=#ffd16d>",
        ["{H6}"] = "<color=#084111>",
        ["{H7}"] = "<color=#d543ff>",
        ["{H8}"] = "<color=#076973>",
        ["{H9}"] = "<color=#ffffff>",
        ["{H10}"] = "<color=#CB9B4F>",
        ["{H11}"] = "<color=#172D77>",
        ["{H12}"] = "<color=#FF5151>",
        ["{H13}"] = "<color=#A60000>",
        ["{H14}"] = "<color=#7A0A7B>",
        ["{H15}"] = "<color=#00FF0D>",
        ["{/H}"] = "</color>",
        ["{NL}"] = "\n",
        ["{B}"] = "<b>",
        ["{/B}"] = "</b>",
        ["{S1}"] = "●",
        ["{S2}"] = "▲",
        ["{S3}"] = "▶",
        ["{S4}"] = "▼",
        ["{S5}"] = "◀",
        ["{S6}"] = "◆",
        ["{S7}"] = "※"
    };
}
