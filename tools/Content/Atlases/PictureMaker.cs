using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Content;

/// Bakes pieces of drawings in all their sizes. What the last build drew already is taken from its pages.
sealed class PictureMaker
{
    readonly Baker baker;
    readonly string look;
    readonly Dictionary<UInt128, PackedPicture> before = [];
    readonly ConcurrentDictionary<UInt128, PackedPicture> made = [];

    /// Pictures that had to be drawn.
    public int Drawn { get; private set; }

    public PictureMaker(Palette palette, IEnumerable<string> lastPages)
    {
        baker = new(palette);
        look = Convert.ToHexString(SourceCode.Hash("Art")) + palette.Find("ink") + palette.Find("night1");
        foreach (string page in lastPages)
        {
            using var file = new MemoryStream(File.ReadAllBytes(page));
            foreach (var picture in AtlasPage.Read(file).Pictures) before[picture.Key] = picture;
        }
    }

    /// Everything that decides how a piece looks. The outline that lies apart has the next number.
    public UInt128 Key(Figure figure, Figure.Piece piece, Frame frame)
    {
        var text = new StringBuilder(look);
        text.Append(CultureInfo.InvariantCulture, $"{frame} {figure.Trim} {figure.Apart} {piece.Outline} {piece.Ground}");
        foreach (var defs in figure.Root.Children.Where(child => child.Name == "defs")) defs.Write(text, ids: true);
        foreach (var node in piece.Nodes) node.Write(text);
        byte[] hash = SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString()));
        return BitConverter.ToUInt128(hash) & ~UInt128.One;
    }

    public PackedPicture? Find(UInt128 key) => made.GetValueOrDefault(key) ?? before.GetValueOrDefault(key);

    /// Draws those that are missing, the largest first, so that no core is left alone with one at the end.
    public void Make(IEnumerable<(UInt128 Key, Figure Figure, Figure.Piece Piece, Frame Frame)> wanted, Report report)
    {
        var missing = wanted.DistinctBy(one => one.Key).Where(one => !before.ContainsKey(one.Key))
            .OrderByDescending(one => one.Frame.Width * one.Frame.Height).ToList();
        Drawn = missing.Count;
        Parallel.ForEach(Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering), one =>
        {
            try { Make(one.Key, one.Figure, one.Piece, one.Frame); }
            catch (FaultException fault) { report.Add(fault.File, fault.Line, fault.Message); }
            catch (Exception error)
            {
                var fault = one.Figure.Root.Fault(error.Message);
                report.Add(fault.File, fault.Line, fault.Message);
            }
        });
    }

    /// The smallest level shows where something is to be seen: only that is drawn in the others. Parts are much smaller than
    /// their canvas.
    void Make(UInt128 key, Figure figure, Figure.Piece piece, Frame frame)
    {
        const int last = AtlasPage.Levels - 1;
        var whole = frame.Level(last);
        var (fill, ink) = baker.Bake(figure, piece, whole);
        if (!figure.Apart) (fill, ink) = (Baker.Join(fill, ink), null);
        Box fillBox = Around(fill), inkBox = ink == null ? default : Around(ink), drawn = fillBox.Join(inkBox);

        var fills = new byte[AtlasPage.Levels][];
        var inks = new byte[AtlasPage.Levels][];
        for (int level = 0; level < last && !drawn.IsEmpty; level++)
        {
            int scale = 1 << (last - level);
            var crop = frame.Crop(drawn.Left << last, drawn.Top << last, drawn.Width << last, drawn.Height << last);
            var (levelFill, levelInk) = baker.Bake(figure, piece, crop.Level(level));
            if (!figure.Apart) levelFill = Baker.Join(levelFill, levelInk);
            fills[level] = fillBox.From(drawn).Cut(levelFill, drawn.Width * scale, scale);
            if (ink != null) inks[level] = inkBox.From(drawn).Cut(levelInk!, drawn.Width * scale, scale);
        }
        fills[last] = fillBox.Cut(fill, whole.Width, 1);
        made[key] = Pack(key, fillBox, fills);
        if (ink == null) return;
        inks[last] = inkBox.Cut(ink, whole.Width, 1);
        made[key + 1] = Pack(key + 1, inkBox, inks);

        Box Around(byte[] pixels) => figure.Trim ? Box.Around(pixels, whole.Width, whole.Height) : new(0, 0, whole.Width, whole.Height);

        PackedPicture Pack(UInt128 name, Box box, byte[][] levels) => box.IsEmpty ? new(name, 0, 0, 0, 0, false, [])
            : new(name, box.Left << last, box.Top << last, box.Width << last, box.Height << last, !figure.Trim, PackedPicture.Deflate(levels));
    }
}
