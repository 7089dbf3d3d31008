/*
 * Drives a running game through its stage and checks how it answers to its window, keys, mouse,
 * clipboard and clock. A test hands work to stage.Run, and what one turn pushes as events is
 * checked in a later turn, once the game has had a frame to read it. stage.Await waits for what
 * takes an unknown time. The tests share one app, so each puts back the size, flags and handlers
 * that it changed.
 */
using Engine.Desktop;
using static WindowTests.WindowSystem;

namespace WindowTests;

/// <summary>
/// Tests of one xunit collection never run side by side, which matters because they push into the
/// same event queue.
/// </summary>
[Collection(Stage.Turns)]
public sealed class WindowTests(Stage stage)
{
    [Fact]
    public void Starts_upright_and_follows_its_size()
    {
        stage.Run(app => Assert.Equal((504, 896), Size(app)));
        Resize(700, 300);
        stage.Await("the size was not taken over", app => Size(app) == (700, 300));
        stage.Run(app =>
        {
            app.Host.Graphics!.Begin(null, 0xFF0000FF);
            // The last pixel starts at (299 * 700 + 699) * 4 = 839,996, four bytes before the end
            // of 700 * 300 * 4 = 840,000: it is there only if the picture grew with the window.
            Assert.Equal(0xFF0000FF, BitConverter.ToUInt32(app.Host.Graphics.Read(), (299 * 700 + 699) * 4));
        });
        // The first assertion expects 504 by 896, so the shared window must go back to it.
        Resize(504, 896);
        stage.Await("the size was not taken back", app => Size(app) == (504, 896));
    }

    [Fact]
    public void Keys_go_by_their_place_and_with_Control_by_their_letter()
    {
        var pressed = new List<Key>();
        stage.Run(app =>
        {
            app.Keys.Pressed += pressed.Add;
            // Down and up within one frame, as on a layout where Q lies at A's place.
            Push(SdlEvent.Kind.KeyDown, place: 4, character: 'q');
            Push(SdlEvent.Kind.KeyUp, place: 4, character: 'q');
            // Here the place is another one, but the letter is a and a modifier is held: the
            // letter decides, which gives the second Key.A below.
            Push(SdlEvent.Kind.KeyDown, place: 20, character: 'a', modifiers: 0x40);
            Push(SdlEvent.Kind.KeyUp, place: 20, character: 'a');
            // This key gets no KeyUp, so it is still down when the window loses the keyboard.
            Push(SdlEvent.Kind.KeyDown, place: 229);
            // A place without a key must neither throw nor add to the list.
            Push(SdlEvent.Kind.KeyDown, place: 500);
        });
        stage.Run(app =>
        {
            // Delegates with the same target and method are equal, so this removes the handler
            // added above.
            app.Keys.Pressed -= pressed.Add;
            Assert.Equal([Key.A, Key.A, Key.Shift], pressed);
            Assert.False(app.Keys.IsDown(Key.A));
            Assert.True(app.Keys.IsDown(Key.Shift));
            Push(SdlEvent.Kind.Window, window: SdlEvent.KeysLeft);
        });
        stage.Run(app => Assert.False(app.Keys.IsDown(Key.Shift), "a key stayed down in a window that lost the keyboard"));
    }

    [Fact]
    public void The_mouse_presses_where_it_is()
    {
        stage.Run(_ => Push(new SdlEvent { Type = SdlEvent.Kind.MouseDown, X = 30, Y = 40, MouseButton = 1 }));
        stage.Run(app =>
        {
            Assert.True(app.Pointer.IsDown);
            // Events count y from the top and the pointer counts from the bottom: in a window 896
            // high, 40 becomes 856.
            Assert.Equal(new Vector2(30, app.Host.Graphics!.Height - 40), app.Pointer.Pixel);
            Push(new SdlEvent { Type = SdlEvent.Kind.MouseUp, X = 30, Y = 40, MouseButton = 1 });
        });
        stage.Run(app => Assert.False(app.Pointer.IsDown));
    }

    /// In menus it acts; in a battle, which asks for it, it might spend gold.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_click_that_brings_the_window_to_the_front_only_does_that_where_it_may_cost_something(bool mayCost)
    {
        void Click(SdlEvent.Kind kind) => Push(new SdlEvent { Type = kind, X = 30, Y = 40, MouseButton = 1 });
        stage.Run(app =>
        {
            app.IgnoresWakingClick = mayCost;
            Push(SdlEvent.Kind.Window, window: SdlEvent.KeysCame);
            Click(SdlEvent.Kind.MouseDown);
        });
        stage.Run(app =>
        {
            Assert.Equal(!mayCost, app.Pointer.IsDown);
            Click(SdlEvent.Kind.MouseUp);
        });
        // The next click must come late enough to be no part of the waking one; it counts in both
        // cases.
        Thread.Sleep(200);
        stage.Run(_ => Click(SdlEvent.Kind.MouseDown));
        stage.Run(app =>
        {
            Assert.True(app.Pointer.IsDown);
            app.IgnoresWakingClick = false;
            Click(SdlEvent.Kind.MouseUp);
        });
    }

