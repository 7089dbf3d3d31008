namespace Morvale.UI;

/// How a button looks: a prefab of its own, so that many buttons can share it.
public sealed class MVButtonStyle : Component
{
    public MVButtonSample sample;
    public int fontSize = 18;

    /// The label is the key of a message.
    public bool isLangCode;
    public string defaultLabel = "";
}
