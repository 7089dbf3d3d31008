/// Which servers a build talks to.
public enum TQServerStage { UNDEFINED = 0, DEV = 1, QA = 2, REVIEW = 9, PRODUCTION = 10, LOCAL = 99 }

public static class TQServerStageExt
{
    /// The folder of what is built in: reviewers and players share one.
    public static string ToResourcePath(this TQServerStage stage) => stage.isReal() ? "PRD" : stage.ToString();

    /// No tools for developers.
    public static bool isReal(this TQServerStage stage) => stage is TQServerStage.REVIEW or TQServerStage.PRODUCTION;
}
