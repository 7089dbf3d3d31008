using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

public class WardLampsTests
{
    [Fact]
    public void TheLampsOfAWardDieWithItsDoorAndNoOthers()
    {
        using var app = new App();
        var map = MapText.Read("""
            name  Two wards
            style 100

            #########
            ##B###B##
            #...#...#
            ##D###D##
            #,,,,,,,#
            #########
            """, (line, what) => Assert.Fail($"{line}: {what}"));
        int[,] wards = MapAreas.Wards(map);
        var house = new SceneObject("stage").Add<WardLamps>(all => all.wards = wards);
        Light Lamp(int ward)
        {
            var light = new SceneObject("lamp").Add<Light>(light => light.Intensity = 0.8f);
            house.Add(ward, light);
            return light;
        }
        Light left = Lamp(wards[2, 3]), right = Lamp(wards[6, 3]);
        Assert.True(house.IsSameWard(new(2, 3), new(1, 3)));
        Assert.False(house.IsSameWard(new(2, 3), new(6, 3)));
        Assert.False(house.IsSameWard(new(3, 1), new(4, 1)));

        house.GoOut(new(2, 2));
        for (int i = 0; i < 60; i++) app.Frame(1 / 30.0);
        Assert.InRange(left.Intensity, 0, 0.2f);
        Assert.Equal(0.8f, right.Intensity);
    }
}