    [Fact]
    public void The_clipboard_keeps_every_language() => stage.Run(app =>
    {
        app.Keys.Clipboard.Text = "Gute Nacht, 잘 자요 😴";
        Assert.Equal("Gute Nacht, 잘 자요 😴", app.Keys.Clipboard.Text);
    });

    [Fact]
    public void Frames_come_no_faster_than_their_rate_and_never_stop_without_the_keyboard()
    {
        long first = 0;
        stage.Run(app =>
        {
            // Both happen in one turn, so the count starts where the window loses the keyboard.
            first = app.Clock.Frames;
            Push(SdlEvent.Kind.Window, window: SdlEvent.KeysLeft);
        });
        var start = System.Diagnostics.Stopwatch.StartNew();
        Thread.Sleep(700);
        // After a stall four frames at most are made up for.
        stage.Run(app => Assert.InRange(app.Clock.Frames - first, 5, (long)(start.Elapsed.TotalSeconds * 60) + 6));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_minimised_game_stands_still_unless_others_play_along(bool isShared)
    {
        Witness witness = null!;
        stage.Run(app =>
        {
            app.GoesOnUnseen = isShared;
            witness = new SceneObject("witness").Add<Witness>();
        });
        Minimise(true);
        Thread.Sleep(500);
        // Half a second has passed for the hiding to take effect, so these are the values of a
        // game already out of sight.
        var (frames, real) = (witness.Frames, witness.Real);
        Thread.Sleep(1000);
        int ran = witness.Frames - frames;
        Minimise(false);
        // Awaits two frames beyond those counted while hidden, so one late frame is not taken for
        // going on.
        stage.Await("the game did not go on", _ => witness.Frames > frames + ran + 1);
        stage.Run(app =>
        {
            // A shared game is never told of a pause; otherwise the witness hears of one pause and
            // one return.
            Assert.Equal(isShared ? [] : [true, false], witness.Told);
            // In the second of hiding a lone game runs exactly 0 frames, a shared one somewhere
            // from 5 to 70.
            Assert.InRange(ran, isShared ? 5 : 0, isShared ? 70 : 0);
            Assert.InRange(app.Clock.Real - real, 0.95, 10); // what nobody saw has passed all the same
            app.GoesOnUnseen = false;
            witness.Object.Destroy();
        });
    }

    [Fact]
    public void After_a_sleep_the_game_knows_how_long_it_was()
    {
        Witness witness = null!;
        double before = 0;
        stage.Run(app =>
        {
            witness = new SceneObject("witness").Add<Witness>();
            before = app.Clock.Real;
        });
        stage.Run(_ => Thread.Sleep(3500)); // no frame runs, and nobody said so
        // An empty turn, so that the frame after the stall is over before the witness is
        // questioned.
        stage.Run(_ => { });
        stage.Run(app =>
        {
            Assert.Equal([true, false], witness.Told);
            Assert.InRange(app.Clock.Real - before, 3.3, 10);
            // The 3.5 seconds show in the clock's total, but no frame may get them as one step.
            Assert.InRange(witness.Longest, 0, 1);
            witness.Object.Destroy();
        });
    }

    sealed class Witness : Component
    {
        public readonly List<bool> Told = [];
        public volatile int Frames;
        public double Real;
        public float Longest;

        /// <summary>
        /// Frames is volatile and written last: a test thread that reads Frames and then Real gets
        /// a time at least as new as the count.
        /// </summary>
        protected override void Frame()
        {
            (Real, Longest) = (App.Clock.Real, MathF.Max(Longest, App.Clock.RealDelta));
            Frames++;
        }

        protected override void Paused(bool paused) => Told.Add(paused);
    }

    static (int, int) Size(App app) => (app.Host.Graphics!.Width, app.Host.Graphics.Height);

    /// <summary>
    /// Hides the imported Resize, so that the tests here change the size within a turn of the
    /// stage.
    /// </summary>
    void Resize(int width, int height) => stage.Run(_ => WindowSystem.Resize(width, height));
}
