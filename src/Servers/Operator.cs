using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Servers;

/// What only whoever runs the servers may do, while they run or not. Players are named by the id that their screen shows, which "find" tells.
public sealed class Operator
{
    const string Kind = "operator", Privileged = "privileged";

    const string Help = """
        find NAME                      the ids of players by their name or sign-in, or by a part of the name
        recovery PLAYER                a code that gives a lost account back, once
        ban PLAYER | unban PLAYER
        mail PLAYER|all KIND REWARD    KIND: WELCOME, SORRY or BIRTHDAY; REWARD: an id of the REWARD table, or 0
        backup FILE                    a whole copy of all that players have, while they play on; put in place of server.db, it brings them back
        wallet ADDRESS HERO:RANK ...   puts heroes into an outside wallet, and gives the code that links it
        maintenance START END | off    times in UTC, such as 2030-01-31T06:00
        publish                        hands this build's tables, texts and forbidden words to players who have others
        events [DAYS]                  what players did in the last days, 7 unless you say otherwise
        secret TEXT | off              lets whoever knows it make accounts that play during a maintenance
        """;

    /// Players who get their mail in one go.
    const int Together = 50;

    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(20);

    readonly GameServer game;

    Operator(GameServer game) => this.game = game;

    /// The answer to a command and its words.
    public static string Run(ServerSettings settings, params string[] words)
    {
        if (words is ["publish"]) return new Publisher(settings).Publish();
        try
        {
            using var store = settings.Open();
            return new Operator(settings.GameServer(store, settings.Published(), null)).Run(words);
        }
        catch (SqliteException error) { return $"The players' records cannot be read: {error.Message}. If they are damaged, the next start of the house mends them."; }
    }

    /// Whether an account was made here. Makes no servers where there are none. Records that cannot be read may know everybody.
    public static bool Knows(ServerSettings settings, string accountId)
    {
        if (!Directory.Exists(settings.Folder)) return false;
        try
        {
            using var store = settings.Open();
            return new Accounts(store).Find(accountId) != null;
        }
        catch (Exception error) when (error is SqliteException or JsonException) { return true; }
    }

    string Run(string[] words)
    {
        var now = game.Clock.GetUtcNow();
        try
        {
            return words switch
            {
                ["backup", var file] => Copy(file),
                ["mail", "all", var kind, var reward] when Letter(kind, reward) is { } letter => MailAll(letter),
                _ => game.Store.Together(() => Do(words, now))
            };
        }
        catch (NoPlayer who) { return $"There is no player {who.Message}."; }
    }

    string Do(string[] words, DateTimeOffset now) => words switch
    {
        ["find", .. var name] when name.Length > 0 => List(string.Join(' ', name)),
        ["recovery", var player] => new RecoveryCodes(game.Store).Issue(Find(player).accountId, now),
        ["ban", var player] => Judge(player, Account.Standing.Banned),
        ["unban", var player] => Judge(player, Account.Standing.Good),
        ["mail", var player, var kind, var reward] when Letter(kind, reward) is { } letter => Mail(Find(player).accountId, letter),
        ["wallet", var address, .. var heroes] when heroes.All(one => one.Split(':') is [_, var rank] && int.TryParse(rank, out _)) => OpenWallet(address, heroes, now),
        ["events"] => new Reports(game.Store).Sum(7, now),
        ["events", var days] when int.TryParse(days, out int count) && count is > 0 and < 10_000 => new Reports(game.Store).Sum(count, now),
        ["maintenance", "off"] => WorkOn(),
        ["maintenance", var start, var end] when Time(start) is { } from && Time(end) is { } to && from < to => Rest(from, to),
        ["secret", var text] => SetSecret(text),
        _ => Help
    };

