namespace Content;

/// A rectangle of texels.
readonly record struct Box(int Left, int Top, int Right, int Bottom)
{
    /// A texel covered more than that may be full where it is drawn larger: then there has to be a clear one beside it, or
    /// turned pictures get jagged edges.
    const int Covered = 64;

    public int Width => Right - Left;
    public int Height => Bottom - Top;
    public bool IsEmpty => Right <= Left;

    /// Around all that can be seen of a picture.
    public static Box Around(byte[] pixels, int width, int height)
    {
        int left = width, top = height, right = 0, bottom = 0;
        for (int y = 0, i = 3; y < height; y++)
            for (int x = 0; x < width; x++, i += 4)
            {
                if (pixels[i] == 0) continue;
                int margin = pixels[i] > Covered ? 1 : 0;
                left = Math.Min(left, x - margin);
                top = Math.Min(top, y - margin);
                right = Math.Max(right, x + 1 + margin);
                bottom = Math.Max(bottom, y + 1 + margin);
            }
        return right == 0 ? default : new(Math.Max(left, 0), Math.Max(top, 0), Math.Min(right, width), Math.Min(bottom, height));
    }

    public Box Join(Box other) => other.IsEmpty ? this : IsEmpty ? other
        : new(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    /// As seen from the corner of another one.
    public Box From(Box other) => new(Left - other.Left, Top - other.Top, Right - other.Left, Bottom - other.Top);

    /// Its pixels, out of a picture that is so many times larger than the box says.
    public byte[] Cut(byte[] pixels, int stride, int scale)
    {
        int width = Width * scale * 4, height = Height * scale;
        byte[] result = new byte[width * height];
        for (int y = 0; y < height; y++) Buffer.BlockCopy(pixels, ((Top * scale + y) * stride + Left * scale) * 4, result, y * width, width);
        return result;
    }
}
