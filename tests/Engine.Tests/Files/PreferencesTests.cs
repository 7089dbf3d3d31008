namespace Engine.Tests;

public class PreferencesTests
{
    [Fact]
    public void WhatWasSetComesBackInTheNextRun()
    {
        using var scratch = new Scratch();
        using (var app = new App(new Host { Data = scratch.Path }))
        {
            app.Preferences.Set("MUTE\0\u0001 한국어", "line\nquote\"");
            app.Preferences.Set("half", 0.5f);
            app.Preferences.Set("seven", 7);
            app.Preferences.Set("gone", 1);
            app.Preferences.Delete("gone");
        }
        using var next = new App(new Host { Data = scratch.Path });
        Assert.Equal("line\nquote\"", next.Preferences.Get("MUTE\0\u0001 한국어"));
        Assert.Equal((0.5f, 7, 9), (next.Preferences.Get("half", 1f), next.Preferences.Get("seven", 0), next.Preferences.Get("gone", 9)));
    }

    [Fact]
    public void AFailedWriteLosesNothingThatWasSaved()
    {
        using var scratch = new Scratch();
        var host = new Host { Data = scratch.Path };
        var errors = new List<string>();
        using (var app = new App(host) { Logged = (_, text) => errors.Add(text) })
        {
            app.Preferences.Set("name", "old");
            app.Preferences.Save();
            string kept = scratch["kept"];
            File.Move(scratch["preferences.json"], kept);
            Directory.CreateDirectory(scratch["preferences.json"]);
            app.Preferences.Set("name", "new");
            app.Preferences.Save();
            Assert.Single(errors);
            Directory.Delete(scratch["preferences.json"]);
            File.Move(kept, scratch["preferences.json"]);
            Assert.Contains("old", File.ReadAllText(scratch["preferences.json"]));
            Assert.Single(Directory.GetFiles(scratch.Path));
        }
        using var next = new App(host);
        Assert.Equal("new", next.Preferences.Get("name"));
    }

    [Fact]
    public void ADamagedFileIsKeptAside()
    {
        using var scratch = new Scratch();
        File.WriteAllText(scratch["preferences.json"], "{\"name\": \"ol");
        var errors = new List<string>();
        using var app = new App(new Host { Data = scratch.Path }) { Logged = (_, text) => errors.Add(text) };
        Assert.Equal("none", app.Preferences.Get("name", "none"));
        Assert.Contains("preferences.json.damaged", Assert.Single(errors));
        Assert.True(File.Exists(scratch["preferences.json.damaged"]));
    }

    /// As on a full disk.
    [Fact]
    public void ADamagedFileThatCannotBeKeptAsideStaysAndTheGameStarts()
    {
        using var scratch = new Scratch();
        const string damaged = "{\"name\": \"ol";
        File.WriteAllText(scratch["preferences.json"], damaged);
        Directory.CreateDirectory(scratch["preferences.json.damaged"]);
        using (var app = new App(new Host { Data = scratch.Path }))
        {
            Assert.Equal("none", app.Preferences.Get("name", "none"));
            app.Preferences.Set("name", "new");
        }
        Assert.Equal(damaged, File.ReadAllText(scratch["preferences.json"]));
    }

    [Fact]
    public void AFileThatCannotBeReadIsLeftAlone()
    {
        using var scratch = new Scratch();
        const string old = "{\"name\":\"old\"}";
        File.WriteAllText(scratch["preferences.json"], old);
        var errors = new List<string>();
        using (File.Open(scratch["preferences.json"], FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (var app = new App(new Host { Data = scratch.Path }) { Logged = (_, text) => errors.Add(text) })
        {
            Assert.Equal("none", app.Preferences.Get("name", "none"));
            app.Preferences.Set("other", 1);
        }
        Assert.Single(errors);
        Assert.Equal(old, File.ReadAllText(scratch["preferences.json"]));
    }

    [Fact]
    public void AValueOfNothingCountsAsMissing()
    {
        using var scratch = new Scratch();
        File.WriteAllText(scratch["preferences.json"], "{\"gone\":null,\"name\":\"old\"}");
        using var app = new App(new Host { Data = scratch.Path });
        Assert.Equal(("none", "old"), (app.Preferences.Get("gone", "none"), app.Preferences.Get("name", "none")));
    }
}
