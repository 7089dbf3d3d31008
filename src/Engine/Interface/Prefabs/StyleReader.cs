namespace Engine;

/// Turns the attributes of place and size into what the layout works with.
readonly struct StyleReader(Blueprint blueprint, List<Fault> faults)
{
    internal void Read()
    {
        blueprint.IsOff = Take("off") is { Value: not ("0" or "") };
        blueprint.Angle = -Number("rot", 0); // files turn clockwise, as they count down
        float scale = Number("scale", 1);
        blueprint.Scale = new(Take("flip") is { Value: not ("0" or "") } ? -scale : scale, scale, 1);
        if (blueprint.Kind == "thing") blueprint.Position = new(Number("x", 0), Number("y", 0), Number("z", 0));
        else ReadStyle();
    }

    void ReadStyle()
    {
        var style = blueprint.Style = new()
        {
            Flow = FlowOf(blueprint.Kind),
            Width = Side("w"), Height = Side("h"),
            MinWidth = Number("minw", 0), MinHeight = Number("minh", 0),
            MaxWidth = Number("maxw", Layout.Endless), MaxHeight = Number("maxh", Layout.Endless),
            X = Number("x", 0), Y = Number("y", 0)
        };
        if (Take("pivot") is { } pivot) blueprint.Pivot = Pair(pivot);
        if (Take("at") is { } at) ReadPlace(style, at);
        if (style.Flow is Flow.Text or Flow.Picture) return;
        if (Take("pad") is { } pad && !Padding.TryParse(pad.Value, out style.Pad)) Wrong(pad, "one, two or four numbers");
        style.Gap = Number("gap", 0);
        style.RowGap = Number("rowgap", float.NaN);
        style.Columns = Math.Max(1, (int)Number("cols", 1));
        style.Pack = AlignOf("pack", Align.Start);
        style.Align = AlignOf("align", Align.Stretch);
        if (blueprint.Kind is "scroll" or "list") Enclose(style);
    }

    void ReadPlace(BoxStyle style, Given at)
    {
        style.Hold = Hold.Hang;
        foreach (var range in at.Value.AsSpan().Split(' '))
            switch (at.Value[range])
            {
                case "left": style.AnchorMin.X = 0; break;
                case "right": style.AnchorMin.X = 1; break;
                case "top": style.AnchorMin.Y = 1; break;
                case "bottom": style.AnchorMin.Y = 0; break;
                case "fill": style.Hold = Hold.Fill; break;
                case "center" or "": break;
                default: Wrong(at, "top, bottom, left, right, center or fill"); return;
            }
        style.AnchorMax = style.AnchorMin;
    }

    /// What scrolls lies on an object of its own, below those that hang on the frame. A frame without a height takes its content's, up to 'maxh'.
    void Enclose(BoxStyle frame)
    {
        var content = new Blueprint(blueprint.Kind == "scroll" ? "col" : "grid", blueprint.At)
        {
            Id = "content",
            Depth = blueprint.Depth + 1,
            Style = new()
            {
                Flow = blueprint.Kind == "scroll" ? Flow.Column : Flow.Grid, Hold = frame.Height.Kind == LengthKind.Content ? Hold.Flow : Hold.Hang, AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1),
                Width = Length.Part(1), Pad = frame.Pad, Gap = frame.Gap, RowGap = frame.RowGap, Columns = frame.Columns, Align = frame.Align
            }
        };
        content.Children.AddRange(blueprint.Children.Where(child => child.Style is not { Hold: not Hold.Flow }));
        blueprint.Children.RemoveAll(content.Children.Contains);
        blueprint.Children.Insert(0, content);
        (frame.Pad, frame.Gap, frame.Columns) = (default, 0, 1);
    }

    static Flow FlowOf(string kind) => kind switch
    {
        "row" => Flow.Row,
        "col" => Flow.Column,
        "grid" => Flow.Grid,
        "text" => Flow.Text,
        "img" => Flow.Picture,
        _ => Flow.Stack
    };

    Length Side(string name)
    {
        if (Take(name) is not { } given) return Length.Content;
        if (!Length.TryParse(given.Value, out var length)) Wrong(given, "a number, 50%, * or 2*");
        return length;
    }

    float Number(string name, float standard)
    {
        var given = Take(name);
        if (given == null || given.Value == "") return standard;
        if (!Length.TryNumber(given.Value, out float value)) Wrong(given, "a number");
        return value;
    }

    Align AlignOf(string name, Align standard)
    {
        var given = Take(name);
        switch (given?.Value)
        {
            case null: return standard;
            case "top" or "left" or "start": return Align.Start;
            case "bottom" or "right" or "end": return Align.End;
            case "center": return Align.Center;
            default: Wrong(given, "start, center or end"); return standard;
        }
    }

    Vector2 Pair(Given given)
    {
        int blank = given.Value.IndexOf(' ');
        if (blank > 0 && Length.TryNumber(given.Value.AsSpan(0, blank), out float x) && Length.TryNumber(given.Value.AsSpan(blank), out float y)) return new(x, y);
        Wrong(given, "two numbers");
        return default;
    }

    Given? Take(string name) => blueprint.Take(name);

    void Wrong(Given given, string expected) =>
        faults.Add(new(given.File, given.Line, $"{given.Name}=\"{given.Value}\": expected {expected}"));
}
