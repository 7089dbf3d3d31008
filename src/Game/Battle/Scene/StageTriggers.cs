using System.Globalization;

/// Reads the zones of a map's foot: "monsters 2001 x2 at 1 4" as many at each of these places, "tower 10000 at 3", "bed", "win".
public static class StageTriggers
{
    public static void Add(MapText map, SceneObject stage)
    {
        if (map.Triggers.Count == 0) return;
        var places = new Dictionary<string, TriggeredLocation>();
        var triggers = new List<BaseTrigger>();
        foreach (var (letter, does) in map.Triggers)
        {
            var zone = ZoneOf(map, letter);
            var at = new SceneObject($"{letter}: {does}", stage) { Position = new(zone.Left + 0.5f, zone.Bottom + 0.5f, 0) };
            string[] words = does.Split(' ');
            var locations = words.SkipWhile(word => word != "at").Skip(1).Select(Place).ToList();
            BaseTrigger trigger = words[0] switch
            {
                "monsters" => at.Add<SpawnEnemyTrigger>(one => one.spawnUnitTriggerData = locations.ConvertAll(place =>
                    new SpawnUnitTriggerData { location = place, enemyId = Number(words[1]), spawnCount = words[2][0] == 'x' ? Number(words[2][1..]) : 1 })),
                "tower" => at.Add<SpawnTowerTrigger>(one => one.spawnTowerTriggerData = locations.ConvertAll(place =>
                    new SpawnTowerTriggerData { location = place, spawnTowerId = Number(words[1]) })),
                "bed" => at.Add<TeleportBedInTrigger>(),
                "win" => at.Add<StageWinTrigger>(),
                _ => throw new FormatException($"The map {map.Name} has a zone '{letter}' that does '{does}'")
            };
            trigger.triggerBoundary = new(-0.5f, -0.5f, zone.Width - 0.5f, zone.Height - 0.5f);
            triggers.Add(trigger);
        }
        stage.Add<TriggerManager>().triggers = [.. triggers];

        TriggeredLocation Place(string sign)
        {
            if (places.TryGetValue(sign, out var known)) return known;
            var zone = ZoneOf(map, sign[0]);
            return places[sign] = new SceneObject($"place {sign}", stage) { Position = new(zone.Centre, 0) }.Add<TriggeredLocation>();
        }
    }

    /// Around all tiles with this sign.
    static Area ZoneOf(MapText map, char sign)
    {
        var zone = new Cells();
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
                if (map[x, y] == sign) zone = zone.Around(new(x, y, 1, 1));
        return new(zone.X, zone.Y, zone.Right, zone.Top);
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
