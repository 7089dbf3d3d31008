namespace Servers;

/// What a path of the game server does.
public delegate ResponseGame Operation(Turn turn);

/// Decides all that players get, pay and reach.
public sealed partial class GameServer(Tables tables)
{
    readonly Dictionary<string, Operation> operations = [];

    public Tables Tables => tables;
    public Rules Rules { get; } = new(tables);

    void Add(string path, Operation operation) => operations.Add(path, operation);
}
