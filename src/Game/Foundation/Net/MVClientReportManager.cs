/*
 * Queues keyed measurements until a caller takes them all at once as JSON. An entity is made with
 * its key, queued at once or later through Add, and stays open to change while it waits. Flush
 * reads its values only then, so what is set after queuing still counts.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Morvale.Templates;

namespace Morvale.Net;

/// Collects what the client measured, for sending.
public sealed class MVClientReportManager : Singleton<MVClientReportManager>
{
    readonly List<ReportEntity> entityList = [];

    MVClientReportManager() { }

    public int Count => entityList.Count;

    public ReportEntity CreateElement(string key, bool addQueue)
    {
        var entity = new ReportEntity(key);
        if (addQueue) Add(entity);
        return entity;
    }

    /// Each object is queued once.
    public void Add(ReportEntity entity)
    {
        // Compared by reference, as ReportEntity defines no equality: two entities with the same
        // key both stay in the queue.
        if (!entityList.Contains(entity)) entityList.Add(entity);
    }

    public void Remove(ReportEntity entity) => entityList.Remove(entity);

    /// The queue as JSON objects. It is empty afterwards.
    public JsonObject[] Flush()
    {
        // Built in full before the queue is cleared. An entity changed after this must be added
        // again to be reported.
        JsonObject[] reports = [.. entityList.Select(entity => entity.ToReport())];
        entityList.Clear();
        return reports;
    }

    /// A key with up to three texts and three numbers.
    public sealed class ReportEntity(string key)
    {
        readonly string key = key;
        public string? s1, s2, s3;
        public double d1, d2, d3;

        public string GetKey() => key;

        /// <summary>
        /// Level 1 logs the first pair, 2 the first two, and any other number, 0 included, all
        /// three.
        /// </summary>
        public void Trace(int level)
        {
            string text = $"<color=#f2f211><b>Client Report Entity</b></color> key : <b>{key}</b> [s1:{s1}, d1:{Text(d1)}";
            if (level != 1) text += $", s2:{s2}, d2:{Text(d2)}";
            if (level is not (1 or 2)) text += $", s3:{s3}, d3:{Text(d3)}";
            Log.Info(text + "]");
        }

        internal JsonObject ToReport() => new()
        {
            ["key"] = key,
            ["s1"] = s1, ["s2"] = s2, ["s3"] = s3,
            ["d1"] = Text(d1), ["d2"] = Text(d2), ["d3"] = Text(d3)
        };

        /// <summary>
        /// Invariant, so that 0.5 is "0.5" also on a device whose language writes a decimal comma.
        /// </summary>
        static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);
    }
}
