using Dev;
using Engine.Desktop;
using Morvale.Debugging;
using static WindowTests.WindowSystem;

namespace WindowTests;

/// Whole nights, played with mouse and keys.
[Collection(Stage.Turns)]
public sealed class NightTests(Stage stage)
{
    const string Night = "Night-1";

    /// Frames of the game in each picture: nobody waits for dawn.
    const int Haste = 50;

    /// Frames of the longest night: a quarter of an hour.
    const int Longest = 60 * 60 * 15;

    /// Without a window, a card or a speaker, and in one that is pulled about, it is the same night to its last frame.
    [Fact]
    public void A_night_is_won_by_hand_whatever_happens_around_it()
    {
        SdlPerson person = null!;
        bool won = false;
        try
        {
            stage.Run(app =>
            {
                Prefabs.Know(typeof(GalleryWard).Assembly);
                QuickStart.Open(app, TQLanguageType.EN, Night);
                person = Person.Come<SdlPerson>();
                Engine.Desktop.Window.Haste = Haste;
            });
            stage.Await("the night does not end", frames: Longest, condition: app =>
            {
                won = app.Only<PopupNightOver>()?.won[0].Active == true;
                return app.Only<PopupNightOver>() != null;
            });
        }
        finally { stage.Run(app => Leave(app, person)); }
        Assert.True(won, "the night is lost");
        Assert.True(person is { Built: > 0, Upgraded: > 0, Sold: 1, Resumed: 1 }, $"built {person.Built}, upgraded {person.Upgraded}, sold {person.Sold}, resumed {person.Resumed}");

        foreach (var (card, speaker) in new (IGraphics?, ISpeaker?)[] { (null, null), (new NoCard(1000, 700), new Silence()) })
        {
            using var evening = new Evening(Night, card, speaker);
            Assert.True(evening.Until(() => evening.App.Only<PopupNightOver>() != null));
            Assert.Equal(person.Battle!.Record.Checksum, evening.Person.Battle!.Record.Checksum);
        }
    }

    /// What moves by the player's own time may look another way, but must not change where the hand's presses go.
    [Fact]
    public void A_slow_machine_plays_the_same_night()
    {
        ulong Play(Func<double>? late)
        {
            using var evening = new Evening(Night) { Late = late };
            Assert.True(evening.Until(() => evening.App.Only<PopupNightOver>() != null));
            return evening.Person.Battle!.Record.Checksum;
        }

        ulong usual = Play(null);
        for (int seed = 0; seed < 3; seed++)
        {
            var chance = new Random(seed);
            Assert.Equal(usual, Play(() => chance.Next(10) == 0 ? chance.NextDouble() : 0));
        }
    }

    static void Leave(App app, Person person)
    {
        Engine.Desktop.Window.Haste = 1;
        Resize(504, 896);
        person.Object.Destroy();
        app.SceneMakers["Nothing"] = static () => { };
        app.LoadScene("Nothing");
    }

    /// Its hands are the window system's events.
    sealed class SdlPerson : Person
    {
        Vector2 at;

        protected override void Move(Vector2 pixel)
        {
            at = new(pixel.X, App.Host.Graphics!.Height - pixel.Y);
            Push(Mouse(SdlEvent.Kind.MouseMoved));
        }

        protected override void Press() => Push(Mouse(SdlEvent.Kind.MouseDown));

        protected override void Release() => Push(Mouse(SdlEvent.Kind.MouseUp));

        protected override void Hold(Key key, bool down) => Push(down ? SdlEvent.Kind.KeyDown : SdlEvent.Kind.KeyUp, place: key == Key.Escape ? 41 : 4 + (key - Key.A));

        /// The window is pulled about, and stays wide.
        protected override void Idle(int frame)
        {
            switch (frame)
            {
                case 0: Engine.Desktop.Window.Haste = 1; break;
                case 2: Resize(900, 500); break;
                case 8: Push(SdlEvent.Kind.Window, window: SdlEvent.MouseLeft); break;
                case 10: Push(SdlEvent.Kind.Window, window: SdlEvent.KeysLeft); break;
                case Rest - 1: Engine.Desktop.Window.Haste = Haste; break;
            }
        }

        SdlEvent Mouse(SdlEvent.Kind kind)
        {
            var happened = new SdlEvent { Type = kind, X = (int)MathF.Round(at.X), Y = (int)MathF.Round(at.Y) };
            if (kind != SdlEvent.Kind.MouseMoved) happened.MouseButton = 1;
            return happened;
        }
    }

    /// A sound card that nobody hears.
    sealed class Silence : ISpeaker, ISample, ISource
    {
        public int Waiting => 0;
        public bool IsBusy => false;
        public ISample Load(ReadOnlySpan<byte> samples, bool stereo) => this;
        public ISource Open() => this;
        public void Stream(ReadOnlySpan<byte> block) { }
        public void Start() { }
        public void Pause() { }
        public void Resume() { }
        public void Stop() { }
        public void Set(float volume, float pan, float pitch, bool loop) { }
    }
}
