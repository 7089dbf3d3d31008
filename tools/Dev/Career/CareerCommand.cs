/*
 * Plays campaigns in parallel, one for each seed, and prints what each night took. Run gives each
 * career its own Simulation and Patient; Live plays the nights in order and yields each measured
 * one, and the loop in Run may then call Try to fight the same night in other ways. Live is lazy,
 * so these trials happen between two nights, with the deck that the patient has by then. Try sets
 * the deck itself, but uses the character and lab that Live last gave the simulation. Results meet
 * in concurrent bags, whose order means nothing, so both tables sort by night.
 */
using System.Collections.Concurrent;
using System.CommandLine;
using Servers;

namespace Dev;

/// `./dev career`: whole campaigns of players who grow by what the real servers pay them.
static class CareerCommand
{
    /// A night that takes more tries is a wall: he goes on to the next one as if he had won it.
    const int Patience = 12;

    /// How often each way to play is tried on a night, where they are compared.
    const int Trials = 2;

    /// Way: how it was played. Sooner: than the first way with the same seed, where both won.
    sealed record Trial(int Night, string Way, bool Won, double Seconds);

    /// <summary>
    /// Seconds is the mean of all tries on that night. Habit is the one that won last, so after a
    /// lost night it names the winner of an earlier one, or is empty.
    /// </summary>
    sealed record Night(int Number, int Tries, bool Won, double Seconds, string Habit, int Cards, int Lab, int Patients, double Hours, int Sessions);

    public static Command Make()
    {
        var runs = new Option<int>("--runs") { Description = "how many careers, each with the next seed", DefaultValueFactory = static _ => 8 };
        var seed = new Option<int>("--seed") { Description = "of the first one", DefaultValueFactory = static _ => 1 };
        var compare = new Option<string?>("--compare") { Description = "what else wins each night: ways to play, with a tower more or less, in a bed further away, or night calls at a level: gold,few+1514,few-1514,>turrets,call-1:2,gold/call-1:2" };
        var only = new Option<int[]>("--nights") { Description = "the only ones on which that is compared; careers end with the last of them", AllowMultipleArgumentsPerToken = true };
        var from = new Option<int>("--from") { Description = "the first night that is measured: those before it are fought once, and count as won", DefaultValueFactory = static _ => 1 };
        var until = new Option<int>("--until") { Description = "the last one", DefaultValueFactory = static _ => int.MaxValue };
        var command = new Command("career", "plays the whole campaign with players who grow by what the servers pay") { runs, seed, from, until, compare, only };
        command.SetBuiltAction(line => Run(line.GetValue(seed), line.GetValue(runs), line.GetValue(from), line.GetValue(until), line.GetValue(compare)?.Split(',') ?? [], line.GetValue(only) ?? []));
        return command;
    }

    static int Run(int seed, int runs, int from, int until, string[] ways, int[] only)
    {
        var settings = OwnHouse.Settings("");
        var nights = new ConcurrentBag<Night>();
        var trials = new ConcurrentBag<Trial>();
        var errors = new ConcurrentBag<string>();
        // The upper end is exclusive: seed 1 with 8 runs plays the careers 1 to 8. The run also
        // seeds the patient's server and his choices.
        Parallel.For(seed, seed + runs, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, run =>
        {
            using var simulation = new Simulation();
            using var patient = new Patient(new Tables(settings.Books, settings.Constants), run);
            foreach (var night in Live(simulation, patient, new Random(run), from, until))
            {
                nights.Add(night);
                // Without a list of nights, each measured one is compared; with a list, only those
                // on it.
                if (ways.Length == 0 || only.Length > 0 && !only.Contains(night.Number)) continue;
                // The plain "turrets" comes first as the measure for the others. Each way gets the
                // same seeds, 300 and 301 in run 3, so that the way makes the difference and not
                // the draw. Trials has to stay at 100 or less, or careers would share seeds.
                foreach (string way in ways.Prepend("turrets"))
                    for (int i = 0; i < Trials; i++) trials.Add(Try(simulation, patient, night.Number, way, run * 100 + i));
                if (only.Length > 0 && night.Number == only.Max()) break;
            }
            // Only the first line is kept, so that equal errors with different details below fall
            // into one group when they are counted.
            foreach (string error in simulation.Errors) errors.Add(error.Split('\n')[0]);
        });
        Print(nights, runs);
        if (!trials.IsEmpty) Print(trials, ways);
        foreach (var group in errors.GroupBy(static error => error)) Console.Error.WriteLine($"{group.Count()} x {group.Key}");
        return errors.IsEmpty ? 0 : 1;
    }

