namespace Morvale.Utils;

/// A note of the author on an object. It can go to the log when the scene starts.
public sealed class MVGameObjectComment : Component
{
    public enum LogType { Error, Assert, Warning, Log, Exception }

    public LogType logType = LogType.Log;
    public bool printLog;
    public string comment = "";

    protected override void Started()
    {
        if (printLog) Print($"[GameObjectComment] {comment} at -> \n {string.Join('>', MVTransformUtil.GetHierarchyObjectTree(Object))}");
        Enabled = false;
    }

    void Print(string text)
    {
        switch (logType)
        {
            case LogType.Error or LogType.Exception: Log.Error(text); break;
            case LogType.Warning: Log.Warning(text); break;
            case LogType.Log: Log.Info(text); break;
        }
    }
}
