/// Shows the game's name at once, while the next scene is still being made.
public sealed class FirstScene : TQScene
{
    public string next = "";

    /// The address of the central server, once there is one.
    [NotSaved] public Task<string>? centralUrl;

    protected override void Started()
    {
        base.Started();
        Run(GoOn());
    }

    Steps GoOn()
    {
        yield return Wait.FrameEnd;
        yield return Wait.For(App.Atlases.Pages.Prepare("common"));
        if (centralUrl != null)
        {
            yield return centralUrl;
            if (centralUrl.IsCompletedSuccessfully)
            {
                TQRootV2.Instance.settings.centralUrl = centralUrl.Result;
                yield return Wait.For(Visits.Greet());
            }
            else
            {
                string why = centralUrl.Exception?.InnerException?.Message ?? "";
                Log.Error($"The servers did not start: {why}");
                TQRootV2.houseNews = ("HOUSE_CLOSED", () => why);
            }
        }
        App.LoadScene(next);
    }
}
