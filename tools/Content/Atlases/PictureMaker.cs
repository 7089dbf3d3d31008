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
        foreach (var defs in figure.Root.Children.Where(child => child.Name == "defs")) defs.Write(text);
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
        });
    }

    void Make(UInt128 key, Figure figure, Figure.Piece piece, Frame frame)
    {
        var levels = Enumerable.Range(0, AtlasPage.Levels).Select(level => baker.Bake(figure, piece, frame.Level(level))).ToList();
        if (!figure.Apart) made[key] = Pack(key, frame, figure.Trim, levels.Select(level => Baker.Join(level.Fill, level.Ink)).ToArray());
        else
        {
            made[key] = Pack(key, frame, figure.Trim, levels.Select(level => level.Fill).ToArray());
            if (piece.Outline > 0) made[key + 1] = Pack(key + 1, frame, figure.Trim, levels.Select(level => level.Ink!).ToArray());
        }
    }

    static PackedPicture Pack(UInt128 key, Frame frame, bool trim, byte[][] levels)
    {
        var (left, top, right, bottom) = trim ? Bounds(frame, levels) : (0, 0, frame.Width, frame.Height);
        if (right <= left) return new(key, 0, 0, 0, 0, false, []);
        var cut = levels.Select((pixels, level) => Cut(pixels, frame.Width >> level, left >> level, top >> level, right >> level, bottom >> level));
        return new(key, left, top, right - left, bottom - top, !trim, PackedPicture.Deflate(cut));
    }

    /// Around what can be seen in any level, with a clear texel so that turned pieces keep soft edges; in steps of 4.
    static (int Left, int Top, int Right, int Bottom) Bounds(Frame frame, byte[][] levels)
    {
        int left = frame.Width, top = frame.Height, right = 0, bottom = 0;
        for (int level = 0; level < levels.Length; level++)
        {
            int width = frame.Width >> level;
            byte[] pixels = levels[level];
            for (int i = 3; i < pixels.Length; i += 4)
            {
                if (pixels[i] == 0) continue;
                int x = i / 4 % width, y = i / 4 / width;
                left = Math.Min(left, (x << level) - 1);
                top = Math.Min(top, (y << level) - 1);
                right = Math.Max(right, (x + 1 << level) + 1);
                bottom = Math.Max(bottom, (y + 1 << level) + 1);
            }
        }
        return (Math.Max(left, 0) & ~3, Math.Max(top, 0) & ~3, Math.Min(right + 3 & ~3, frame.Width), Math.Min(bottom + 3 & ~3, frame.Height));
    }

    static byte[] Cut(byte[] pixels, int stride, int left, int top, int right, int bottom)
    {
        int width = (right - left) * 4;
        byte[] result = new byte[width * (bottom - top)];
        for (int y = top; y < bottom; y++) Buffer.BlockCopy(pixels, (y * stride + left) * 4, result, (y - top) * width, width);
        return result;
    }
}
