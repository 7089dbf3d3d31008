using SkiaSharp;

namespace WindowTests;

public sealed class PngTests
{
    [Fact]
    public void What_is_written_can_be_read_here_and_elsewhere()
    {
        var random = new Random(5);
        byte[] pixels = new byte[37 * 21 * 4];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = i % 4 == 3 ? (byte)255 : (byte)(i / 9 + random.Next(3));
        var file = new MemoryStream();
        Png.Write(file, 37, 21, pixels);
        Assert.Equal(pixels, Png.Read(file.ToArray(), out int width, out int height));
        Assert.Equal((37, 21), (width, height));
        using var elsewhere = SKBitmap.Decode(file.ToArray(), new SKImageInfo(37, 21, SKColorType.Rgba8888));
        Assert.Equal(pixels, elsewhere.Bytes);
    }

    /// Files by others use all ways to subtract rows, and pictures of fewer channels.
    [Theory]
    [InlineData(SKColorType.Rgba8888, SKPngEncoderFilterFlags.AllFilters)]
    [InlineData(SKColorType.Rgba8888, SKPngEncoderFilterFlags.Avg)]
    [InlineData(SKColorType.Rgba8888, SKPngEncoderFilterFlags.Paeth)]
    [InlineData(SKColorType.Gray8, SKPngEncoderFilterFlags.Sub)]
    public void Pictures_of_others_are_read(SKColorType kind, SKPngEncoderFilterFlags filters)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(64, 48, kind, kind == SKColorType.Gray8 ? SKAlphaType.Opaque : SKAlphaType.Unpremul));
        for (int y = 0; y < 48; y++)
            for (int x = 0; x < 64; x++) bitmap.SetPixel(x, y, new((byte)(x * 3 + y), (byte)(x * y), (byte)(255 - x), (byte)(kind == SKColorType.Gray8 ? 255 : 100 + y * 3)));
        using var pixmap = bitmap.PeekPixels();
        using var file = pixmap.Encode(new SKPngEncoderOptions(filters, 6))!;
        byte[] read = Png.Read(file.AsSpan(), out _, out _);
        for (int y = 0; y < 48; y++)
            for (int x = 0; x < 64; x++)
            {
                var colour = bitmap.GetPixel(x, y);
                Assert.Equal([colour.Red, colour.Green, colour.Blue, colour.Alpha], read.AsSpan((y * 64 + x) * 4, 4));
            }
    }

    [Fact]
    public void Broken_files_are_refused()
    {
        var file = new MemoryStream();
        Png.Write(file, 8, 8, new byte[256]);
        byte[] whole = file.ToArray(), huge = [.. whole];
        huge[16] = 0x7F;
        foreach (byte[] broken in (byte[][])[[], [1, 2, 3], whole[..40], whole[..50], huge])
            Assert.Throws<InvalidDataException>(() => Png.Read(broken, out _, out _));
    }
}
