using System.Text;

/// Whether this build may still play.
public static class TQVersionUtil
{
    public enum CompareResult { EQUAL = 0, HARD_UPDATE = 1, SOFT_UPDATE_WITH_NOTI = 2, SOFT_UPDATE_WITHOUT_NOTI = 3, NOT_AVAILABLE = 4 }

    /// Not available: the build is newer than what the server is there for, or the server knows no version for this platform.
    public static CompareResult GetCompareResult(string applicationVersion, EntityAppVersion? source)
    {
        if (source == null) return CompareResult.NOT_AVAILABLE;
        int offered = VersionCompare(source.currentVersion, applicationVersion);
        if (offered <= 0) return offered == 0 ? CompareResult.EQUAL : CompareResult.NOT_AVAILABLE;
        if (IsBelow(source.coerceVersion)) return CompareResult.HARD_UPDATE;
        return IsBelow(source.recommendVersion) ? CompareResult.SOFT_UPDATE_WITH_NOTI : CompareResult.SOFT_UPDATE_WITHOUT_NOTI;

        bool IsBelow(string limit) => !string.IsNullOrEmpty(limit) && VersionCompare(applicationVersion, limit) < 0;
    }

    /// -1, 0 or 1. A part that one of them lacks is 0.
    public static int VersionCompare(string versionA, string versionB, bool traceDebug = false)
    {
        string[] partsA = versionA.Split('.'), partsB = versionB.Split('.');
        var (a, b) = (new StringBuilder(), new StringBuilder());
        for (int i = 0; i < Math.Max(partsA.Length, partsB.Length); i++)
        {
            string partA = partsA.ElementAtOrDefault(i) ?? "", partB = partsB.ElementAtOrDefault(i) ?? "";
            int width = Math.Max(partA.Length, partB.Length);
            a.Append(partA.PadLeft(width, '0'));
            b.Append(partB.PadLeft(width, '0'));
        }
        int result = Math.Sign(string.CompareOrdinal(a.ToString(), b.ToString()));
        if (traceDebug) Log.Info($"A : {versionA} => {a}\nB : {versionB} => {b}\nresult : {result}");
        return result;
    }
}
