using System.Security.Cryptography;
using System.Text;

namespace Content;

/// Runs all recipes whose inputs changed, each in a working folder of its own, and hands over what they made.
public static class Builder
{
    /// Beside the results: the recipes' working folders, and for each recipe a note of what it was built from.
    const string Work = ".work";

    /// All kinds of content, unless recipes are given.
    public static void Build(string content, string results, Report report, IEnumerable<Recipe>? recipes = null)
    {
        Directory.CreateDirectory(Path.Combine(results, Work));
        using var alone = Lock(Path.Combine(results, Work, "lock"));
        var work = new Dictionary<string, Task>();
        foreach (var recipe in (recipes ?? All()).OrderBy(recipe => recipe.After != ""))
        {
            var before = work.GetValueOrDefault(recipe.After, Task.CompletedTask);
            work[recipe.Name] = before.ContinueWith(_ => Run(recipe, content, results, report), TaskContinuationOptions.LongRunning);
        }
        Task.WaitAll([.. work.Values]);
    }

    /// Every kind of content has one: whoever adds a class adds a recipe.
    static IEnumerable<Recipe> All() => typeof(Recipe).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Recipe)) && !type.IsAbstract).Select(type => (Recipe)Activator.CreateInstance(type)!);

    static void Run(Recipe recipe, string content, string results, Report report)
    {
        string work = Path.Combine(results, Work, recipe.Name), note = work + ".note", target = Path.Combine(results, recipe.Name);
        var own = new Report();
        try
        {
            var inputs = Inputs(recipe, content);
            if (inputs.Count == 0) return;
            string state = State(inputs, content);
            if (IsBuilt(note, state, target)) return;
            File.Delete(note);
            Directory.CreateDirectory(work);
            recipe.Build(content, work, own);
            var files = HandOver(work, target);
            if (own.Faults.Count == 0) File.WriteAllLines(note, files.Prepend(state));
        }
        catch (FaultException fault) { own.Add(fault.File, fault.Line, fault.Message); }
        catch (Exception error) { own.Add(Path.Combine(content, recipe.Name), 0, error.ToString()); }
        foreach (var fault in own.Faults) report.Add(fault.File, fault.Line, fault.What);
    }

    /// Hash of all inputs and of the program itself.
    static string State(List<string> inputs, string content)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var assembly in (System.Reflection.Assembly[])[typeof(Recipe).Assembly, typeof(Engine.App).Assembly])
            hash.AppendData(assembly.ManifestModule.ModuleVersionId.ToByteArray());
        foreach (string file in inputs.Where(File.Exists).Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(content, file) + "\n"));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// None where the content has no such folder.
    static List<string> Inputs(Recipe recipe, string content)
    {
        try { return [.. recipe.Inputs(content)]; }
        catch (DirectoryNotFoundException) { return []; }
    }

    static bool IsBuilt(string note, string state, string target)
    {
        if (!File.Exists(note)) return false;
        string[] lines = File.ReadAllLines(note);
        return lines[0] == state && lines.Skip(1).All(file => File.Exists(Path.Combine(target, file)));
    }

    /// Copies what changed, each file beside the old one and then in its place, and deletes what is no more.
    static List<string> HandOver(string work, string target)
    {
        Directory.CreateDirectory(work);
        Directory.CreateDirectory(target);
        var files = Files(work);
        foreach (string file in files)
        {
            FileInfo from = new(Path.Combine(work, file)), to = new(Path.Combine(target, file));
            if (to.Exists && to.Length == from.Length && to.LastWriteTimeUtc == from.LastWriteTimeUtc) continue;
            to.Directory!.Create();
            from.CopyTo(to.FullName + ".new", overwrite: true);
            File.Move(to.FullName + ".new", to.FullName, overwrite: true);
        }
        foreach (string file in Files(target).Except(files)) File.Delete(Path.Combine(target, file));
        return files;
    }

    static List<string> Files(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)).ToList();

    /// Two builds at a time would spoil each other's files: the second waits.
    internal static FileStream Lock(string file)
    {
        while (true)
            try { return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (File.Exists(file)) { Thread.Sleep(50); }
    }
}
