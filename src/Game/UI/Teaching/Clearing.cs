/// Finds free room beside what a lesson speaks of: whatever teaches hides neither that nor anything else that can be read. Units and
/// places are those of a canvas.
sealed class Clearing
{
    /// Units: how far from the thing it looks, from one try to the next, what stays free at the window's edges, and what may touch.
    const float Reach = 300, Step = 12, Margin = 6, Touch = 2;

    /// Units round what hangs on a framed thing: the frame's corners are round.
    const float Corner = 8;

    /// Part of the window from which on a button is a backdrop.
    const float Backdrop = 0.3f;

    /// What it costs to hide a word, or to reach a unit over the window's edge.
    const float Hidden = 2000;

    /// For each square unit of a word that is hidden.
    const float Square = 3;

    /// To hide all of a button; a part of it costs that part.
    const float Button = 4000;

    /// For words to lie on buttons at all.
    const float Edge = 600;

    /// For each unit between words and the thing.
    const float Far = 14;

    /// For each unit by which the words' middle stands left or right of the thing's.
    const float Aslant = 2;

    /// For words to stand below the thing.
    const float Below = 500;

    readonly List<Word> words = [];
    readonly List<(Area Place, float Worth)> kept = [];
    readonly List<Area> buttons = [], marks = [];
    Area window;

    /// Reads what stands there now, and looks for marks on the thing.
    public void Look(Canvas canvas, Area thing)
    {
        kept.Clear();
        buttons.Clear();
        marks.Clear();
        words.Clear();
        window = canvas.Window.Grown(-Margin, -Margin);
        Canvas.FindWords(canvas.App, thing.Grown(Reach, Reach).In(canvas.ToWindow), words);
        Matrix3x2.Invert(canvas.ToWindow, out var back);
        foreach (var (_, pixels, isButton) in words)
        {
            var place = pixels.In(back);
            if (!isButton) kept.Add((place, 1));
            else if (!(thing.Contains(place.Centre) && place.Contains(thing.Centre)) && Size(place) < Backdrop * Size(window)) buttons.Add(place);
        }
        foreach (var picture in canvas.App.All<Picture>())
        {
            if (picture.Sprite?.Name is not ("badge" or "badge_up")) continue;
            var mark = Canvas.AreaOf(picture.Object).In(back);
            if (mark.Within(thing) is { Width: > 0, Height: > 0 }) marks.Add(mark.Grown(-Corner, -Corner)); // they pulse
        }
    }

    /// This must not be hidden either. Worth: how much worse than a word.
    public void Keep(Area place, float worth) => kept.Add((place, worth));

    public float CostOf(in Area place)
    {
        float cost = 0;
        foreach (var (one, worth) in kept) cost += CostOf(place, one, worth);
        foreach (var mark in marks) cost += CostOf(place, mark.Grown(2 * Corner, 2 * Corner), 1); // a finger that presses throws sparks
        foreach (var one in buttons)
            if (one.Within(place) is { Width: > Touch, Height: > Touch } hidden) cost += Button * Size(hidden) / Size(one);
        return cost;
    }

    /// A thing with the words and marks on which a frame round it would lie, such as those of a tag on its corner.
    public Area With(Area thing, float frame)
    {
        var (all, framed) = (thing, thing.Grown(frame, frame));
        foreach (var (word, _) in kept)
            if (word.Height < thing.Height / 2 && word.Width < thing.Width && word.Within(framed) is { Width: > Touch, Height: > Touch }) all = all.With(word.Grown(Corner, Corner));
        foreach (var mark in marks) all = all.With(mark);
        return all;
    }

    /// Units by which a place reaches over the window's edges.
    public float Outside(in Area place)
    {
        var seen = place.Within(window);
        return place.Width - seen.Width + place.Height - seen.Height;
    }

    /// The best place of a size beside a thing and the hand that points at it.
    public Area FindPlace(Vector2 size, Area thing, float gap, (Area Finger, Area Fist) hand)
    {
        var (best, least) = (default(Area), float.PositiveInfinity);
        var around = thing.Grown(gap, gap);
        for (float y = around.Top; y <= around.Top + Reach - size.Y; y += Step) Row(y);
        for (float y = around.Bottom - size.Y; y >= around.Bottom - Reach; y -= Step) Row(y);
        for (float y = around.Bottom - size.Y + Step; y < around.Top; y += Step) Row(y);
        return best;

        void Row(float y)
        {
            float middle = Math.Clamp(thing.Centre.X - size.X / 2, window.Left, MathF.Max(window.Left, window.Right - size.X));
            for (float x = 0; x <= Reach; x += Step)
            {
                Try(new(middle + x, y, middle + x + size.X, y + size.Y));
                if (x > 0) Try(new(middle - x, y, middle - x + size.X, y + size.Y));
            }
        }

        void Try(in Area place)
        {
            float across = MathF.Max(0, MathF.Max(place.Left - around.Right, around.Left - place.Right)), up = MathF.Max(0, MathF.Max(place.Bottom - around.Top, around.Bottom - place.Top));
            float cost = Far * (across + up) + Aslant * MathF.Abs(place.Centre.X - thing.Centre.X) + (place.Centre.Y < thing.Centre.Y ? Below : 0);
            if (cost >= least) return;
            if (IsOnButton(place)) cost += Edge;
            cost += CostOf(place) + Hidden * Outside(place) + CostOf(place, around, 3) + CostOf(place, hand.Finger, 1) + CostOf(place, hand.Fist, 1);
            if (cost < least) (best, least) = (place, cost);
        }
    }

    bool IsOnButton(in Area place)
    {
        foreach (var one in buttons)
            if (one.Within(place) is { Width: > Touch, Height: > Touch }) return true;
        return false;
    }

    static float CostOf(in Area place, in Area word, float worth) =>
        word.Within(place) is { Width: > Touch, Height: > Touch } hidden ? worth * (Hidden + Square * Size(hidden)) : 0;

    static float Size(in Area one) => one.Width * one.Height;
}
