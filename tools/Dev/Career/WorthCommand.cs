using System.Collections.Concurrent;
using System.CommandLine;

namespace Dev;

/// `./dev worth`: what each card brings. A night is made as hard for somebody without cards as it takes to lose it half the time; then he
/// plays it again with one card, with the same seeds.
static class WorthCommand
{
    /// Nights in search of what somebody needs to win every second one, and how far he goes from one to the next.
    const int Search = 32;
    const float Stride = 0.06f;

    /// What cards improve, and somebody must have. The others bring it, if it is a tower.
    static readonly Dictionary<int, int> needs = new() { [6] = 1509, [14] = Habit.Hinges, [15] = Habit.Bell }, brings = new() { [11] = 101, [12] = 1518, [17] = 1517, [19] = 1910, [24] = 100 };

    /// For whoever spends many pills.
    static readonly int[] forFew = [19, 23];

    /// Won: without a card, and with each.
    sealed record Cell(string Night, string Way, float Lab, double Won, Dictionary<int, double> Cards);

    public static Command Make()
    {
        var cards = new Argument<int[]>("CARDS") { Description = "their numbers; else all", Arity = ArgumentArity.ZeroOrMore };
        var nights = new Option<string[]>("--nights") { Description = "12, or call-1 for a night call", AllowMultipleArgumentsPerToken = true, DefaultValueFactory = static _ => ["3", "12", "17", "21", "call-1"] };
        var level = new Option<int>("--level") { Description = "of the cards", DefaultValueFactory = static _ => 3 };
        var runs = new Option<int>("--runs") { Description = "how often each is played", DefaultValueFactory = static _ => 24 };
        var command = new Command("worth", "what each card brings on nights that are lost half the time without it") { cards, nights, level, runs };
        command.SetBuiltAction(line => Run(line.GetValue(cards)!, line.GetValue(nights)!, line.GetValue(level), line.GetValue(runs)));
        return command;
    }

    static int Run(int[] cards, string[] nights, int level, int runs)
    {
        if (cards.Length == 0) cards = [.. Enumerable.Range(1, 24)];
        var jobs = new ConcurrentQueue<(string Night, int[] Cards)>(from night in nights from alike in cards.GroupBy(WayOf) select (night, alike.ToArray()));
        var cells = new ConcurrentBag<Cell>();
        var errors = new ConcurrentBag<string>();
        var workers = Enumerable.Range(0, Math.Min(Environment.ProcessorCount, jobs.Count)).Select(_ => new Thread(() =>
        {
            using var simulation = new Simulation();
            while (jobs.TryDequeue(out var job)) cells.Add(Measure(simulation, job.Night, job.Cards, level, runs));
            foreach (string error in simulation.Errors) errors.Add(error.Split('\n')[0]);
        })).ToList();
        workers.ForEach(worker => worker.Start());
        workers.ForEach(worker => worker.Join());

        Console.WriteLine($"Points of nights won more with a card of level {level} than without, and how often without\n{"card",-13}{string.Concat(nights.Select(static night => $"{night,12}"))}{"best",7}");
        foreach (int card in cards)
        {
            var row = nights.Select(night => cells.First(cell => cell.Night == night && cell.Cards.ContainsKey(card))).ToArray();
            Console.WriteLine($"{card,-13}{string.Concat(row.Select(cell => $"{100 * (cell.Cards[card] - cell.Won),6:+0;-0;0} ({100 * cell.Won,2:0})"))}{100 * row.Max(cell => cell.Cards[card] - cell.Won),7:+0;-0;0}");
        }
        Console.WriteLine("How much stronger his turrets had to be for that, in %");
        foreach (var way in cells.GroupBy(static cell => cell.Way))
            Console.WriteLine($"{way.Key,-13}{string.Concat(nights.Select(night => $"{100 * way.First(cell => cell.Night == night).Lab,7:+0;-0;0}     "))}");
        foreach (var group in errors.GroupBy(static error => error)) Console.Error.WriteLine($"{group.Count()} x {group.Key}");
        return errors.IsEmpty ? 0 : 1;
    }

    static Cell Measure(Simulation simulation, string night, int[] cards, int level, int runs)
    {
        // Better turrets after a defeat, worse ones after a victory. The first steps are larger.
        float lab = 0, sum = 0;
        for (int i = 0; i < Search; i++)
        {
            lab = Math.Max(-0.9f, lab + (Won(0, lab, 1001 + i, 1) > 0 ? -1 : 1) * (i < Search / 4 ? 3 : 1) * Stride);
            if (i >= Search / 2) sum += lab;
        }
        lab = sum / (Search / 2);
        return new(night, WayOf(cards[0]), lab, Won(0, lab, 1, runs), cards.ToDictionary(static card => card, card => Won(card, lab, 1, runs)));

        double Won(int card, float attack, int seed, int times)
        {
            simulation.Deck = card == 0 ? [] : simulation.Cards([(card, level)]);
            simulation.Lab = (0, attack, 0);
            bool isCall = night.StartsWith("call-", StringComparison.Ordinal);
            int stage = int.Parse(isCall ? night[5..] : night);
            var habit = Array.Find(Habit.Of(card == 0 ? [] : [card]), habit => WayOf(cards[0]).StartsWith(habit.Name, StringComparison.Ordinal))!;
            foreach (int tower in new[] { needs.GetValueOrDefault(cards[0]), brings.GetValueOrDefault(card) })
                if (tower > 0) habit = habit.Change(tower, true);
            return Enumerable.Range(seed, times).Count(run => simulation.Fight(stage, run, "", isCall: isCall, plan: new Habitual(habit)).Victory) / (double)times;
        }
    }

    /// How he plays who would take that card.
    static string WayOf(int card) => (forFew.Contains(card) ? "few" : "turrets") + (needs.TryGetValue(card, out int tower) ? $"+{tower}" : "");
}
