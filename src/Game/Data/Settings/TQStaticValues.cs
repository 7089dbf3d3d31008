public static class TQStaticValues
{
    /// Where copies of what the servers send are packed into a build.
    public const string PACKAGING_RESOURCE_PATH = "TQ-EmbededDatas/Resources", PACKAGING_RESOURCE_TEMP_PATH = "TQ-EmbededDatas/Resources_Temp";

    public const TQLanguageType DEFAULT_LANG = TQLanguageType.EN;
}
