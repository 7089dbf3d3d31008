namespace Game.Tests;

/// Where the hand and its words stand.
public sealed class TeachingTests : IDisposable
{
    readonly HubStage stage = new();
    readonly SceneObject page = new("page");

    public TeachingTests() => page.Add<Canvas>();

    public void Dispose() => stage.Dispose();

    /// In units from the upper left corner of a canvas of 720 by 1280. A button in each corner, one in the middle, and one as wide as the window;
    /// round each of them there is something to read on three sides.
    [Theory]
    [InlineData(12, 110, 96, 110)]
    [InlineData(610, 110, 96, 110)]
    [InlineData(12, 1150, 158, 96)]
    [InlineData(550, 1150, 158, 96)]
    [InlineData(280, 600, 158, 96)]
    [InlineData(20, 700, 680, 88)]
    public void HandAndWordsHideNothingThatCanBeRead(float x, float y, float width, float height)
    {
        foreach (string side in (string[])["above", "below", "left", "right"])
        {
            var taken = new List<SceneObject> { Write("500", x + width / 2 - 30, y + height / 2 - 15, 60) };
            if (side != "above") taken.Add(Write("Above", x, y - 40, width));
            if (side != "below") taken.Add(Write("Below", x, y + height + 12, width));
            if (side != "left" && x > 200) taken.Add(Write("Left", x - 80, y + height / 2 - 15, 70));
            if (side != "right" && x + width < 520) taken.Add(Write("Right", x + width + 12, y + height / 2 - 15, 70));
            var hand = TQTutorialManager.Instance;
            var middle = new Vector3(x + width / 2 - 360, 640 - y - height / 2, 0) + Canvas.Of(hand.cursor.Object)!.Object.WorldPosition;
            hand.cursor.Show("A box for you. Open it!");
            hand.cursor.ActionClick(middle, UITutorialCursor.FocusStyle.CIRCLE, new(width, height));
            stage.Screen.Wait(0.6);
            var said = PlaceOf(hand.tip.Object);
            foreach (var one in taken)
            {
                Assert.False(Cover(said, PlaceOf(one)), $"{side}: the words hide '{one.Get<Text>().Value}'");
                Assert.False(Cover(hand.cursor.Hand.Finger, PlaceOf(one)) || Cover(hand.cursor.Hand.Fist, PlaceOf(one)), $"{side}: the hand hides '{one.Get<Text>().Value}'");
                one.Destroy();
            }
            Assert.True(said is { Left: >= -360, Right: <= 360, Bottom: >= -640, Top: <= 640 }, $"{side}: {said}");
            Assert.False(Cover(said, hand.cursor.Thing));
        }
    }

    SceneObject Write(string text, float x, float y, float width)
    {
        var one = new SceneObject(text, page);
        one.MakeBox();
        float own = one.Add<Text>(it => (it.text, it.size) = (text, 24)).Measure(width, 0).X;
        one.Box!.Place(x + (width - own) / 2, y, own, 30);
        return one;
    }

    /// From the middle of the screen, as the hand counts.
    static Area PlaceOf(SceneObject one)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        one.Box!.WorldCorners(corners);
        var canvas = Canvas.Of(one)!.Object.WorldPosition;
        return new(corners[0].X - canvas.X, corners[0].Y - canvas.Y, corners[2].X - canvas.X, corners[2].Y - canvas.Y);
    }

    static bool Cover(Area one, Area other) => one.Within(other) is { Width: > 3, Height: > 3 };
}
