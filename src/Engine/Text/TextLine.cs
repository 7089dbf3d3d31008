namespace Engine;

/// Letters from Start to End, without the blanks after them. Width and height are parts of the text's size.
record struct TextLine(int Start, int End, float Width, float Height, bool IsCut = false)
{
    /// Breaks letters into lines. Answers whether every line fits and there are not too many.
    internal static bool Break(List<Letter> letters, float room, int most, bool breakWords, List<TextLine> lines)
    {
        lines.Clear();
        bool fits = true;
        int start = 0, end = 0, next = -1, nextEnd = 0;
        float x = 0, width = 0, nextWidth = 0, height = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (!letter.IsSpace && x + letter.Advance > room && i > start)
            {
                if (next > start || breakWords)
                {
                    bool inWord = next <= start;
                    lines.Add(new(start, inWord ? end : nextEnd, inWord ? width : nextWidth, Tallest(letters, start, inWord ? i : next)));
                    i = start = inWord ? i : next;
                    x = 0;
                    width = 0;
                    end = start;
                    next = -1;
                    letter = letters[i];
                }
                else fits = false;
            }
            x += letter.Advance;
            if (!letter.IsSpace) (end, width) = (i + 1, x);
            height = letter.Size;
            if (letter.After == Engine.Break.Allowed) (next, nextEnd, nextWidth) = (i + 1, end, width);
            else if (letter.After == Engine.Break.Forced)
            {
                lines.Add(new(start, end, width, Tallest(letters, start, i + 1)));
                start = i + 1;
                end = i + 1;
                x = 0;
                width = 0;
                next = -1;
            }
        }
        if (start < letters.Count || lines.Count == 0) lines.Add(new(start, end, width, start < letters.Count ? Tallest(letters, start, letters.Count) : 1));
        else lines.Add(new(start, start, 0, height));
        foreach (var line in lines) fits &= line.Width <= room;
        return fits && lines.Count <= most;
    }

    static float Tallest(List<Letter> letters, int start, int end)
    {
        float height = 0;
        for (int i = start; i < end; i++) height = Math.Max(height, letters[i].Size);
        return height;
    }
}
