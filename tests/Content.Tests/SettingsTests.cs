/*
 * Checks that SettingsRecipe makes keys on the first build and keeps them on later ones, while
 * values given in build.json are taken over anew. Build writes that file and runs the recipe into
 * the TARN folder of the results, and the test opens an App on those results to read the settings
 * back. All builds of a test share one temporary folder, which is what lets the second find the
 * keys of the first.
 */
using System.Security.Cryptography;
using Morvale.Enc;
using Morvale.Net.Http.Session;

namespace Content.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("morvale-").FullName;

    string Results => Path.Combine(folder, "results");
    string SettingsFile => Path.Combine(Results, "TARN", "settings.json");

    [Fact]
    public void ABuildMakesItsOwnKeysOnce()
    {
        Assert.Empty(Build("""{"account.seed":"given"}"""));
        using (new App(new Host { Content = Results }))
        {
            // App is opened first, as Settings is static and is read for the content that App was
            // given.
            Assert.Equal("given", Settings.AccountSeed);
            using RSA own = RSA.Create(new MVWebServiceSessionKeyGenStatic().GenerateKey()), other = RSA.Create(own.ExportParameters(false));
            // Only the public half goes to the second RSA, so a signature that it accepts shows
            // that the generated key is a complete pair.
            byte[] text = [1], signature = own.SignData(text, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
            Assert.True(other.VerifyData(text, signature, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1));
        }
        string[] files = Directory.GetFiles(Path.Combine(Results, "TARN", "V2"));
        Assert.Equal(MVWebServiceSessionKeyGenStatic.KeyFiles, files.Length);
        byte[] first = File.ReadAllBytes(files[0]);
        string settings = File.ReadAllText(SettingsFile);
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(SettingsFile));

        Assert.Empty(Build("""{"account.seed":"changed"}"""));
        Assert.Equal(first, File.ReadAllBytes(files[0]));
        // Apart from the seed, the settings file must be the same to the letter, so nothing else
        // in it was made anew.
        Assert.Equal(settings.Replace("given", "changed"), File.ReadAllText(SettingsFile));
        Assert.EndsWith("build.json:2  is no JSON object of texts", Assert.Single(Build("{\n\"account.seed\": 1}")));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string[] Build(string given)
    {
        string content = Path.Combine(folder, "content"), settings = Path.Combine(content, "settings");
        Directory.CreateDirectory(settings);
        File.WriteAllText(Path.Combine(settings, "build.json"), given);
        var report = new Report();
        new SettingsRecipe().Build(content, Path.Combine(Results, "TARN"), report);
        return [.. report.Faults.Select(fault => fault.ToString())];
    }
}
