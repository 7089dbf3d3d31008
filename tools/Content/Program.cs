using Content;

string[] words = [.. args.TakeWhile(word => !word.StartsWith("--"))];
string Option(string name, string otherwise)
{
    int at = Array.IndexOf(args, name);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : otherwise;
}
string content = Option("--content", "content");

try
{
    switch (words)
    {
        case ["sheet", var target, .. var names] when names.Length > 0:
            Sheet.Draw(Path.Combine(content, "art"), target, names);
            return 0;
        default:
            Console.WriteLine("""
                content sheet OUT.png NAME...            draws them large, at game size and small: "door", "door:lv=2", "monster_*"
                   [--content DIR]                       the texts, content/ if left out
                """);
            return 2;
    }
}
catch (FaultException fault)
{
    Console.Error.WriteLine($"{fault.File}:{fault.Line}  {fault.Message}");
    return 1;
}
