using System.Globalization;

namespace Servers;

/// A player as the game server knows him. Nobody brings into a room what isn't his.
public sealed class RelayGuest
{
    public required string AccountId { get; init; }

    /// By which rooms tell players apart, and what the others read.
    public required string PublicId { get; init; }
    public required string Name { get; init; }

    /// Their levels, by id.
    public required IReadOnlyDictionary<int, int> Characters { get; init; }
    public required IReadOnlyDictionary<int, int> Cards { get; init; }

    /// Whom he plays, and how many cards his deck holds.
    public required int Character { get; init; }
    public required int Slots { get; init; }

    public required IReadOnlySet<int> Emblems { get; init; }

    /// What the lab taught him, by the names that rooms have for it.
    public required IReadOnlyDictionary<string, float> Learnt { get; init; }

    /// The last one that the game server made for him: the only one that he may open.
    public Room? Room { get; init; }

    /// What he says of himself, as far as it is true. What it leaves out is as the game server has it.
    public Dictionary<string, object?> Bring(IReadOnlyDictionary<string, object?> said)
    {
        int character = said.GetValueOrDefault(MemberProperty.Character) is int id && Characters.ContainsKey(id) ? id : Character;
        var (cards, levels) = Deck(said.GetValueOrDefault(MemberProperty.Cards) as string ?? "", said.GetValueOrDefault(MemberProperty.CardLevels) as string ?? "");
        var all = new Dictionary<string, object?>
        {
            [MemberProperty.PublicId] = PublicId, [MemberProperty.Character] = character, [MemberProperty.Level] = Level(Characters.GetValueOrDefault(character, 1), said.GetValueOrDefault(MemberProperty.Level)),
            [MemberProperty.Kills] = 0, [MemberProperty.Badge] = said.GetValueOrDefault(MemberProperty.Badge) is int emblem && Emblems.Contains(emblem) ? emblem : -1,
            [MemberProperty.Cards] = cards, [MemberProperty.CardLevels] = levels
        };
        foreach (var (stat, value) in Learnt) all[stat] = said.GetValueOrDefault(stat) is float less && less >= 0 && less <= value ? less : value;
        return all;
    }

    /// Each card once, and no more than fit.
    (string Cards, string Levels) Deck(string ids, string levels)
    {
        var deck = new Dictionary<int, int>();
        foreach (var (id, level) in ids.Split('|').Zip(levels.Split('|')))
            if (deck.Count < Slots && Number(id) is { } card && Cards.TryGetValue(card, out int own)) deck.TryAdd(card, Level(own, Number(level)));
        return (string.Join('|', deck.Keys), string.Join('|', deck.Values));
    }

    static int Level(int own, object? said) => said is int level && level >= 1 && level < own ? level : own;

    static int? Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;
}
