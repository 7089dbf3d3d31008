using System.Text;
using Morvale.IO;
using Morvale.Net;
using static Morvale.IO.MVFileManager.PathType;

namespace Game.Tests;

public class StorageTests
{
    readonly List<string> log = [];

    /// Long ones come in several pieces.
    IEnumerable<string> Errors => log.Where(line => line.StartsWith("Error") && !line.Contains("[chunk 2"));

    public sealed class PlayerNotes() : MVLocalDataManagerDataSet<PlayerNotes>("PlayerNotes", 4)
    {
        public static readonly PerApp<string?> Player = new();

        public string note = "";
        [NotSaved] public int writes;

        protected override string? playerId => Player.Value;
        protected override void Write(PlayerNotes from) => (note, writes) = (from.note, writes + 1);
        protected override void Clear() => note = "";
    }

    [Theory]
    [InlineData("", "$$$$$$$$$$$$$$$$")]
    [InlineData("abcde", "$$$$$$$$$$$abcde")]
    [InlineData("0123456789abcdef", "0123456789abcdef")]
    [InlineData("0123456789abcdefghij", "0123456789abcdef")]
    [InlineData("침대", "$$$$$$$$$$$$$$??")]
    public void KeysComeFromSeedTexts(string seed, string key) =>
        Assert.Equal(key, Encoding.ASCII.GetString(MVLocalDataManagerDataSetEncryptor.CreateAESKey(seed, 16)));

