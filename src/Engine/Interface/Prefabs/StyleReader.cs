/*
 * Moves the attributes of place and size from a blueprint into its fields and its BoxStyle, and
 * adds a fault for what it cannot read. Read takes turn and scale first, then gives a "thing" a
 * position and all other kinds a style, with a second style for wide windows if one is asked for.
 * For a scroll or list it then puts the flowing children into a content blueprint. Attributes it
 * does not know stay on the blueprint.
 */
namespace Engine;

/// Turns the attributes of place and size into what the layout works with.
readonly struct StyleReader(Blueprint blueprint, List<Fault> faults)
{
    internal const string Wide = "wide.";

    internal void Read()
    {
        blueprint.IsOff = Take("off") is { Value: not ("0" or "") };
        blueprint.Angle = -Number("rot", 0); // files turn clockwise, as they count down
        float scale = Number("scale", 1), wideScale = Number(Wide + "scale", 0);
        // Flipping mirrors X alone: scale 2 becomes (-2, 2, 1).
        blueprint.Scale = new(Take("flip") is { Value: not ("0" or "") } ? -scale : scale, scale, 1);
        if (blueprint.Kind == "thing") blueprint.Position = new(Number("x", 0), Number("y", 0), Number("z", 0));
        else
        {
            ReadStyles();
            // "wide.scale" was taken above, so alone it makes no wide style in ReadStyles; a copy
            // of the normal one then carries it. This must come before Enclose, which splits the
            // wide style too.
            if (wideScale > 0)
            {
                blueprint.Style!.Wide ??= blueprint.Style.Copy();
                (blueprint.Style.Scale, blueprint.Style.Wide.Scale) = (scale, wideScale);
            }
            if (blueprint.Kind is "scroll" or "list") Enclose(blueprint.Style!);
        }
    }

    /// What begins with "wide." replaces the same without it in wide windows.
    void ReadStyles()
    {
        var wide = blueprint.Attributes.FindAll(static given => given.Name.StartsWith(Wide));
        if (wide.Count == 0) { blueprint.Style = ReadStyle(); return; }
        blueprint.Attributes.RemoveAll(wide.Contains);
        // Kept before ReadStyle takes its words away, since the second pass needs them again. With
        // w="100" h="40" wide.w="300" the first pass reads 100 by 40, the second 300 by 40.
        List<Given> all = [.. blueprint.Attributes];
        var style = blueprint.Style = ReadStyle();
        List<Given> rest = [.. blueprint.Attributes];
        blueprint.Attributes.Clear();
        blueprint.Attributes.AddRange(all.Where(given => !wide.Exists(other => other.Name == Wide + given.Name)));
        blueprint.Attributes.AddRange(wide.Select(static given => given with { Name = given.Name[Wide.Length..] }));
        style.Wide = ReadStyle();
        // What the second pass left under its bare name is no word of ReadStyle: "wide.rot" ends
        // here, as turn is read once in Read.
        foreach (var given in wide)
            if (Take(given.Name[Wide.Length..]) != null) Wrong(given, "a word of place and size after 'wide.'");
        blueprint.Attributes.Clear();
        // Puts back what the first pass did not take, without the wide words.
        blueprint.Attributes.AddRange(rest);
    }

    BoxStyle ReadStyle()
    {
        var style = new BoxStyle
        {
            Flow = FlowOf(blueprint.Kind),
            Width = Side("w"), Height = Side("h"),
            MinWidth = Number("minw", 0), MinHeight = Number("minh", 0),
            MaxWidth = Number("maxw", Layout.Endless), MaxHeight = Number("maxh", Layout.Endless),
            X = Number("x", 0), Y = Number("y", 0)
        };
        if (Take("pivot") is { } pivot) blueprint.Pivot = Pair(pivot);
        if (Take("at") is { } at) ReadPlace(style, at);
        // Texts and pictures arrange no children, so flow, pad, gap and the like stay among their
        // attributes.
        if (style.Flow is Flow.Text or Flow.Picture) return style;
        if (Take("flow") is { } flow) style.Flow = FlowOf(flow.Value);
        if (Take("pad") is { } pad && !Padding.TryParse(pad.Value, out style.Pad)) Wrong(pad, "one, two or four numbers");
        style.Gap = Number("gap", 0);
        // NaN marks a row gap that was not given, so that 0 can be told from it.
        style.RowGap = Number("rowgap", float.NaN);
        // Fractions are cut off and there is at least one column: 2.9 gives 2, 0 gives 1.
        style.Columns = Math.Max(1, (int)Number("cols", 1));
        style.Pack = AlignOf("pack", Align.Start);
        style.Align = AlignOf("align", Align.Stretch);
        return style;
    }

    void ReadPlace(BoxStyle style, Given at)
    {
        // Any 'at' takes the box out of the flow unless "fill" or "flow" says otherwise. Y counts
        // upwards: "top left" gives the anchor (0, 1). An axis that no word names keeps the anchor
        // it had.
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
                case "flow": style.Hold = Hold.Flow; break;
                default: Wrong(at, "top, bottom, left, right, center, fill or flow"); return;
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
            Style = ContentOf(frame)
        };
        // Children with no style or held by the flow move into the content; those that hang or
        // fill stay on the frame. The children's styles must be read before this, or all of them
        // would move.
        content.Children.AddRange(blueprint.Children.Where(child => child.Style is not { Hold: not Hold.Flow }));
        blueprint.Children.RemoveAll(content.Children.Contains);
        blueprint.Children.Insert(0, content);
    }

    /// Takes from a frame's style what belongs to its content.
    BoxStyle ContentOf(BoxStyle frame)
    {
        // Must copy before the frame is reset below. A flow chosen for the frame wins; Stack
        // counts as none chosen and becomes a column or a grid. If the frame takes its height from
        // its content, the content stays in the flow so that it counts; otherwise it hangs from
        // the top centre. The wide style is split the same way.
        var content = new BoxStyle
        {
            Flow = frame.Flow != Flow.Stack ? frame.Flow : blueprint.Kind == "scroll" ? Flow.Column : Flow.Grid, Hold = frame.Height.Kind == LengthKind.Content ? Hold.Flow : Hold.Hang, AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1),
            Width = Length.Part(1), Pad = frame.Pad, Gap = frame.Gap, RowGap = frame.RowGap, Columns = frame.Columns, Align = frame.Align,
            Wide = frame.Wide is { } wide ? ContentOf(wide) : null
        };
        (frame.Flow, frame.Pad, frame.Gap, frame.Columns) = (Flow.Stack, default, 0, 1);
        return content;
    }

    /// <summary>
    /// An unknown word gives Stack without a fault.
    /// </summary>
    static Flow FlowOf(string kind) => kind switch
    {
        "row" => Flow.Row,
        "col" => Flow.Column,
        "grid" => Flow.Grid,
        "wrap" => Flow.Wrap,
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

    /// <summary>
    /// An empty value counts as not given. After a fault reading goes on, so that one run can
    /// report several.
    /// </summary>
    float Number(string name, float standard)
    {
        var given = Take(name);
        if (given == null || given.Value == "") return standard;
        if (!Length.TryNumber(given.Value, out float value)) Wrong(given, "a number");
        return value;
    }

    /// <summary>
    /// The same words serve both directions: "top" and "left" both mean Start. Unlike in Number, an
    /// empty value is a fault.
    /// </summary>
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
        // Splits at the first blank, which must not lead the text: "0.5 1" gives (0.5, 1).
        if (blank > 0 && Length.TryNumber(given.Value.AsSpan(0, blank), out float x) && Length.TryNumber(given.Value.AsSpan(blank), out float y)) return new(x, y);
        Wrong(given, "two numbers");
        return default;
    }

    /// <summary>
    /// ReadStyles relies on this removing what it returns: what remains after a pass is what the
    /// pass did not know.
    /// </summary>
    Given? Take(string name) => blueprint.Take(name);

    void Wrong(Given given, string expected) =>
        faults.Add(new(given.File, given.Line, $"{given.Name}=\"{given.Value}\": expected {expected}"));
}
