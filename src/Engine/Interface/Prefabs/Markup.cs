/*
 * Reads the text of a prefab file into a tree of Markup in one forward pass, keeping the line of
 * each element and attribute so that later messages can point there. MarkupReader.Read finds the
 * root, Element calls itself for each child, and the small helpers below it move the shared
 * position and line count onwards. The first mistake ends the reading with a PrefabException that
 * holds a single Fault; the exception itself can carry several.
 */
namespace Engine;

/// An element as a file has it, with its place for messages.
sealed class Markup(string name, string file, int line)
{
    internal readonly string Name = name, File = file;
    internal readonly int Line = line;
    internal readonly List<Attribute> Attributes = [];
    internal readonly List<Markup> Children = [];

    /// Components begin with a capital.
    internal bool IsComponent => char.IsUpper(Name[0]);

    /// <summary>
    /// Null means that the attribute is missing; one written as empty gives "".
    /// </summary>
    internal string? this[string name] => Find(name)?.Value;

    internal Attribute? Find(string name)
    {
        foreach (var attribute in Attributes)
            if (attribute.Name == name) return attribute;
        return null;
    }

    internal readonly record struct Attribute(string Name, string Value, int Line);
}

/// What is wrong with a file, and where.
public readonly record struct Fault(string File, int Line, string What)
{
    public override string ToString() => $"{File}:{Line}  {What}";
}

/// Reads the part of XML that prefabs use: elements, attributes and comments. The system's own reader takes half of the time
/// in which the first screen loads.
ref struct MarkupReader(string text, string file)
{
    readonly ReadOnlySpan<char> text = text;
    /// <summary>
    /// Whoever moves at past a line break must add to line as well, or all later messages name the
    /// wrong place. Both live in this struct, so a copy of it would read on by itself.
    /// </summary>
    int at, line = 1;

    internal static Markup Read(string text, string file)
    {
        var reader = new MarkupReader(text, file);
        reader.SkipToElement();
        var root = reader.Element();
        // Blanks and comments may follow the root; anything else left over is an error.
        reader.SkipToElement(mayEnd: true);
        if (reader.at < text.Length) throw reader.Wrong("a file has one root element");
        return root;
    }

    Markup Element()
    {
        // The caller has stopped on '<', which is stepped over here.
        at++;
        var element = new Markup(Name(), file, line);
        while (true)
        {
            SkipBlanks();
            if (Takes("/>")) return element;
            if (Takes(">")) break;
            // Kept from before the name, since blanks and the value may run over several lines.
            int start = line;
            string name = Name();
            SkipBlanks();
            if (!Takes("=")) throw Wrong($"'{name}' needs ='…'");
            SkipBlanks();
            if (element[name] != null) throw Wrong($"'{name}' is there twice");
            element.Attributes.Add(new(name, Value(), start));
        }
        while (true)
        {
            SkipToElement();
            // The position is on '<' again: either the end tag of this element or the start of a
            // child, which reads itself up to and including its own end.
            if (!Takes("</")) { element.Children.Add(Element()); continue; }
            string end = Name();
            if (end != element.Name) throw Wrong($"</{end}> where </{element.Name}> of line {element.Line} belongs");
            SkipBlanks();
            if (!Takes(">")) throw Wrong($"</{end} needs >");
            return element;
        }
    }

    string Name()
    {
        // Dots belong to names, so an attribute can reach into a part of a field, as in
        // "Look.Size". Interning lets equal names from all files share one string.
        int start = at;
        while (at < text.Length && (char.IsLetterOrDigit(text[at]) || text[at] is '-' or '_' or '.')) at++;
        return at > start ? string.Intern(text[start..at].ToString()) : throw Wrong("a name belongs here");
    }

    string Value()
    {
        char quote = at < text.Length ? text[at] : ' ';
        if (quote is not ('"' or '\'')) throw Wrong("a value stands in quotes");
        // at now stands behind the opening quote. For "abc" in quotes length is 3, and at moves on
        // by 4, past the closing quote.
        int start = ++at, length = text[at..].IndexOf(quote);
        if (length < 0) throw Wrong("a value has no closing quote");
        var value = text.Slice(start, length);
        // With a forgotten quote the search runs on to a quote in some later element, so a '<' in
        // between gives it away.
        if (value.Contains('<')) throw Wrong("a value has no closing quote, or needs &lt;");
        line += value.Count('\n');
        at += length + 1;
        // Entities are decoded after the end was found, so an escaped quote does not end the
        // value.
        return value.Contains('&') ? System.Net.WebUtility.HtmlDecode(value.ToString()) : value.ToString();
    }

    /// To the next tag, past blanks, comments and the declaration.
    void SkipToElement(bool mayEnd = false)
    {
        while (true)
        {
            SkipBlanks();
            // Inside an element the end of the text is an error; only after the root is it
            // welcome.
            if (at >= text.Length) { if (mayEnd) return; throw Wrong("the file ends before its elements do"); }
            if (text[at] != '<') throw Wrong("text stands in attributes, not between elements");
            if (text[at..].StartsWith("<!--")) SkipPast("-->");
            else if (text[at..].StartsWith("<?")) SkipPast("?>");
            else return;
        }
    }

    void SkipPast(string end)
    {
        int length = text[at..].IndexOf(end);
        if (length < 0) throw Wrong($"{end} is missing");
        line += text.Slice(at, length).Count('\n');
        at += length + end.Length;
    }

    void SkipBlanks()
    {
        // A byte order mark, which char.IsWhiteSpace does not count, is passed over like a blank.
        for (; at < text.Length && (char.IsWhiteSpace(text[at]) || text[at] == '\uFEFF'); at++)
            if (text[at] == '\n') line++;
    }

    bool Takes(string what)
    {
        // Nothing moves on a mismatch, so callers can try one text after the other.
        if (!text[at..].StartsWith(what)) return false;
        at += what.Length;
        return true;
    }

    readonly PrefabException Wrong(string what) => new([new(file, line, what)]);
}

/// A prefab that cannot be built, with all that is wrong in it.
public sealed class PrefabException(IReadOnlyList<Fault> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<Fault> Faults => faults;
}
