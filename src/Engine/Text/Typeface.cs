using System.IO.MemoryMappedFiles;
using HarfBuzzSharp;
using StbTrueTypeSharp;

namespace Engine;

/// One font file: which characters it has, how they join, and their outlines. Opened when first asked; any thread may ask.
/// A thin font grows by some texels on each side, to stand beside the others.
public sealed unsafe class Typeface(int index, string file, float grow)
{
    readonly Lazy<Opened> opened = new(() => new(file));

    /// Place in the font book, which is also the upper half of its glyphs' numbers.
    public int Index => index;

    public string File => file;

    internal HarfBuzzSharp.Font Font => opened.Value.Font;

    /// Ems in one of the font's own units.
    internal float Unit => opened.Value.Unit;

    public bool Has(int character) => Font.TryGetGlyph((uint)character, out uint glyph) && glyph != 0;

    /// Draws a glyph as a distance field. Takes about a millisecond.
    public GlyphField Draw(int glyph)
    {
        const int fine = DistanceField.Fine, margin = DistanceField.Margin;
        var outlines = opened.Value.Outlines;
        float scale = StbTrueType.stbtt_ScaleForMappingEmToPixels(outlines, GlyphField.Em * fine);
        int x0, y0, x1, y1;
        StbTrueType.stbtt_GetGlyphBitmapBox(outlines, glyph, scale, scale, &x0, &y0, &x1, &y1);
        if (x1 <= x0 || y1 <= y0) return GlyphField.Empty;
        int left = Floor(x0) - margin, top = Floor(y0) - margin, right = -Floor(-x1) + margin, bottom = -Floor(-y1) + margin;
        int width = (right - left) * fine, height = (bottom - top) * fine;
        var raster = new byte[width * height];
        fixed (byte* at = raster)
            StbTrueType.stbtt_MakeGlyphBitmap(outlines, at + (y0 - top * fine) * width + x0 - left * fine, x1 - x0, y1 - y0, width, scale, scale, glyph);
        var distances = DistanceField.Measure(raster, width, height);
        GlyphOutline.Correct(outlines, glyph, GlyphField.Em * Unit, left, top, right - left, distances);
        return new((short)left, (short)-top, (short)(right - left), (short)(bottom - top), DistanceField.Pack(distances, grow));

        static int Floor(int at) => (int)MathF.Floor(at / (float)fine);
    }

    /// Both libraries read the same bytes, which stay for the life of the process.
    sealed class Opened
    {
        readonly MemoryMappedViewAccessor bytes;
        readonly Blob blob;
        internal readonly HarfBuzzSharp.Font Font;
        internal readonly StbTrueType.stbtt_fontinfo Outlines = new();
        internal readonly float Unit;

        internal Opened(string file)
        {
            int length = (int)new FileInfo(file).Length;
            if (length == 0) throw NoFont(); // nothing can be mapped
            // HarfBuzz does not find it by its name on Windows where a folder, or the player, has letters of another alphabet than the system.
            using (var open = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read))
                bytes = open.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
            byte* first = null;
            bytes.SafeMemoryMappedViewHandle.AcquirePointer(ref first);
            blob = new((nint)first, length, MemoryMode.ReadOnly);
            blob.MakeImmutable();
            var face = new Face(blob, 0);
            Unit = 1f / face.UnitsPerEm;
            Font = new(face);
            fixed (byte* data = blob.AsSpan())
                if (face.GlyphCount == 0 || StbTrueType.stbtt_InitFont(Outlines, data, 0) == 0) throw NoFont();

            InvalidDataException NoFont() => new($"'{file}' is no font.");
        }
    }
}
