using Engine.Desktop;

namespace WindowTests;

public sealed class CardTests
{
    [Fact]
    public void Draws()
    {
        using var off = OffScreen.Open(64, 64);
        var batch = new Batch(off.Graphics);
        batch.Begin(null, 0xFF000000);
        batch.Use(new Vector4(2 / 64f, 2 / 64f, -1, -1));
        batch.Quad(new(10, 20), new(20, 0), new(0, -10), 0, 0, 1, 1, 0xFF0000FF);
        batch.Flush();
        var pixels = off.Graphics.Read();
        int At(int x, int y) => BitConverter.ToInt32(pixels, ((63 - y) * 64 + x) * 4);
        Assert.Equal(unchecked((int)0xFF0000FF), At(15, 15));
        Assert.Equal(unchecked((int)0xFF000000), At(15, 25));
        Assert.Equal(unchecked((int)0xFF000000), At(15, 5));
    }
}
