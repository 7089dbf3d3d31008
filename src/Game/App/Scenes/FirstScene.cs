/// Shows the game's name at once, while the next scene is still being made.
public sealed class FirstScene : TQScene
{
    public string next = "";

    protected override void Started()
    {
        base.Started();
        Run(GoOn());
    }

    Steps GoOn()
    {
        yield return Wait.FrameEnd;
        yield return Wait.For(App.Atlases.Pages.Prepare("common"));
        App.LoadScene(next);
    }
}
