namespace Content;

/// One kind of content: what it reads, and how that becomes files of the game.
public abstract class Recipe
{
    /// Also the folder of its results.
    public abstract string Name { get; }

    /// The recipe whose working folder this one reads, if any: it is done first.
    public virtual string After => "";

    /// Everything that the result depends on. While none of it changes, nothing is built again.
    public abstract IEnumerable<string> Inputs(string content);

    /// Reads from the content folder, writes into its own folder of the results, and reports what is wrong.
    public abstract void Build(string content, string results, Report report);
}
