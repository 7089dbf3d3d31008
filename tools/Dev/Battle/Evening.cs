using Engine;
using Engine.Desktop;
using Morvale.Debugging;

namespace Dev;

/// The whole game, with its interface but without a window: as long as a person likes to play.
sealed class Evening : IDisposable
{
    /// What a gadget says when it works.
    const string Bandage = "Badage Activated";

    readonly List<string> faults = [];

    public App App { get; }
    public Person Person { get; }

    /// What went wrong so far.
    public IReadOnlyList<string> Faults => faults;

    /// Seconds by which the next frame comes late, as on a busy machine.
    public Func<double>? Late { get; init; }

    public Evening(string scene, IGraphics? card = null, ISpeaker? speaker = null)
    {
        App = new(new Host { Graphics = card, Speaker = speaker, Content = Folders.Content })
        {
            Logged = (level, text) => { if (level != LogLevel.Info && text != Bandage) faults.Add(text); }
        };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        QuickStart.Offer(App);
        QuickStart.Play(App, TQLanguageType.EN, scene);
        Person = Person.Come<Person>();
    }

    public void Frame()
    {
        using var turn = App.Use();
        App.Frame(1.0 / App.Clock.Rate, Late?.Invoke() ?? 0);
    }

    /// Frame after frame, until it is so. False when that takes more than an hour of the game.
    public bool Until(Func<bool> condition)
    {
        for (double end = App.Clock.Real + 3600; App.Clock.Real < end;)
        {
            Frame();
            if (condition()) return true;
        }
        return false;
    }

    /// On to the next night.
    public void GoOn()
    {
        using (App.Use()) Person.Run(Person.GoOn());
        Until(() => App.Only<PopupNightOver>() == null);
    }

    public void Dispose() => App.Dispose();
}
