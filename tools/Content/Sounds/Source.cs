namespace Content.Sounds;

/// Makes the raw sound of a layer.
delegate double[] Source(int length, Note note);

/// What a patch can say about where its sound comes from.
static class Sources
{
    public static Source Read(Words words)
    {
        string kind = words.Next("a source such as noise, modes or saw");
        var source = kind switch
        {
            "noise" => Noise(words),
            "fm" => Bent(words),
            "pluck" => Plucked(words),
            "modes" => Struck(words),
            "voice" => Sung(words),
            _ => Wave(kind, words)
        };
        words.End();
        return source;
    }

    static Source Noise(Words words)
    {
        string colour = OneOf(words, Tones.Colours);
        var rate = colour == "dust" ? words.NextCurve("how many clicks a second") : null;
        return (length, note) => Tones.Noise(colour, length, rate?.Render(length, note), note.Chance);
    }

    static Source Wave(string shape, Words words)
    {
        if (!Tones.Shapes.Contains(shape)) throw words.Fault($"there is no source '{shape}'");
        var pitch = words.NextCurve("a pitch", "f");
        double width = words.Number("width", 0.5), cents = words.Number("cents", 8);
        int voices = (int)words.Number("voices", 1);
        return (length, note) => Tones.Wave(shape, Path(pitch, length, note), width, voices, cents, note.Chance);
    }

    static Source Bent(Words words)
    {
        Curve pitch = words.NextCurve("a pitch", "f"), index = words.Curve("index", "1");
        double ratio = words.Number("ratio", 1), feedback = words.Number("feed", 0);
        return (length, note) => Tones.Bent(Path(pitch, length, note), ratio, index.Render(length, note), feedback);
    }

    static Source Plucked(Words words)
    {
        var pitch = words.NextCurve("a pitch", "f");
        double decay = words.Number("decay", 1), bright = words.Number("bright", 0.5), place = words.Number("place", 0.2);
        return (length, note) => Bodies.Plucked(length, pitch.Value(note) * note.Bend, decay, bright, place, note.Chance);
    }

    static Source Struck(Words words)
    {
        string kind = OneOf(words, Bodies.Kinds);
        var pitch = words.NextCurve("a pitch", "f");
        var blow = new Bodies.Blow((int)words.Number("count", 12), words.Number("decay", 3), words.Number("damp", 1),
            words.Number("loss", 0), words.Number("hard", 1), words.Number("split", 0));
        return (length, note) => Bodies.Struck(length, kind, pitch.Value(note) * note.Bend, blow, note.Chance);
    }

    static Source Sung(Words words)
    {
        var pitch = words.NextCurve("a pitch");
        string vowels = words.Next("vowels such as aou");
        if (!Throat.CanSay(vowels)) throw words.Fault($"'{vowels}' is not made of the vowels a e i o u A m");
        double size = words.Number("size", 1), rough = words.Number("rough", 0.1), breath = words.Number("breath", 0.05);
        return (length, note) => Throat.Sing(Path(pitch, length, note), vowels, size, rough, breath, note.Chance);
    }

    static double[] Path(Curve pitch, int length, Note note)
    {
        var path = pitch.Render(length, note);
        if (note.Bend != 1)
            for (int i = 0; i < length; i++) path[i] *= note.Bend;
        return path;
    }

    static string OneOf(Words words, string[] known)
    {
        string word = words.Next($"one of {string.Join(", ", known)}");
        return known.Contains(word) ? word : throw words.Fault($"expected one of {string.Join(", ", known)} instead of '{word}'");
    }
}
