namespace Servers;

/// What the server decides and no table of the game holds: the files of content/rules, read like the tables.
public sealed class Rules(Tables tables)
{
    /// A season's return is news again: it gets an id of its own.
    const long OccurrencesOfAnnouncement = 1000;

    const int English = 2;

    public IReadOnlyList<ProductLimit> Products => tables.All<ProductLimit>();
    public IReadOnlyList<GameEvent> Events => tables.All<GameEvent>();
    public IReadOnlyList<Mailing> Mailings => tables.All<Mailing>();

    /// What it costs to have other offers today: for the first time, the second, and so on.
    public IReadOnlyList<int> NewOfferCosts { get; } =
        tables.Constants.FirstOrDefault(one => one.Key == "DAILY_ROTATION_SHOP_RESET_COST_IDS") is { Value: not "" } ids ? Raw.Ints(ids.Value) : [];

    /// None: nobody can buy it.
    public ProductLimit? Product(int id) => tables.Find<ProductLimit>(one => one.productId == id);

    /// What a box of the battle holds at that second.
    public SupplyContent Supply(int supplyBoxId, int second, Random random)
    {
        var all = tables.All<SupplyContent>().Where(one => one.supplyBoxId == supplyBoxId).ToList();
        if (all.Count == 0) throw new Refused(Refused.Invalid);
        int until = all.Select(one => one.untilSec).Where(end => end >= second).DefaultIfEmpty(all.Max(one => one.untilSec)).Min();
        all.RemoveAll(one => one.untilSec != until);
        int drawn = random.Next(all.Sum(one => one.weight));
        return all.First(one => (drawn -= one.weight) < 0);
    }

    /// The kind is the path of its calls without "/flag" and "/cost". None: there is no advertisement for it.
    public AdUse? Ad(string kind) => tables.Find<AdUse>(one => one.kind == kind);

    /// Those of now and those to come, as the notice board shows them.
    public List<EntityAnnouncement> Announcements(long time, int language) =>
    [
        .. from one in tables.All<Announcement>()
           let span = one.At(time)
           where span != null
           select new EntityAnnouncement
           {
               id = one.id * OccurrencesOfAnnouncement + span.Value.Number, startDate = span.Value.Start, endDate = span.Value.End, hasLink = one.link != "",
               baseContent = new() { title = Text(one.locTitle, language), content = Text(one.locContent, language), urlLink = one.link }
           }
    ];

    /// In English where the server does not speak the language.
    public string Text(string key, int language) => (Find(key, language) ?? Find(key, English))?.text ?? key;

    ServerText? Find(string key, int language) => tables.Find<ServerText>(one => one.key == key && one.language == language);
}
