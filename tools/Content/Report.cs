using System.Collections.Concurrent;

namespace Content;

/// What is wrong with the content, each with its file and line. Safe to use from several threads.
public sealed class Report
{
    readonly ConcurrentQueue<Fault> faults = new();

    public IReadOnlyCollection<Fault> Faults => faults;

    public void Add(string file, int line, string what) => faults.Enqueue(new(file, line, what));

    public sealed record Fault(string File, int Line, string What)
    {
        public override string ToString() => $"{File}:{Line}  {What}";
    }
}
