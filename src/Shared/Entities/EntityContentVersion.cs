using System.Globalization;

namespace TQ.ServerApis.Responses.Entities;

/// The version of something that is downloaded.
public abstract class EntityContentVersion
{
    public int version;
    /// In bytes, as decimal text.
    public string dataSize = "";
    public string extension = "";

    public ulong size => Bytes(dataSize);

    /// 0 when it cannot be read.
    internal static ulong Bytes(string text) => ulong.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out ulong bytes) ? bytes : 0;
}

public sealed class EntityLangPackVersion : EntityContentVersion
{
    /// A name of TQLanguageType.
    public string language = "";

    public string GetUrl(string baseUrl) => $"{baseUrl}LangPack/{language}/{language}_{version}.{extension}";
}

public sealed class EntityForbiddenWordsVersion : EntityContentVersion
{
    public string GetUrl(string baseUrl) => $"{baseUrl}ForbiddenWords/ForbiddenWords_{version}.{extension}";
}

public sealed class EntityBookDataVersion
{
    /// The book's id.
    public string stringId = "";
    public int version;
    /// In bytes, as decimal text.
    public string dataSize = "";

    public ulong size => EntityContentVersion.Bytes(dataSize);

    public string GetUrl(string baseUrl) => $"{baseUrl}Book/{stringId}/{stringId}_{version}.ebd";
}

public sealed class EntityAssetBundleContentVersion : EntityContentVersion
{
    public string contentType = "";

    /// A name of TQPlatformType.
    public string platform = "";

    public string GetUrl(string baseUrl) => $"{baseUrl}AssetBundleContent/{contentType}/{contentType}_{version}_{platform}.{extension}";
}
