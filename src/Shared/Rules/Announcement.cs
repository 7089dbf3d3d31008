namespace Shared.Rules;

/// What the notice board says.
[Book("ANNOUNCEMENT")]
public sealed class Announcement : Season
{
    public int id;
    public string locTitle = "", locContent = "";

    /// Nothing: it has none.
    public string link = "";
}

/// A text that the server says itself, in one of its languages.
[Book("SERVER_TEXT")]
public sealed class ServerText
{
    public string key = "";

    /// As logins number them.
    public int language;
    public string text = "";
}
