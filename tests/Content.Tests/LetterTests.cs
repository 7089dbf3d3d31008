namespace Content.Tests;

public sealed class LetterTests : IDisposable
{
    const string Head = "viewBox=\"-2 -40 0 50\" data-ol=\"0\" data-ground=\"0\"";

    readonly Workshop shop = new Workshop().WithArt();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void ALettersCanvasIsAsWideAsTheLetter()
    {
        shop.Draw("ui/number", Head, "<!-- vars: g=1,8,ii,mm,colon --><letter of=\"{g}\" size=\"40\" fill=\"#fff\"/>");
        Assert.Empty(shop.Build());
        using var file = File.OpenRead(shop["art/index"]);
        var sprites = Engine.AtlasIndex.Read(file).Drawings.Single().Sprites.ToDictionary(sprite => sprite.Name);

        Assert.Equal(sprites["number"].Size, sprites["number:g=8"].Size);
        Assert.True(sprites["number:g=mm"].Size.X > sprites["number:g=ii"].Size.X * 1.5f);
        foreach (var sprite in sprites.Values)
        {
            Assert.Equal((50, 2), (sprite.Size.Y, sprite.Origin.X));
            Assert.InRange(sprite.Whole.X + sprite.Whole.Width / 2, sprite.Size.X / 2 - 4, sprite.Size.X / 2);
            Assert.InRange(sprite.Whole.Height, 5, 40);
        }
    }

    [Fact]
    public void AnUnknownCharacterIsNamed()
    {
        shop.Draw("ui/number", Head, "<letter of=\"ab\"/>");
        Assert.Equal(["art/ui/number.svg:2  no character is named 'ab'"], shop.Build());
    }
}
