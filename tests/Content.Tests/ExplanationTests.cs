using System.Runtime.CompilerServices;
using Morvale.Utils;
using TQ.DataAsset.RawData;

namespace Content.Tests;

/// What the game's own tables say, in its own words.
public sealed class ExplanationTests : IDisposable
{
    static readonly string content = Path.Combine(Root(), "content");

    readonly App app = new();

    public ExplanationTests()
    {
        Fill<BuffDataManager, BuffJsonData>(BuffDataManager.Instance, "BUFF");
        Fill<BuffServerDataManager, BuffServerJsonData>(BuffServerDataManager.Instance, "BUFF_SERVER");
        Fill<ActiveSkillDataManager, ActiveSkillJsonData>(ActiveSkillDataManager.Instance, "ACTIVE_SKILL");
        Fill<SpecialSkillDataManager, SpecialSkillJsonData>(SpecialSkillDataManager.Instance, "SPECIAL_SKILL");
        Fill<SkillCardLevelDataManager, SkillCardLevelJsonData>(SkillCardLevelDataManager.Instance, "SKILL_CARD_LEVEL");
        Fill<BuffBoxItemDataManager, BuffBoxItemJsonData>(BuffBoxItemDataManager.Instance, "BUFF_BOX_ITEM");
        Fill<EmblemDataManager, EmblemJsonData>(EmblemDataManager.Instance, "EMBLEM");
        Fill<OrbDataManager, OrbJsonData>(OrbDataManager.Instance, "ORB");
        Fill<TowerDataManager, TowerJsonData>(TowerDataManager.Instance, "TOWER");
    }

    public void Dispose() => app.Dispose();

    /// What stays in braces names a number that no table has.
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ExplanationsFindAllTheirNumbers(int language)
    {
        var words = TQRootV2.Instance.Object.Add<Words>();
        words.Language = language;
        (TQRootV2.Instance.languageManager = words).Load(TQLanguageType.EN, null);
        string[] explanations =
        [
            .. SkillCardLevelDataManager.Instance.GetAllObjects().Values.SelectMany(card => card.Values).SelectMany(card => card.GetExplain(SkillCardLevelData.ExplainStyle.DEFAULT)),
            .. BuffBoxItemDataManager.Instance.GetAllObjects().Select(item => item.GetBuffExplain()), .. OrbDataManager.Instance.GetAllObjects().Select(orb => orb.GetDescription()),
            .. EmblemDataManager.Instance.GetAllObjects().Select(emblem => emblem.GetBuffDescription())
        ];
        Assert.True(explanations.Length > 300);
        Assert.All(explanations, text => Assert.DoesNotContain('{', text));
        Assert.All(explanations, text => Assert.DoesNotContain('_', text));
    }

    static void Fill<T, J>(CoreDataManager<T, J> table, string book) where T : CoreDataManager<T, J>, new()
    {
        var report = new Report();
        var rows = new DataTable(new(Path.Combine(content, "tables", book + ".tsv"), report), RowKind.All[book], report).Entries.Select(entry => (J)entry.Record);
        MVCoroutineUtil.WaitCoroutine(table.Initialization([.. rows]));
    }

    static string Root([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "../.."));

    sealed class Words : TQLanguageManager
    {
        readonly Dictionary<string, string[]> texts = Directory.GetFiles(Path.Combine(content, "texts"), "*.tsv").SelectMany(file => new Table(file, new()).Rows)
            .ToDictionary(row => row.Cells[0], row => row.Cells);

        public int Language;

        protected override Steps LoadLangPackProcess(TQLanguageType language)
        {
            yield break;
        }

        protected override string GetMessageTemplate(string messageID) => texts.TryGetValue(messageID, out string[]? cells) ? cells[Language] : messageID;
    }
}
