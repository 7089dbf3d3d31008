using System.Diagnostics;
using System.IO.Compression;

namespace Engine.Tests;

public class FileTests
{
    class Base { public int first = 1; }

    sealed class Record : Base
    {
        public enum Kind { None, Some = 3 }

        public string text = "x";
        public Kind kind = Kind.Some;
        [Saved] int secret = 4;
        [NotSaved] public int state = 5;
        public List<Base> list = [new()];
        public int Property => secret;
    }

    [Fact]
    public void JsonCarriesFieldsInOrder()
    {
        const string text = """{"first":1,"text":"x","kind":3,"secret":4,"list":[{"first":1}]}""";
        Assert.Equal(text, Json.Write(new Record()));
        var read = Json.Read<Record>("""{"text":"침대 \"1\"","Text":"no","unknown":[1],"secret":8,"state":9}""")!;
        Assert.Equal(("침대 \"1\"", 8, 5, 1), (read.text, read.Property, read.state, read.first));
        Assert.Throws<System.Text.Json.JsonException>(() => Json.Read<Record>("{\"first\":"));
    }

    [Fact]
    public void WhatAKilledWriterLeftIsClearedAwayInTime()
    {
        using var scratch = new Scratch();
        string old = scratch["a.txt.1.x.new"], fresh = scratch["a.txt.2.x.new"], other = scratch["b.txt.1.x.new"];
        foreach (string left in (string[])[old, fresh, other]) File.WriteAllText(left, "half");
        foreach (string left in (string[])[old, other]) File.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddHours(-2));
        AtomicFile.Write(scratch["a.txt"], "whole"u8);
        Assert.Equal([scratch["a.txt"], fresh, other], Directory.GetFiles(scratch.Path).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsForAMomentIsRead()
    {
        using var scratch = new Scratch();
        File.WriteAllText(scratch["a.txt"], "whole");
        using var held = new FileStream(scratch["a.txt"], FileMode.Open, FileAccess.Read, FileShare.None);
        int tries = 0;
        Assert.Equal("whole", AtomicFile.Read(scratch["a.txt"], path =>
        {
            if (++tries == 3) held.Dispose();
            return File.ReadAllText(path);
        }));
        Assert.Equal(3, tries);
    }

    [Theory]
    [InlineData("https://example.org/a?b=$(touch x)", "https://example.org/a?b=$(touch%20x)")]
    [InlineData("mailto:a@example.org", "mailto:a@example.org")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("--help", null)]
    [InlineData("/usr/bin/true", null)]
    public void OnlyWebAndMailAddressesAreOpened(string address, string? expected)
    {
        using var app = new App { Logged = (_, _) => { } };
        ProcessStartInfo? started = null;
        Assert.Equal(expected != null, Browser.Open(address, start => started = start));
        Assert.Equal(expected, OperatingSystem.IsWindows() ? started?.FileName : started?.ArgumentList.Single());
        if (!OperatingSystem.IsWindows()) Assert.NotEqual(true, started?.UseShellExecute);
    }

    [Fact]
    public void AssetsAreFoundByPathAndNeverOutsideTheContent()
    {
        using var scratch = new Scratch();
        File.WriteAllText(scratch["secret.txt"], "secret");
        Directory.CreateDirectory(scratch["content/texts"]);
        File.WriteAllText(scratch["content/texts/en.tsv"], "hello");
        using var app = new App(new Host { Content = scratch["content"] });
        Assert.Equal("hello", app.Assets.Load<string>("texts/en"));
        Assert.Null(app.Assets.Load<string>("texts/ko"));
        Assert.Null(app.Assets.Load<string>("../secret"));

        File.WriteAllText(scratch["content/texts/en.tsv"], "changed");
        Assert.Equal("hello", app.Assets.Load<string>("texts/en"));
        app.Assets.Unload<string>("texts/en");
        Assert.Equal("changed", app.Assets.Load<string>("texts/en"));
    }

    [Fact]
    public void CallersOfOneLoadAreAnsweredInOrder()
    {
        using var scratch = new Scratch();
        File.WriteAllText(scratch["a.txt"], "a");
        using var app = new App(new Host { Content = scratch.Path }) { Logged = (_, _) => { } };
        var log = new List<string>();
        app.Assets.LoadLater<string>("a", text => { log.Add($"1 {text}"); throw new InvalidOperationException("boom"); });
        var load = app.Assets.LoadLater<string>("a", text => log.Add($"2 {text}"));
        app.Assets.LoadLater<string>("missing", text => log.Add($"3 {text ?? "none"}"));
        Assert.Empty(log);
        Assert.False(load.IsDone);
        app.Frame(0.1);
        Assert.Equal(["1 a", "2 a", "3 none"], log);
        app.Assets.LoadLater<string>("a", text => log.Add($"4 {text}"));
        Assert.Equal("4 a", log[^1]);
    }

    [Fact]
    public void ABundleIsReadWithoutUnpackingIt()
    {
        var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = zip.CreateEntry("../notes/a.txt").Open())
            entry.Write("a"u8);
        using var bundle = new Bundle(packed.ToArray());
        Assert.Equal("a"u8.ToArray(), bundle.Read("../notes/a.txt"));
        Assert.Null(bundle.Read("b.txt"));
        Assert.Throws<InvalidDataException>(() => new Bundle([1, 2, 3]));
    }
}