    /// None is set by default, and then nothing is.
    internal static bool IsSecret(Store store, string text) => store.Read<string>(Kind, Privileged) is { } hash
        && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(hash), Encoding.ASCII.GetBytes(Sessions.Hash(text)));

    /// The same names as on the players' screens, and those with which they sign in.
    string List(string name)
    {
        string? signedIn = LocalIdentity.SubjectOf(game.Store, name) is { } subject ? game.Accounts.OfIdentity(Account.GooglePlayGames, subject)?.id : null;
        var players = game.Store.Called<PlayerData>(name);
        if (signedIn != null && players.TrueForAll(one => one.accountId != signedIn) && game.Store.Read<PlayerData>(GameServer.PlayerKind, signedIn) is { } other) players.Add(other);
        var found = players.Select(Line).Order().ToList();
        return found.Count == 0 ? $"Nobody is called {name}." : string.Join('\n', found);
    }

    string Line(PlayerData player)
    {
        var last = DateTimeOffset.FromUnixTimeMilliseconds(game.Accounts.Find(player.accountId)?.lastLoginTime ?? 0);
        return string.Create(CultureInfo.InvariantCulture, $"{player.publicId}  {player.nickname}, last here {last:yyyy-MM-dd HH:mm} UTC");
    }

    string Judge(string player, Account.Standing standing)
    {
        var account = game.Accounts.Find(Find(player).accountId)!;
        account.standing = standing;
        game.Accounts.Save(account);
        return $"{player}: {standing}";
    }

    string Mail(string account, Func<EntityMail> letter)
    {
        game.Do(account, turn =>
        {
            turn.SendMail(letter());
            return new();
        });
        return "1 sent";
    }

    /// Some players at a time, with pauses for those who play.
    string MailAll(Func<EntityMail> letter)
    {
        int sent = 0;
        foreach (string[] some in game.Store.Ids(GameServer.PlayerKind).Chunk(Together))
        {
            if (sent > 0) Thread.Sleep(pause);
            try
            {
                game.Store.Together(() =>
                {
                    foreach (string account in some) Mail(account, letter);
                    return true;
                });
            }
            catch (Exception error) when (error is SqliteException or IOException) { return $"{sent} sent, the others not: {error.Message}"; }
            sent += some.Length;
        }
        return $"{sent} sent";
    }

    /// None when there is no such kind or no such reward.
    Func<EntityMail>? Letter(string kind, string reward) =>
        kind is "WELCOME" or "SORRY" or "BIRTHDAY" && int.TryParse(reward, out int id) && (id == 0 || game.Tables.Find<RewardJsonData>(row => row.id == id) != null) ? () => Turn.Letter(kind, id) : null;

    /// Only its owner reads it.
    string Copy(string file)
    {
        if (File.Exists(file)) return $"{file} is there already.";
        try
        {
            Secrets.Create(file);
            game.Store.CopyTo(file);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (File.Exists(file)) File.Delete(file);
            return $"There is no copy: {error.Message}";
        }
        return $"{file}: {new FileInfo(file).Length >> 10} kB";
    }

    /// The code with which a player claims it.
    string OpenWallet(string address, string[] heroes, DateTimeOffset now) => game.Wallets.Issue(address,
        heroes.Select(one => one.Split(':')).Select(one => new EntityWalletNft { hero = one[0], rank = int.Parse(one[1], CultureInfo.InvariantCulture) }), now);

    string Rest(long start, long end)
    {
        game.Maintenance.Plan = new() { id = start, type = EntityMaintenance.MaintenanceType.Periodic, template = "MAINTENANCE_NOTICE", startDate = start, endDate = end };
        return $"It is announced. To get past the notice, administrators click its left corner for 0, its right one for 1, and close it: {game.Maintenance.Plan.AdminCommand}";
    }

    string WorkOn()
    {
        game.Maintenance.Plan = null;
        return "No maintenance is planned.";
    }

    string SetSecret(string text)
    {
        if (text == "off") game.Store.Remove(Kind, Privileged);
        else game.Store.Write(Kind, Privileged, Sessions.Hash(text));
        return "Done.";
    }

    PlayerData Find(string publicId) => game.Store.Shown<PlayerData>(publicId) ?? throw new NoPlayer(publicId);

    static long? Time(string text) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? time.ToUnixTimeMilliseconds() : null;

    sealed class NoPlayer(string publicId) : Exception(publicId);
}
