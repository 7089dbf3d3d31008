namespace Content;

/// A drawing ready to be baked: its canvas, and its pieces. Lengths in drawing units, y down.
public sealed class Figure
{
    public Node Root { get; }
    public float Left { get; }
    public float Top { get; }
    public float Width { get; }
    public float Height { get; }

    /// Border that a nine-slice keeps.
    public float Slice { get; }

    /// Off for what must keep its canvas: tiles and nine-slices.
    public bool Trim { get; }

    /// Whether its pieces move by themselves, so that outlines and fills are needed apart.
    public bool Apart { get; }
    public List<Piece> Pieces { get; } = [];

    /// A group of the drawing, or all of it. "face_shut" is the look "shut" of the part "face".
    public sealed record Piece(string Name, string Look, float PivotX, float PivotY, float Outline, float Ground, IReadOnlyList<Node> Nodes);

    public Figure(Node root)
    {
        Root = root;
        float[] box = root.Numbers("viewBox");
        if (box.Length != 4 || box[2] <= 0 || box[3] <= 0) throw root.Fault("viewBox needs four numbers: left, top, width, height");
        Left = box[0];
        Top = box[1];
        Width = box[2];
        Height = box[3];
        Slice = root.Number("data-slice");
        Trim = root.Number("data-trim", Slice > 0 ? 0 : 1) != 0;
        Apart = root.Number("data-parts") != 0;
        float outline = root.Number("data-ol", 4.2f), ground = root.Number("data-ground", .22f);
        if (!Apart) Pieces.Add(new("", "", 0, 0, outline, ground, root.Children));
        else foreach (var group in root.Children.Where(child => child.Name == "g")) Pieces.Add(Part(group, outline, ground));
    }

    static Piece Part(Node group, float outline, float ground)
    {
        string id = group["id"] ?? throw group.Fault("every group of a drawing with parts needs an id");
        float[] pivot = group.Numbers("data-p");
        if (pivot.Length is not (0 or 2)) throw group.Fault("data-p needs two numbers");
        int bar = id.IndexOf('_');
        return new(bar < 0 ? id : id[..bar], bar < 0 ? "" : id[(bar + 1)..], pivot.Length > 0 ? pivot[0] : 0, pivot.Length > 0 ? pivot[1] : 0,
            group.Number("data-ol", outline), group.Number("data-ground", ground), [group]);
    }
}
