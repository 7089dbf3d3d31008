using System.Text;

/// Points out what differs between two wordings of one sentence, such as the numbers of two levels.
static class WordChanges
{
    /// Sentences that are built differently stay plain.
    public static string Colour(string before, string after, Colour colour)
    {
        string[] old = before.Split(' '), words = after.Split(' ');
        if (old.Length != words.Length || before == after) return after;
        var text = new StringBuilder();
        string tag = $"<b><color=#{Part(colour.R)}{Part(colour.G)}{Part(colour.B)}>";
        for (int i = 0; i < words.Length; i++)
        {
            if (i > 0) text.Append(' ');
            string word = words[i].TrimEnd('.', ',');
            if (words[i] == old[i]) text.Append(words[i]);
            else text.Append(tag).Append(word).Append("</color></b>").Append(words[i].AsSpan(word.Length));
        }
        return text.ToString();
    }

    static string Part(float value) => $"{(int)(value * 255 + 0.5f):X2}";
}