    static IEnumerable<Night> Live(Simulation simulation, Patient patient, Random chance, int from, int until)
    {
        string favourite = "";
        // Starts at night 1 even if a later one is the first to be measured, because the patient
        // needs the rewards of the nights before it.
        for (int number = 1; number <= Math.Min(until, simulation.LastNight); number++)
        {
            // What he tried on this night, and how long it held.
            var tried = new Dictionary<string, double>();
            double seconds = 0;
            bool won = false;
            int tries = 0;
            while (!won && tries < Patience)
            {
                tries++;
                // Asked again for each try, since Play spends rewards after a defeat, too, and the
                // deck may have changed.
                var habits = Habit.Of([.. patient.Deck.Select(static card => card.Id)]);
                var habit = Choose(habits, tried, favourite, chance);
                (simulation.Deck, simulation.Patient) = (simulation.Cards(patient.Deck), patient.Character);
                simulation.Lab = (patient.Lab(1), patient.Lab(2), patient.Lab(3));
                // Play draws the seed from the server, hands it to this function and reports the
                // outcome that comes back.
                won = patient.Play(number, drawn =>
                {
                    // A ward in which he lost has lost his trust, too.
                    var outcome = simulation.Fight(number, drawn, habit.Name, plan: new Habitual(habit, tries == 1 ? 0 : chance.Next(3)));
                    seconds += outcome.Seconds;
                    tried[habit.Name] = Math.Max(tried.GetValueOrDefault(habit.Name), outcome.Seconds);
                    // Before the first measured night a defeat is reported as a victory, so the
                    // server is told of a win and the loop ends after one try.
                    return number < from ? outcome with { Victory = true } : outcome;
                });
                if (won) favourite = habit.Name;
            }
            if (number < from) continue;
            yield return new(number, tries, won, seconds / tries, favourite, patient.Cards, patient.LabLevels, patient.Patients, patient.Played.TotalHours, patient.Sessions);
            // Runs only when the next night is asked for, after any trials on this one. It raises
            // the highest night reached, as the player goes on without a win.
            if (!won) patient.Skip(number);
        }
    }

    /// What won the last night; after a defeat something that he did not try yet, and at last what held longest.
    static Habit Choose(Habit[] habits, Dictionary<string, double> tried, string favourite, Random chance)
    {
        // On the first try nothing is in the dictionary yet. The first habit stands in when there
        // is no favourite, or when none of the habits has its name.
        if (tried.Count == 0) return Array.Find(habits, habit => habit.Name == favourite) ?? habits[0];
        var left = habits.Where(habit => !tried.ContainsKey(habit.Name)).ToArray();
        // Two times in three an untried habit is drawn; otherwise the one that held longest so far
        // is repeated, even while others are left. Untried ones count as 0 seconds there.
        if (left.Length > 0 && chance.Next(3) > 0) return left[chance.Next(left.Length)];
        return habits.MaxBy(habit => tried.GetValueOrDefault(habit.Name))!;
    }

