namespace Content.Tests;

public sealed class MapTests
{
    /// Two wards above a corridor with a spawn; the second one lies behind water.
    const string Sound = """
        name  Test Ward
        style 200
        p     3002 plant

        #########
        ##B###B##
        #...#..x#
        #...#...#
        ##D##hD##
        #M,p,~,S#
        #0,aa,,1#
        #########

        route 1 0 1
        a  monsters 2001 x2 at 1
        """;

    [Fact]
    public void ASoundMapCanBeRead()
    {
        Assert.Empty(Check(Sound));
        var map = MapText.Read(Sound, (_, _) => { });
        Assert.Equal(("Test Ward", 200, 9, 8), (map.Name, map.Style, map.Width, map.Height));
        Assert.Equal(('0', 'S', 'B', '#'), (map[1, 1], map[7, 2], map[2, 6], map[99, 3]));
        Assert.Equal(("3002 plant", "monsters 2001 x2 at 1"), (map.Objects['p'], map.Triggers['a']));
        Assert.Equal([1, 0, 1], Assert.Single(map.Routes));
    }

    [Theory]
    [InlineData("##D##hD##", "##.##hD##", "10: column 3: ward and corridor meet without a door")]
    [InlineData("##D##hD##", "#####hD##", "6: column 3: no way leads to this bed")]
    [InlineData("#M,p,~,S#", "#M,p~~~S#", "6: column 7: no way leads to this bed")]
    [InlineData("#...#...#", "#...#...", "8: 8 tiles wide, others 9")]
    [InlineData("#...#...#", "#.?.#...#", "8: unknown sign '?' in column 3")]
    [InlineData("#...#...#", "#...#....", "8: column 9: the map is open at its edge")]
    [InlineData("#...#...#", "#..D#...#", "8: column 4: the door needs a wall on its left and right")]
    [InlineData("#...#...#", "#..B#...#", "8: column 4: the bed needs a wall above it")]
    [InlineData("3002 plant", "orb", "5: column 1: 'p' stands for 'orb', not for a tower's id, 'orb ID' or 'orbs ID'")]
    [InlineData("route 1 0 1", "route 1 0 7", "14: there is no such place in the grid: 7")]
    [InlineData("route 1 0 1", "turn 300 at dusk", "14: a turn needs a style and a second: turn 300 at 165")]
    [InlineData("at 1", "at 5", "15: there is no such place in the grid: 5")]
    [InlineData("name  Test Ward", "p 3001 cabinet", "1: the head needs a name, 3: 'p' is there twice")]
    [InlineData("style 200", "stile 200", "2: 'stile' is neither name, style, lamps nor a free letter")]
    public void FaultsHaveTheirLine(string from, string to, string faults)
    {
        Assert.Contains(from, Sound);
        Assert.Equal(faults, string.Join(", ", Check(Sound.Replace(from, to))));
    }

    /// A night for four that keeps every rule, but barely.
    const string Night = """
        name  Test Night
        style 100

        ########################
        ########################
        ########################
        #B....#B....#B....#B...#
        #.....#.....#.....#....#
        #.....#.....#.....#....#
        #.....#.....#.....#....#
        ##D#####D#####D####D####
        #,,,,,,,,,,,,,,,,,,,,,,#
        #,,M,A,A,A,,,,,,,,,,,,,#
        #,,#######hhhh#######,,#
        #,,,,,,,,,,,,,,,,,,,,,,#
        ###########,,###########
        ###########,,###########
        ###########,,###########
        ###########,,###########
        ###########,,###########
        ###########,,###########
        ###########,,###########
        ###########,,###########
        ###########,,###########
        ###########S,###########
        ########################
        ########################
        """;

    [Theory]
    [InlineData("#B....#B", "#B....#B", "")]
    [InlineData("#,,M,A,A", "#A,M,A,A", "4: column 1: 5 players have 4 beds")]
    [InlineData("###S,###", "###,,###", "4: column 1: there is no spawn")]
    [InlineData("##hhhh##", "##hh#h##", "4: column 1: 3 hidden places at corridors, not 4")]
    [InlineData("#B...#\n#.....#.....#.....#....#", "#B...#\n#.....#.....#.....#xxx.#", "7: column 20: 12 free tiles in the ward, not 14")]
    [InlineData("##D#####D#####D####D####\n#,,,", "##D##D##D#####D####D####\n#,,#", "11: column 6: the way through the ward is shorter than the one around it")]
    public void ANightIsFair(string from, string to, string faults)
    {
        Assert.Contains(from, Night);
        Assert.Equal(faults, string.Join(", ", Check(Night.Replace(from, to))));
    }

    static List<string> Check(string map)
    {
        var faults = new List<(int Line, string What)>();
        MapRecipe.Check(map, (line, what) => faults.Add((line, what)));
        return faults.Order().Select(fault => $"{fault.Line}: {fault.What}").ToList();
    }
}
