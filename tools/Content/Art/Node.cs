using System.Globalization;
using System.Text;

namespace Content;

/// An element of a drawing, with its variables and colours filled in.
public sealed class Node(string name, string file, int line)
{
    public string Name => name;
    public List<Node> Children { get; } = [];
    public List<(string Name, string Value)> Attributes { get; } = [];

    public string? this[string attribute]
    {
        get
        {
            foreach (var (key, value) in Attributes)
                if (key == attribute) return value;
            return null;
        }
    }

    public float Number(string attribute, float otherwise = 0)
    {
        string? text = this[attribute];
        return text == null ? otherwise : Parse(text, attribute);
    }

    /// Numbers apart by spaces or commas.
    public float[] Numbers(string attribute) => (this[attribute] ?? "")
        .Split([' ', ',', '\t', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries).Select(word => Parse(word, attribute)).ToArray();

    /// The same under another name.
    public Node As(string other)
    {
        var node = new Node(other, file, line);
        node.Attributes.AddRange(Attributes);
        return node;
    }

    public FaultException Fault(string what) => new(file, line, what);

    /// All that decides how it looks: equal texts are equal pictures. Ids count only where something refers to them.
    public void Write(StringBuilder text, bool ids = false)
    {
        text.Append('<').Append(name);
        foreach (var (key, value) in Attributes)
            if (!key.StartsWith("data-") && (ids || key != "id")) text.Append(' ').Append(key).Append('=').Append(value);
        text.Append('>');
        foreach (var child in Children) child.Write(text, ids);
        text.Append("</>");
    }

    float Parse(string text, string attribute) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number : throw Fault($"{attribute}: '{text}' is no number");
}