    /// Another way to play, with what he has by then: "gold", "gold+1513" with a tower more, "gold-1513" with its card, but without the tower;
    /// ">" for each nearer bed that is left to others; "call-1:2" for the second level of a night call, "gold/call-1:2" for that played in
    /// such a way.
    static Trial Try(Simulation simulation, Patient patient, int night, string way, int seed)
    {
        // In "gold/call-1:2" the match is at 5: way[10] is the call 1, the last character the
        // level 2, and the first four characters name the habit. Both numbers must be single
        // digits. A plain "call-1:2" matches at 0 and takes the first habit, "turrets".
        if (way.IndexOf("call-", StringComparison.Ordinal) is >= 0 and var at)
        {
            (simulation.Deck, simulation.Level) = (simulation.Cards(patient.Deck), way[^1] - '0');
            var habits = All(patient.Deck);
            var call = simulation.Fight(way[at + 5] - '0', seed, way, isCall: true, plan: new Habitual(at == 0 ? habits[0] : Named(habits, way[..(at - 1)])));
            return new(night, way, call.Victory, call.Seconds);
        }
        string[] words = way.TrimStart('>').Split('+', '-');
        var deck = patient.Deck.ToList();
        int tower = words.Length > 1 ? int.Parse(words[1]) : 0;
        // A tower that needs a card the deck lacks gets it in the last slot, at the highest level
        // in the deck. This is done for "-" as well as "+", so that both play with the same cards
        // and differ only in the tower.
        if (tower > 0 && simulation.CardOf(tower) is > 0 and var card && !deck.Exists(one => one.Id == card)) deck[^1] = (card, deck.Max(static one => one.Level));
        simulation.Deck = simulation.Cards(deck);
        var habit = Named(All(deck), words[0]);
        if (tower > 0) habit = habit.Change(tower, way.Contains('+'));
        // The number of leading ">" becomes the number of beds left to others: ">>turrets" gives
        // 2. The trial keeps the whole text as its way, by which the table finds it again.
        var outcome = simulation.Fight(night, seed, way, plan: new Habitual(habit, way.Length - way.TrimStart('>').Length));
        return new(night, way, outcome.Victory, outcome.Seconds);
    }

    static Habit[] All(IEnumerable<(int Id, int Level)> deck)
    {
        int[] cards = [.. deck.Select(static one => one.Id)];
        return [.. Habit.Of(cards), .. Habit.Proofs(cards)];
    }

    /// <summary>
    /// Ways are checked here, when a night is compared, and not when the options are read.
    /// </summary>
    static Habit Named(Habit[] habits, string name) =>
        Array.Find(habits, one => one.Name == name) ?? throw new ArgumentException($"Nobody plays like '{name}': {string.Join(", ", habits.Select(static one => one.Name))}.");

    static void Print(IReadOnlyCollection<Trial> trials, string[] ways)
    {
        Console.WriteLine($"\nWon in %, and the seconds that it took\n{"night",-6}{string.Concat(ways.Prepend("turrets").Select(static way => $"{way,13}"))}");
        foreach (var night in trials.GroupBy(static one => one.Night).OrderBy(static group => group.Key))
            Console.WriteLine($"{night.Key,-6}" + string.Concat(ways.Prepend("turrets").Select(way =>
            {
                var all = night.Where(one => one.Way == way).ToArray();
                var won = all.Where(static one => one.Won).ToArray();
                // The share counts all trials, the time only those won: 12 wins of 16 give 75.
                // Without a win there is a dash, because Average throws on an empty array.
                return $"{100.0 * won.Length / all.Length,8:0}{(won.Length == 0 ? "-" : $"{won.Average(static one => one.Seconds):0}"),5}";
            })));
    }

    static void Print(IReadOnlyCollection<Night> nights, int runs)
    {
        Console.WriteLine($"{"night",-6}{"won",5}{"tries",7}{"most",6}{"seconds",9}{"cards",7}{"lab",5}{"patients",10}{"hours",7}{"visits",8}  won by");
        foreach (var group in nights.GroupBy(static night => night.Number).OrderBy(static group => group.Key))
            Console.WriteLine($"{group.Key,-6}{group.Count(static one => one.Won),3}/{runs}{group.Average(static one => one.Tries),6:0.0}{group.Max(static one => one.Tries),6}{group.Average(static one => one.Seconds),9:0}" +
                $"{group.Average(static one => one.Cards),7:0}{group.Average(static one => one.Lab),5:0}{group.Average(static one => one.Patients),10:0.0}{group.Average(static one => one.Hours),7:0.0}{group.Average(static one => one.Sessions),8:0.0}  " +
                string.Join(' ', group.Where(static one => one.Won).GroupBy(static one => one.Habit).OrderByDescending(static habit => habit.Count()).Select(static habit => $"{habit.Key} {habit.Count()}")));
    }
}
