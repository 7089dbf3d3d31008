using System.Globalization;

namespace TQ.ServerApis.Responses.Entities;

/// The version of something that is downloaded.
public abstract class EntityContentVersion
{
    public int version;
    /// In bytes, as decimal text.
    public string dataSize = "";
    public string extension = "";

    /// 0 when it cannot be read.
    public ulong size => ulong.TryParse(dataSize, NumberStyles.None, CultureInfo.InvariantCulture, out ulong bytes) ? bytes : 0;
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