    /// The file was made with openssl, its names with FNV-1a by hand.
    [Fact]
    public void AnAccountFileOfAnEarlierReleaseIsRead()
    {
        using var scratch = new Scratch();
        scratch.Write("data/1609219503/-952819759/193386898.ldata", Convert.FromHexString(
            "000102030405060708090a0b0c0d0e0f7ceae6fb3fd79135fef55e0c7c5ee2233d44e8d4ed6f8b6efb4f5f9b2dfc0e74"));
        using var app = scratch.Start(log);
        var store = new MVLocalDataStorage("abcde", "TQAccountInfo");
        Assert.Equal((true, false), (store.ExistsFile("instance", PERSISTENT), store.ExistsFile("instance", CACHE)));
        Assert.Equal("""{"accountId":"x"}""", store.LoadFromPersistentStorage("instance"));
        store.SaveToPersistentStorage("instance", "new");
        Assert.Equal("new", store.LoadFromPersistentStorage("instance"));
        store.DeleteToPersistentStorage("instance");
        Assert.False(store.ExistsFile("instance", PERSISTENT));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ADamagedFileIsMissingAndKeptAside()
    {
        using var scratch = new Scratch();
        using var app = scratch.Start(log);
        var store = new MVLocalDataStorage("abcde", "store");
        store.SaveToStorage("file", "confidential");
        string file = Directory.GetFiles(scratch["data/cache"], "*.ldata", SearchOption.AllDirectories).Single();
        byte[] cut = File.ReadAllBytes(file)[..20];
        File.WriteAllBytes(file, cut);
        Assert.Null(store.LoadFromStorage("file"));
        Assert.Contains(Errors, line => line.Contains("LoadFromStorage : ") && line.Contains("StackTrace : "));
        store.SaveToStorage("file", "next");
        Assert.Equal(cut, File.ReadAllBytes(file + ".damaged"));
        Assert.Equal("next", store.LoadFromStorage("file"));

        Assert.Null(store.LoadFromStorage("none"));
        store.ClearStorage();
        Assert.Empty(Directory.GetFiles(scratch["data/cache"], "*", SearchOption.AllDirectories));
        Assert.DoesNotContain(log, line => line.Contains("confidential") || line.Contains("abcde"));
    }

    [Fact]
    public void AFailedWriteIsReportedAndTheOldFileStays()
    {
        using var scratch = new Scratch();
        using var app = scratch.Start(log);
        var files = MVFileManager.Instance;
        files.WriteBytes(PERSISTENT, "a/b.txt", [1]);
        Assert.Equal([1], files.ReadBytes(PERSISTENT, "a/b.txt"));
        Assert.ThrowsAny<IOException>(() => files.WriteBytes(PERSISTENT, "a/b.txt/c", [2]));
        Assert.ThrowsAny<IOException>(() => files.WriteBytes(PERSISTENT, "a", [2]));
        Assert.Equal([1], files.ReadBytes(PERSISTENT, "a/b.txt"));
        Assert.Equal(2, Errors.Count(line => line.Contains("Write char[] :: \n")));
        Assert.Single(Directory.GetFileSystemEntries(scratch["data"]));

        Assert.False(files.ExistsFile(PERSISTENT, "none"));
        Assert.Equal(2, Errors.Count());
        Assert.Throws<FileNotFoundException>(() => files.ReadBytes(PERSISTENT, "none"));
        Assert.Equal(3, Errors.Count());
    }

    [Theory]
    [InlineData(MVFileManager.CompressMode.GZIP)]
    [InlineData(MVFileManager.CompressMode.FASTBLOCK)]
    public void EncipheredTextsComeBack(MVFileManager.CompressMode mode)
    {
        using var scratch = new Scratch();
        using var app = scratch.Start(log);
        foreach (string text in (string[])["", "침대", KnownBooks.LongText])
        {
            MVFileManager.Instance.WriteEnc(CACHE, "text", text, mode);
            Assert.Equal(text, MVFileManager.Instance.ReadEnc(CACHE, "text"));
        }
        MVFileManager.Instance.WriteBytes(CACHE, "text", [1, 2, 3, 4, 5, 6, 7, 8, 9]);
        Assert.Throws<InvalidDataException>(() => MVFileManager.Instance.ReadEnc(CACHE, "text"));
    }

    [Fact]
    public void EachPlayerHasRecordsOfTheirOwn()
    {
        using var scratch = new Scratch();
        using (scratch.Start(log))
        {
            PlayerNotes.GetInstance().note = "nobody";
            PlayerNotes.GetInstance().Save();
            Assert.False(Directory.Exists(scratch["data/cache"]));
            Write("A", "of A");
            Write("B", "of B");
            Assert.Equal("of A", Read("A").note);
            Assert.Equal("", Read(null).note);
        }
        Assert.Equal(2, Directory.GetFiles(scratch["data/cache"], "*.ldata", SearchOption.AllDirectories).Length);
        using (scratch.Start(log))
        {
            Assert.Equal("of B", Read("B").note);
            Assert.Equal(1, Read("B").writes);
            Read("B").DeleteToStorage();
            Assert.Equal(("of A", ""), (Read("A").note, Read("B").note));
        }
    }

    [Fact]
    public void ARecordFromTheFutureDoesNotCount()
    {
        using var scratch = new Scratch();
        using var app = scratch.Start(log);
        MVServerTimeManager.Instance.Initialization(2_000_000_000, 25);
        Write("A", "late");
        Assert.Equal("", Read("B").note);
        Assert.Equal("late", Read("A").note);
        Read("B");
        MVServerTimeManager.Instance.Initialization(1_900_000_000, 25);
        Assert.Equal("", Read("A").note);
    }

    /// Made by another program: name, key and content of the sample's file.
    [Fact]
    public void ARecordsFileIsFixed()
    {
        using var scratch = new Scratch();
        const string file = "data/cache/1609219503/127474344/-287375843.ldata";
        byte[] key = "$$$$$$$859869329"u8.ToArray();
        using (scratch.Start(log))
        {
            MVServerTimeManager.Instance.DeviceTime = static () => 1_700_000_000;
            var sample = MVLocalDataManagerDataSetSample.GetInstance();
            sample.isOpen = true;
            sample.Save();
        }
        Assert.Equal("""{"version":1,"serverTimeSec":1700000000,"encPlayerID":"JCQkJCQkJDg1OTg2OTMyOQ==","isOpen":true}""",
            Encoding.UTF8.GetString(MVNetUtils.AES128DecPostData(File.ReadAllBytes(scratch[file]), key, 16)));

        scratch.Write(file, MVNetUtils.AES128EncPostData("""{"version":1,"isOp""", key, 16));
        using (scratch.Start(log)) Assert.False(MVLocalDataManagerDataSetSample.GetInstance().isOpen);
        Assert.True(File.Exists(scratch[file + ".damaged"]));
    }

    [Theory]
    [InlineData("friend", "http://friend/central/", "friend")]
    [InlineData("Friend.:7000/", "http://friend.:7000/central/", "friend%3A7000")]
    [InlineData("https://friend:7000/CENTRAL", "https://friend:7000/central/", "friend%3A7000")]
    [InlineData("http://[::1]:7000/central/", "http://[::1]:7000/central/", "localhost%3A7000")]
    [InlineData("http://friend/../a/central/", "http://friend/a/central/", "friend%2Fa")]
    [InlineData("ftp://friend/", null, "")]
    [InlineData("", null, "")]
    public void AHouseIsKnownHoweverItIsWritten(string written, string? address, string mark)
    {
        using var app = new App();
        if (address == null) Assert.Throws<FormatException>(() => House.AddressOf(written));
        else
        {
            Assert.Equal(address, House.AddressOf(written));
            House.Visit(address);
            Assert.Equal(mark, House.Mark);
        }
    }

    [Theory]
    [InlineData("friend:7000", false, "http://friend:7000/")]
    [InlineData("http://friend:7000/central/", true, "https://friend:7000/")]
    [InlineData("https://friend/a", false, "https://friend/a/")]
    public void AnOperatorWritesTheAddressAsHeLikes(string written, bool isSafe, string expected) => Assert.Equal(expected, House.BaseOf(written, isSafe));

    static PlayerNotes Read(string? player)
    {
        PlayerNotes.Player.Value = player;
        return PlayerNotes.GetInstance();
    }

    static void Write(string player, string note)
    {
        var notes = Read(player);
        notes.note = note;
        notes.Save();
    }
}
