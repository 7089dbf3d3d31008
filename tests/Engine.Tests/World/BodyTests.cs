namespace Engine.Tests.World;

public class BodyTests
{
    /// A room of 5 by 3 free cells, from 1, 1 on.
    static Body Make()
    {
        var map = new SceneObject("map") { Position = new(-100, 0, 0) }.Add<TileMap>();
        Tile wall = new() { blocks = true }, floor = new();
        for (int y = 0; y < 5; y++)
            for (int x = 0; x < 7; x++) map[x, y] = x % 6 == 0 || y % 4 == 0 ? wall : floor;
        return new SceneObject("body") { Position = new(-97.5f, 2.5f, 0) }.Add<Body>(body => body.Walls = map);
    }

    [Theory]
    [InlineData(4, 0, 5.7f, 2.5f)]
    [InlineData(1e9f, 0, 5.7f, 2.5f)]
    [InlineData(0, -1e9f, 2.5f, 1.3f)]
    [InlineData(3, 3, 5.5f, 3.7f)]
    [InlineData(-1e5f, 1e5f, 1.3f, 3.7f)]
    public void NothingPassesThroughAWall(float x, float y, float endX, float endY)
    {
        using var app = new App();
        var body = Make();
        body.Velocity = new(x, y);
        for (int i = 0; i < 30; i++) app.Frame(1 / 30.0);
        var place = body.Object.Position;
        Assert.Equal((endX, endY), (MathF.Round(place.X + 100, 3), MathF.Round(place.Y, 3)));
    }

    [Fact]
    public void ItSlidesAlongTheJointsOfAWallWithoutSlowingDown()
    {
        using var app = new App();
        var body = Make();
        body.Object.Position = new(-98.5f, 1.3f, 0);
        body.Velocity = new(3, -2);
        app.Frame(0.5);
        Assert.Equal(3, body.Object.Position.X + 100, 3);
    }

    [Theory]
    [InlineData(2.7f, true)]
    [InlineData(3.05f, true)]
    [InlineData(4.3f, true)]
    [InlineData(2.5f, false)]
    [InlineData(4.5f, false)]
    public void WhoWalksAtTheEdgeOfAnOpeningFindsIn(float x, bool finds)
    {
        using var app = new App();
        var body = Make();
        body.Walls![3, 4] = null;
        body.Object.Position = new(x - 100, 2.5f, 0);
        body.Velocity = new(0, 3);
        for (int i = 0; i < 60; i++) app.Frame(1 / 60.0);
        Assert.Equal(finds, body.Object.Position.Y > 4);
    }

    [Fact]
    public void WhatIsThrownFallsAndTurnsUntilItIsHeld()
    {
        using var app = new App();
        var flight = new SceneObject("a").Add<Flight>(flight => flight.Gravity = new(0, -10));
        flight.Velocity = new(2, 5);
        flight.Push(default, torque: 4500);
        for (int i = 0; i < 60; i++) app.Frame(1 / 60.0);
        Assert.Equal(2, flight.Object.Position.X, 3);
        Assert.Equal(-0.1f, flight.Object.Position.Y, 3);
        Assert.Equal(90, flight.Object.Angle, 2);
        flight.Still = true;
        app.Frame(1);
        Assert.Equal(2, flight.Object.Position.X, 3);
    }

    [Fact]
    public void ShapesFollowTheirObject()
    {
        using var app = new App();
        var one = new SceneObject("a") { Position = new(5, 5, 0), Angle = 90, Scale = new(2, 2, 1) };
        var box = one.Add<HitBox>(box => box.Size = new(2, 1));
        var circle = one.Add<HitCircle>(circle => (circle.Radius, circle.Offset) = (0.5f, new(1, 0)));
        Assert.True(box.Contains(new(5.9f, 6.9f)) && !box.Contains(new(6.1f, 5)) && !box.Contains(new(5, 7.1f)));
        Assert.True(circle.Contains(new(5, 7.9f)) && !circle.Contains(new(5, 5.9f)));
    }
}
