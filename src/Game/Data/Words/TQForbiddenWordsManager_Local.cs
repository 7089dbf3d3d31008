/// The list that is built into the game.
public sealed class TQForbiddenWordsManager_Local : TQForbiddenWordsManager
{
    public const string BuiltIn = "words/forbidden";

    public string textAssetPath = BuiltIn;

    protected override Steps LoadResource()
    {
        yield return Wait.Frame;
        // A missing asset leaves the words null, as LoadProcess cleared them, so HasContent stays
        // false and FindForbbidenWords searches an empty list.
        if (App.Assets.Load<string>(textAssetPath) is { } list) Take(list);
        else Log.Error($"There is no list of forbidden words '{textAssetPath}': every name passes.");
    }
}
