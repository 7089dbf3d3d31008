/// Rain on a glass roof, steam over warm water, and a storm that never comes nearer.
public sealed partial class StageDecoration
{
    static readonly Emitter rain = new()
    {
        Rate = 9, Life = new(0.12f, 0.3f), Speed = new(0, 0.05f), Around = 1.6f, Size = new(0.02f, 0.11f),
        From = Colour.FromHex("BFE4F4").Fade(0.5f), To = Colour.FromHex("BFE4F4").Fade(0)
    };

    static readonly Emitter steam = new()
    {
        Rate = 0.5f, Life = new(3, 5), Speed = new(0.08f, 0.2f), Angle = 90, Spread = 30, Around = 0.5f, Size = new(0.3f, 0.9f),
        From = Colour.FromHex("E8F6F4").Fade(0.16f), To = Colour.FromHex("E8F6F4").Fade(0)
    };

    /// What it is called on the stage.
    public const string Steam = "steam";

    void LetItRain()
    {
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
                if (map[x, y] == '~') Put(Steam, stage, x + 0.5f, y + 0.5f).Add<Particles>().Emitter = steam;
                else if (x % 3 == 1 && y % 3 == 1 && StageMaker.IsRoof(map, x, y)) Put("rain", stage, x + 0.5f, y + 0.5f).Add<Particles>().Emitter = rain;
        var sky = Put("storm", stage, map.Width / 2f, map.Height / 2f);
        sky.Add<Light>(light => (light.Room, light.Radius, light.Colour, light.Intensity) = (new(map.Width, map.Height), 1, moon, 0));
        sky.Add<Storm>();
    }
}
