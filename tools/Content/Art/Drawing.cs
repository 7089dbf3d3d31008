/*
 * Reads a drawing with variables and turns each choice of values into a tree of nodes. The
 * constructor parses the file and collects variables and forbidden combinations from its comments;
 * Variants, Values and Title then translate between names and lists of values, which follow the
 * order of Variables throughout. Fill builds one variant: it copies the XML, replaces variables
 * and colours, drops elements whose condition fails and puts included files in place. Faults carry
 * the file and line they come from.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Content;

/// A drawing as it lies in its file, with its variables still open.
public sealed partial class Drawing
{
    readonly string file;
    readonly XElement root;
    readonly Palette palette;
    readonly Func<string, string?> findPart;
    /// <summary>
    /// Included files by path, parsed once and then used by every variant. Filling only reads them.
    /// </summary>
    readonly Dictionary<string, XElement> parts = [];
    /// <summary>
    /// The files being included at the moment, from the outermost inwards. Fill changes this set
    /// and the one above, so two calls on the same drawing must not overlap.
    /// </summary>
    readonly HashSet<string> open = [];

    /// Its variables in the order of the file, each with the values that it may take, the default first.
    public List<(string Name, string[] Values)> Variables { get; } = [];

    /// Combinations that never occur: a variant is left out if all of one line holds.
    readonly List<Dictionary<string, string[]>> without = [];

    /// More are a slip: each needs its pictures.
    const int MostVariants = 4096;

    /// findPart: from the name in <inc f="name"/> to a file.
    public Drawing(string file, Palette palette, Func<string, string?> findPart)
    {
        (this.file, this.palette, this.findPart) = (file, palette, findPart);
        root = Parse(file, File.ReadAllText(file));
        // Only comments inside the root element are found, not those before it.
        foreach (var comment in root.DescendantNodesAndSelf().OfType<XComment>())
        {
            string text = comment.Value.Trim();
            if (text.StartsWith("vars:")) Variables.AddRange(Settings(comment, text[5..]));
            else if (text.StartsWith("without:")) without.Add(Settings(comment, text[8..]).ToDictionary());
        }
        foreach (var twice in Variables.GroupBy(v => v.Name).Where(group => group.Count() > 1))
            throw new FaultException(file, 1, $"variable '{twice.Key}' is there twice");
        // A double, since a product of many lengths could overflow an int and slip under the
        // limit. Combinations that are left out count too.
        double count = Variables.Aggregate(1.0, (count, variable) => count * variable.Values.Length);
        if (count > MostVariants) throw new FaultException(file, 1, $"{count} variants, more than {MostVariants}");
    }

    /// Every combination of values, the defaults first.
    public IEnumerable<string[]> Variants()
    {
        int[] at = new int[Variables.Count];
        while (true)
        {
            string[] values = at.Select((index, i) => Variables[i].Values[index]).ToArray();
            if (!without.Any(line => Holds(line, values))) yield return values;
            // Counts up like an odometer, the last variable fastest: a=1,2 and b=x,y give 1x, 1y,
            // 2x, 2y. A wheel that is through goes back to 0 and moves the one before it; when the
            // first is through, all is done. Without variables there is one variant, an empty
            // list.
            int place = at.Length - 1;
            while (place >= 0 && ++at[place] == Variables[place].Values.Length) at[place--] = 0;
            if (place < 0) yield break;
        }
    }

    /// From "lv=2,c=mint" to a value for every variable; those left out take their defaults.
    public string[] Values(string text)
    {
        string[] values = Variables.Select(variable => variable.Values[0]).ToArray();
        foreach (string word in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            // Splits at the first equals sign only, so a value may contain another.
            string[] sides = word.Split('=', 2);
            int place = Variables.FindIndex(variable => variable.Name == sides[0]);
            if (place < 0 || sides.Length < 2) throw new FaultException(file, 1, $"no variable for '{word}'");
            values[place] = sides[1];
        }
        return values;
    }

    /// "door:lv=2": only what differs from the defaults, in the order of the variables.
    public string Title(string name, string[] values)
    {
        // The part after the colon can be read back by Values, which fills in the defaults left
        // out here.
        var differing = values.Select((value, i) => (value, i)).Where(pair => pair.value != Variables[pair.i].Values[0])
            .Select(pair => $"{Variables[pair.i].Name}={pair.value}").ToList();
        return differing.Count == 0 ? name : $"{name}:{string.Join(',', differing)}";
    }

    /// One variant, ready to be drawn. Values stand in the order of the variables.
    public Node Fill(string[] values)
    {
        var set = new Dictionary<string, string>();
        for (int i = 0; i < values.Length; i++) set[Variables[i].Name] = values[i];
        var node = Fill(root, file, set);
        // Runs on the finished tree, when variables are replaced and inclusions are in place.
        Letters.Set(node);
        return node;
    }

    Node Fill(XElement element, string source, Dictionary<string, string> set)
    {
        var node = new Node(element.Name.LocalName, source, Line(element));
        foreach (var attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName;
            // AddChildren has judged the condition already, and Brush would reject "if" as an
            // unknown attribute.
            if (attribute.IsNamespaceDeclaration || name == "if") continue;
            string value = Fill(attribute.Value, node, set);
            // The name of a ramp becomes its colours with spaces between, as Brush splits them.
            // The variables are filled in before, so v="{c}" works.
            if (name == "v") value = string.Join(' ', palette.Ramp(value) ?? throw node.Fault($"no ramp '{value}' in the palette"));
            node.Attributes.Add((name, value));
        }
        AddChildren(node, element, source, set);
        return node;
    }

    void AddChildren(Node node, XElement element, string source, Dictionary<string, string> set)
    {
        foreach (var child in element.Elements())
        {
            // The condition is judged before anything else, so an inclusion that is left out opens
            // no file.
            if (child.Attribute("if") is { } condition && !Holds(condition, source, set)) continue;
            if (IsLeftOut((string?)child.Attribute("id"), set)) continue;
            if (child.Name.LocalName == "inc") Include(node, child, source, set);
            else node.Children.Add(Fill(child, source, set));
        }
    }

    /// The inclusion of a figure may name its face, and the groups that it takes. Then it faces us.
    static bool IsLeftOut(string? id, Dictionary<string, string> set)
    {
        // With face=sad, "face_sad" stays and "face_glad" goes; of the other groups "arm" stays
        // and "arm_sad" goes, since only bare names face us. With groups="arm leg", what does not
        // begin with one of these names goes. Elements without an id stay, and so does everything
        // if neither variable is set.
        if (id == null) return false;
        string group = id.Split('_')[0];
        return set.TryGetValue("face", out string? face) && (group == "face" ? id != "face_" + face : id != group)
            || set.TryGetValue("groups", out string? groups) && !groups.Split(' ').Contains(group);
    }

    /// Attributes of an inclusion are variables of what it includes. The others of a list of elements are those around it; a drawing has its own.
    void Include(Node node, XElement inclusion, string source, Dictionary<string, string> set)
    {
        var here = new Node("inc", source, Line(inclusion));
        string name = Fill((string?)inclusion.Attribute("f") ?? throw here.Fault("inc needs f, the name of what it includes"), here, set);
        string path = findPart(name) ?? throw here.Fault($"no file {name}.inc or {name}.svg");
        if (!parts.TryGetValue(path, out var part)) parts[path] = part = ReadPart(path);
        // A copy, so that what the inclusion sets does not reach the elements after it.
        var own = new Dictionary<string, string>(path.EndsWith(".svg") ? Defaults(part) : set);
        // The values are filled from the set outside: lv="{lv}" hands the outer lv on to a drawing
        // that would otherwise take its own default.
        foreach (var attribute in inclusion.Attributes()) own[attribute.Name.LocalName] = Fill(attribute.Value, here, set);
        // Catches longer circles too, as when a includes b and b includes a. The path is taken out
        // again afterwards, so one file may be included twice side by side.
        if (!open.Add(path)) throw here.Fault($"{name} includes itself");
        // The part's children go straight into the including node, without a group around them;
        // attributes of the part's root are not taken over.
        AddChildren(node, part, path, own);
        open.Remove(path);
    }

    string Fill(string text, Node node, Dictionary<string, string> set)
    {
        // Variables come before colours, so that they can name one: with c=mint, "${c}2" becomes
        // "$mint2" and then that colour.
        if (text.Contains('{'))
            text = Variable().Replace(text, match => set.GetValueOrDefault(match.Groups[1].Value)
                ?? throw node.Fault($"no variable '{match.Groups[1].Value}'; declare it in <!-- vars: {match.Groups[1].Value}=… -->"));
        if (text.Contains('$'))
            text = Colour().Replace(text, match => palette.Find(match.Groups[1].Value)
                ?? throw node.Fault($"no colour '{match.Value}' in the palette"));
        return text;
    }

    /// "{lv}>=2 {c}=mint,amber": all must hold; one of the values is enough.
    bool Holds(XAttribute condition, string source, Dictionary<string, string> set)
    {
        // This node is never drawn; it only gives faults their file and line.
        var node = new Node("if", source, Line(condition));
        // The variables are replaced first, so the terms compare plain values such as "2>=2". A
        // condition without terms holds.
        foreach (string term in Fill(condition.Value, node, set).Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var match = Term().Match(term);
            if (!match.Success) throw node.Fault($"if: '{term}' is no condition");
            string left = match.Groups[1].Value, right = match.Groups[3].Value;
            float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number)
                ? number : throw node.Fault($"if: '{text}' in '{term}' is no number");
            if (!(match.Groups[2].Value switch
            {
                "=" => right.Split(',').Contains(left),
                "!=" => !right.Split(',').Contains(left),
                ">=" => Number(left) >= Number(right),
                _ => Number(left) <= Number(right),
            })) return false;
        }
        return true;
    }

    bool Holds(Dictionary<string, string[]> line, string[] values)
    {
        // Counts the variables of the line whose value is among those wanted. For "lv=1
        // c=mint,amber" both must be met, so lv=1 with c=amber holds and lv=2 with c=amber does
        // not.
        int met = 0;
        for (int i = 0; i < values.Length; i++)
            if (line.TryGetValue(Variables[i].Name, out string[]? wanted) && wanted.Contains(values[i])) met++;
        return met == line.Count;
    }

    IEnumerable<(string, string[])> Settings(XComment comment, string text)
    {
        // A null separator splits at any white space, so a list may run over several lines.
        foreach (string word in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            // Below 1 means no equals sign (-1) or no name before it (0). Split gives at least one
            // value, so every variable has a default.
            int equals = word.IndexOf('=');
            if (equals < 1) throw new FaultException(file, Line(comment), $"'{word}' should be name=value,value");
            yield return (word[..equals], word[(equals + 1)..].Split(','));
        }
    }

    /// A bare list of elements, or a whole drawing.
    Dictionary<string, string> Defaults(XElement drawing) => drawing.DescendantNodes().OfType<XComment>()
        .Where(comment => comment.Value.Trim().StartsWith("vars:")).SelectMany(comment => Settings(comment, comment.Value.Trim()[5..]))
        .ToDictionary(variable => variable.Item1, variable => variable.Item2[0]);

    static XElement ReadPart(string path)
    {
        string text = File.ReadAllText(path);
        // XML allows a single root, so a bare list gets one. It is put on the same line, which
        // keeps the line numbers of faults right.
        return Parse(path, path.EndsWith(".svg") ? text : $"<inc>{text}</inc>");
    }

    static XElement Parse(string file, string text)
    {
        // Without SetLineInfo the elements would not know their lines, and faults could not name
        // them.
        try { return XDocument.Parse(text, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException fault) { throw new FaultException(file, fault.LineNumber, fault.Message); }
    }

    static int Line(IXmlLineInfo place) => place.LineNumber;

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Variable();

    /// <summary>
    /// At most one digit belongs to the name: "$mint25" is the colour mint2 followed by a 5.
    /// </summary>
    [GeneratedRegex(@"\$([a-z]+\d?)")]
    private static partial Regex Colour();

    /// <summary>
    /// The left side is as short as possible, so "a!=b" splits at != and not at the = after it.
    /// "le" stands for &lt;=, which XML would want escaped, and counts only between digits: "2le3"
    /// is a comparison, while "apple=1" splits at its equals sign.
    /// </summary>
    [GeneratedRegex(@"^(.+?)(>=|!=|=|(?<=\d)le(?=\d))(.+)$")]
    private static partial Regex Term();
}
