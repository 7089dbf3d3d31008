using System.Globalization;
using Engine;
using Shared;
using TQ.ServerApis.Responses.Entities;

namespace Content;

/// The game's tuning values, as the server sends them. Every value that the game reads must be there and readable.
public sealed class ConstantRecipe : Recipe
{
    /// At 0 these make a battle fail without a word: towers fire once, states do no harm, nobody arrives.
    static readonly string[] positive =
    [
        "BATTLE_FRAMERATE", "BATTLE_MAX_ATK_SPEED", "BATTLE_PREPARATION_TIME", "BIND_ADDITIONAL_DMG", "CHALLENGE_PREPARATION_TIME",
        "MULTIPLAY_ENEMY_ON_FIELD_MAX_COUNT", "MULTIPLAY_PARTICIPATE_MAX_USER_COUNT", "STAMINA_CHARGE_MAX_AMT", "STAMINA_CHARGE_PER_MIN", "STICKY_ADDITIONAL_DMG"
    ];

    public override string Name => "constants";

    public override IEnumerable<string> Inputs(string content) => File.Exists(PathOf(content)) ? [PathOf(content), typeof(ConstantKeys).Assembly.Location] : [];

    public override void Build(string content, string results, Report report)
    {
        string file = PathOf(content);
        if (!File.Exists(file)) return;
        var all = Read(file, report);
        File.WriteAllText(Path.Combine(results, "constants.json"), Json.Write(all));
    }

    static List<EntityGameConstant> Read(string file, Report report)
    {
        var table = new Table(file, report);
        var all = new List<EntityGameConstant>();
        foreach (var (line, cells) in table.Rows)
        {
            var (key, value) = (cells[0], cells[1]);
            if (all.Exists(one => one.Key == key)) report.Add(file, line, $"'{key}' is there already");
            if (!ConstantKeys.All.TryGetValue(key, out var kind)) report.Add(file, line, $"the game reads no '{key}'");
            else if (!Fits(value, kind)) report.Add(file, line, $"{key}: '{value}' is no {kind}");
            else if (positive.Contains(key) && !(double.Parse(value, CultureInfo.InvariantCulture) > 0)) report.Add(file, line, $"{key} must be more than 0");
            all.Add(new() { Key = key, Value = value });
        }
        foreach (string key in ConstantKeys.All.Keys.Where(key => !all.Exists(one => one.Key == key))) report.Add(file, 1, $"'{key}' is missing");
        return all;
    }

    static bool Fits(string value, ConstantKeys.Kind kind) => kind switch
    {
        ConstantKeys.Kind.Int => int.TryParse(value, CultureInfo.InvariantCulture, out _),
        ConstantKeys.Kind.Long => long.TryParse(value, CultureInfo.InvariantCulture, out _),
        ConstantKeys.Kind.Float => float.TryParse(value, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number),
        ConstantKeys.Kind.Bool => bool.TryParse(value, out _),
        ConstantKeys.Kind.Ints => value.Split('|').All(one => int.TryParse(one, CultureInfo.InvariantCulture, out _)),
        _ => true
    };

    static string PathOf(string content) => Path.Combine(content, "constants.tsv");
}
