namespace Engine.Tests;

public class ScreenCheckTests
{
    /// Two balls of 80 units that touch, one above and beside the other, may have rolled as they like.
    [Theory]
    [InlineData(57, 0, false)]
    [InlineData(57, 45, false)]
    [InlineData(40, 0, true)]
    [InlineData(40, 45, true)]
    public void ButtonsMayTouchButNotLieOnEachOther(float apart, float turned, bool isFault)
    {
        using var stage = new Stage();
        foreach (var (name, at) in (ReadOnlySpan<(string, float)>)[("one", 0), ("other", apart)])
        {
            var ball = stage.Put(name, at, at, 80, 80);
            ball.Add<Button>();
            ball.Angle = turned;
        }
        stage.Frame();
        Assert.Equal(isFault, ScreenCheck.Run(stage.App).Any(static fault => fault.EndsWith("overlap", StringComparison.Ordinal)));
    }
}
