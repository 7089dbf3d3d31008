using System.Net;

namespace Morvale;

/// What was written behind the program's name. Throws a FormatException for what it does not know.
sealed class Options
{
    const int MostPorts = 65535;

    readonly Dictionary<string, string> given = [];

    public Options(ReadOnlySpan<string> args, params string[] known)
    {
        for (int i = 0; i < args.Length; i++)
            if (!args[i].StartsWith('-')) Words.Add(args[i]);
            else if (!known.Contains(args[i])) throw new FormatException($"There is no option {args[i]}, only {string.Join(", ", known)}. Each takes a value.");
            else if (i + 1 == args.Length || args[i + 1].StartsWith("--")) throw new FormatException($"The value of {args[i]} is missing.");
            else given[args[i]] = args[++i];
    }

    /// What is neither an option nor its value.
    public List<string> Words { get; } = [];

    public string? this[string name] => given.GetValueOrDefault(name);

    /// None where it isn't given.
    public IPAddress? Address(string name) => this[name] is not { } text ? null : IPAddress.TryParse(text, out var address) ? address
        : throw new FormatException($"{name} takes an address of this machine, such as 192.168.0.5, or 0.0.0.0 for all of them. '{text}' is not one.");

    /// 0 where it isn't given.
    public int Port(string name) => this[name] is not { } text ? 0 : int.TryParse(text, out int port) && port is > 0 and <= MostPorts ? port
        : throw new FormatException($"{name} takes a number from 1 to {MostPorts}. '{text}' is not one.");
}
