using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text;
using System.Text.RegularExpressions;

namespace Content;

/// All names that code and content mention. Code also puts some together: "CARD_TIER_" and a number, or a name and "_TIP".
public sealed partial class AskedNames
{
    /// A shorter piece says too little.
    const int Least = 3;

    readonly HashSet<string> whole = [];
    readonly List<string> starts = [], ends = [];

    public AskedNames(IEnumerable<Assembly> code)
    {
        foreach (var assembly in code)
        {
            using var program = new PEReader(File.OpenRead(assembly.Location));
            var reader = program.GetMetadataReader();
            foreach (var type in reader.TypeDefinitions) whole.Add(reader.GetString(reader.GetTypeDefinition(type).Name)); // popups are opened by their class
            foreach (var field in reader.FieldDefinitions) whole.Add(reader.GetString(reader.GetFieldDefinition(field).Name));
            foreach (var attribute in reader.CustomAttributes) KnowTexts(reader.GetBlobBytes(reader.GetCustomAttribute(attribute).Value));
            for (var at = MetadataTokens.UserStringHandle(1); !at.IsNil; at = reader.GetNextHandle(at)) Know(reader.GetUserString(at));
        }
    }

    /// Words of a file, such as a table's cells or an element's attributes.
    public void Read(string text)
    {
        foreach (Match word in Word().Matches(text)) whole.Add(word.Value);
    }

    public bool Has(string name) => HasStart(name) || ends.Exists(end => name.EndsWith(end, StringComparison.Ordinal) && HasStart(name[..^end.Length]));

    bool HasStart(string name) => whole.Contains(name) || starts.Exists(start => name.StartsWith(start, StringComparison.Ordinal));

    /// What an attribute was given: each text has its length before it.
    void KnowTexts(byte[] given)
    {
        for (int at = 0; at < given.Length; at++)
            if (given[at] >= Least && at + given[at] < given.Length) whole.Add(Encoding.UTF8.GetString(given, at + 1, given[at]));
    }

    /// "wall_front:s=" is a drawing and the beginning of its variant.
    void Know(string text)
    {
        whole.Add(text);
        whole.Add(text.Split(':')[0]);
        foreach (string name in text.Split('/', ',', ' ')) whole.Add(name);
        if (text.Length < Least || text.Contains(' ')) return;
        if (text[^1] == '_') starts.Add(text);
        if (text[0] == '_') ends.Add(text);
    }

    [GeneratedRegex("[A-Za-z0-9_-]+")]
    private static partial Regex Word();
}
