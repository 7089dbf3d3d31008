using System.Globalization;

namespace Content;

/// From pages.txt: how the drawings of a folder are baked.
sealed class Folders
{
    /// Texels a drawing unit; Units: drawing units in one unit of the game. Prefix stands in front of the sprites' names.
    public sealed record Setting(string Folder, string Page, float Texels, float Units, string Prefix);

    readonly string art;
    readonly List<Setting> settings = [];

    public Folders(string art)
    {
        this.art = art;
        string file = Path.Combine(art, "pages.txt");
        int line = 0;
        foreach (string text in File.ReadLines(file))
        {
            line++;
            string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith("//")) continue;
            if (words.Length is < 4 or > 5 || !Number(words[2], out float texels) || !Number(words[3], out float units))
                throw new FaultException(file, line, "needs a folder, a page, texels a unit, units, and perhaps a word for the names");
            settings.Add(new(words[0], words[1], texels, units, words.Length > 4 ? words[4] : ""));
        }
    }

    /// The longest folder that fits, and every one with a prefix.
    public IEnumerable<Setting> Of(string file)
    {
        string path = Path.GetRelativePath(art, file).Replace('\\', '/');
        var fitting = settings.Where(setting => path.StartsWith(setting.Folder + "/")).ToList();
        var own = fitting.Where(setting => setting.Prefix == "").MaxBy(setting => setting.Folder.Length)
            ?? throw new FaultException(file, 1, "pages.txt has no line for this folder");
        return fitting.Where(setting => setting.Prefix != "").Prepend(own);
    }

    static bool Number(string word, out float number) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && number > 0;
}
