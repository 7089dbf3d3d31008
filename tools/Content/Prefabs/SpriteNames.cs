/*
 * The constructor reads each drawing once and keeps the variants named in its 'vars' comment;
 * Knows then answers from memory.
 */
using System.Text.RegularExpressions;

namespace Content;

/// The drawings of content/art and the variants that each has.
public sealed partial class SpriteNames
{
    readonly Dictionary<string, Dictionary<string, string[]>> variants = [];

    public SpriteNames(string content)
    {
        string art = Path.Combine(content, "art");
        // Without the folder no sprite is known.
        if (!Directory.Exists(art)) return;
        var folders = File.Exists(Path.Combine(art, "pages.txt")) ? new Folders(art) : null;
        foreach (string file in Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories))
        {
            // A drawing without the comment gives no values, so it is known by its bare name only.
            var values = Variants().Match(File.ReadAllText(file)).Groups[1].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // 'c=mint,red st=down' becomes c with mint and red, and st with down. A key given
            // twice throws.
            var own = values.Select(one => one.Split('=')).ToDictionary(one => one[0], one => one[^1].Split(','));
            // One entry for each prefix of the file's folder; a later file of the same name
            // replaces the earlier.
            foreach (string prefix in folders?.Of(file).Select(setting => setting.Prefix) ?? [""])
                variants[prefix + Path.GetFileNameWithoutExtension(file)] = own;
        }
    }

    /// "button:c=mint,st=down"; variants left out take their defaults.
    public bool Knows(string sprite)
    {
        int colon = sprite.IndexOf(':');
        if (!variants.TryGetValue(colon < 0 ? sprite : sprite[..colon], out var known)) return false;
        if (colon < 0) return true;
        // A colon with nothing after it gives one empty choice, which fails.
        foreach (string choice in sprite[(colon + 1)..].Split(','))
        {
            var parts = choice.Split('=');
            if (parts.Length != 2 || !known.TryGetValue(parts[0], out var values) || !values.Contains(parts[1])) return false;
        }
        return true;
    }

    [GeneratedRegex("<!-- vars: (.*?)-->")]
    private static partial Regex Variants();
}
