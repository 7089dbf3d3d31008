using Morvale.Utils;

namespace Game.Tests;

public class MVLoggerTests
{
    const MVLogger.LogType All = MVLogger.LogType.Debug | MVLogger.LogType.Warning | MVLogger.LogType.Error;

    [Fact]
    public void CountsAndFormatsOnlyWhatItsMaskLetsThrough()
    {
        using var app = new App();
        var console = new List<string>();
        app.Logged = (level, text) => console.Add($"{level} {text}");
        var logger = new MVLogger("TQRootV2", MVLogger.LogType.Debug | MVLogger.LogType.Error, MVLogger.OutputType.Console | MVLogger.OutputType.Memory);
        logger.Debug("<b>Init</b>");
        logger.Warning("dropped");
        logger.Error(null);
        Assert.Equal(["Info [TQRootV2]: [1] Init", "Error [TQRootV2]: [2] "], console);
        Assert.Equal("[Debug] [TQRootV2]: [1] <b>Init</b>\n[Error] [TQRootV2]: [2] ", logger.GetLogsInMemory());
        Assert.Equal(2, logger.GetLogsCountInMemory());
    }

    [Fact]
    public void ListenersHearEveryLoggerWithItsTags()
    {
        var heard = new List<string>();
        void Hear(MVLogger.LogType type, string line) { if (line.StartsWith("[]: ")) heard.Add($"{type} {line}"); }
        MVLogger.onLog += Hear;
        var silent = new MVLogger(null, All, MVLogger.OutputType.None);
        silent.Warning("<i>x</i>");
        MVLogger.onLog -= Hear;
        silent.Warning("y");
        Assert.Equal(["Warning []: [1] <i>x</i>"], heard);
        Assert.Equal(("", 0), (silent.GetLogsInMemory(), silent.GetLogsCountInMemory()));
    }

    [Fact]
    public void LongLinesGoOutInPieces()
    {
        using var app = new App();
        var console = new List<string>();
        app.Logged = (_, text) => console.Add(text);
        string thousand = new('a', 1000);
        Assert.Equal([thousand], MVLogger.GetMsgList($"<color=#FFFFFF>{thousand}</color>"));
        Assert.Empty(console);
        Assert.Equal([$"[chunk 1 of 2] <---\n{thousand}\n--->", "[chunk 2 of 2] <---\nb\n--->"], MVLogger.GetMsgList(thousand + "b"));
        Assert.Equal(["Log Size: 1001 / Size Per Chunk: 1000 / Chunk Count: 2"], console);
    }
}
