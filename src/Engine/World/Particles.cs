/*
 * Flies at most a thousand sprites from one emitter, kept in an array of which the first count
 * entries are alive. Play seeds the chance, makes room and bears the burst; then each Frame that
 * isn't frozen moves the living, bears what Emit owes, and calls whenOver once time reaches end.
 * Stop only brings end nearer, so the run still closes in Frame. Without graphics the array stays
 * empty and only time runs.
 */
namespace Engine;

/// Sparks, dust and puffs. In the world they stay where they were born when the object moves on. Their numbers are their own, so
/// no battle depends on them, and they end at the same time without a window.
public sealed class Particles : Thing
{
    struct Particle
    {
        internal Vector2 Place, Speed;
        internal float Age, Life, Angle, Spin, Scale;
    }

    /// At once: more are not born.
    const int Most = 1000;

    [Saved] Emitter emitter = new();
    [Saved] bool playsAtOnce = true;

    Particle[] all = [];
    int count;
    double time, end, owed;
    /// <summary>
    /// Where the object was at the last Emit. Play empties it, so that a jump between two runs
    /// leaves no trail.
    /// </summary>
    Vector2? last;
    Chance chance;
    Action? whenOver;
    int plays;
    bool emits;

    public Particles() => Layer = Layer.Effects;

    public Emitter Emitter { get => emitter; set => emitter = value; }

    /// Begins whenever it is switched on.
    public bool PlaysAtOnce { get => playsAtOnce; set => playsAtOnce = value; }

    /// Stands still until it is set back.
    public bool Frozen { get; set; }

    /// Until the last one is gone.
    public bool Playing { get; private set; }

    public int Count => count;

    protected override void Shown()
    {
        base.Shown();
        if (playsAtOnce && !Playing) Play();
    }

    protected override void Hidden() => (Playing, count) = (false, 0);

    protected override void Frame()
    {
        if (!Playing || Frozen) return;
        float delta = App.Clock.Delta;
        time += delta;
        if (App.Host.Graphics != null)
        {
            Move(delta);
            if (emits) Emit(delta);
        }
        if (time < end - Clock.Rounding) return;
        (Playing, count) = (false, 0);
        // The field is emptied before the call, so that a callback that plays again keeps the new
        // callback it passes.
        var last = whenOver;
        whenOver = null;
        last?.Invoke();
    }

    /// From the beginning. Those that still fly go on.
    public void Play(Action? over = null)
    {
        chance = new((int)Serial * 77 + ++plays);
        time = 0;
        owed = 0;
        end = emitter.Length;
        emits = true;
        Playing = true;
        whenOver = over;
        last = null;
        if (App.Host.Graphics == null) return;
        // Those still flying, the burst, and what the rate bears within the longest life: none,
        // 20, and 10 a second for 2 seconds make 41. When it is full, Bear drops newcomers.
        int room = Math.Min(Most, count + emitter.Burst + (int)(emitter.Rate * emitter.Life.Y) + 1);
        if (room > all.Length) Array.Resize(ref all, room);
        for (int i = 0; i < emitter.Burst; i++) Bear(0);
    }

    /// Nothing new is born. Those that fly end their lives, unless they vanish at once.
    public void Stop(bool vanish = false)
    {
        emits = false;
        // Nobody born by now should need more than Life.Y. When they vanish, the next Frame that
        // isn't frozen ends the run and calls whenOver.
        end = vanish ? time : Math.Min(end, time + emitter.Life.Y);
        if (vanish) count = 0;
    }

    internal override int Page => Sprite.Page;

    Sprite Sprite => emitter.Sprite ?? App.Atlases.Find("light");

    protected internal override void Draw(Pen pen)
    {
        if (count == 0) return;
        var sprite = Sprite;
        // With a Box the places are relative to the object and follow it; without one, Bear has
        // already put them into the world.
        var whole = Object.Box == null ? Matrix3x2.Identity : Place(pen);
        for (int i = 0; i < count; i++)
        {
            ref var one = ref all[i];
            float age = one.Age / one.Life, size = (emitter.Size.X + (emitter.Size.Y - emitter.Size.X) * age) * one.Scale;
            var colour = pen.Tint * Colour * Colour.Mix(emitter.From, emitter.To, age);
            if (colour.A <= 0 || size <= 0) continue;
            var (sin, cos) = MathF.SinCos(one.Angle * (MathF.PI / 180));
            pen.Place = new Matrix3x2(cos * size, sin * size, -sin * size, cos * size, one.Place.X, one.Place.Y) * whole;
            pen.Draw(sprite.Page, sprite.Whole, emitter.Glows ? colour.PackGlow() : colour.Pack());
        }
    }

    void Move(float delta)
    {
        // Exponential, so that two half steps slow as much as one whole step.
        float kept = MathF.Exp(-emitter.Drag * delta);
        var pull = emitter.Gravity * delta;
        for (int i = 0; i < count; i++)
        {
            ref var one = ref all[i];
            one.Age += delta;
            // The last one fills the gap, and i steps back so that it too is moved in this pass.
            if (one.Age >= one.Life) { all[i--] = all[--count]; continue; }
            one.Speed = one.Speed * kept + pull;
            one.Spin *= kept;
            one.Place += one.Speed * delta;
            one.Angle += one.Spin * delta;
        }
    }

    void Emit(float delta)
    {
        var now = Object.World.Translation;
        // Along the way that it moved since the last frame.
        var way = Object.Box == null && last is { } from ? from - now : default;
        last = now;
        // Only the part of the frame before Seconds counts: with Seconds 1, a frame from 0.94 to
        // 1.04 counts 0.06 and at a rate of 50 owes 3.
        owed += Math.Clamp(emitter.Seconds - (time - delta), 0, delta) * emitter.Rate;
        for (; owed >= 1; owed--)
        {
            // Owed 2.5 at a rate of 50 gives ages 0.03 and 0.01 and keeps 0.5. Less than 1 is
            // carried over, so age stays below delta, and a frame of no length never divides here.
            float age = (float)(owed - 1) / emitter.Rate;
            Bear(age, way * (age / delta));
        }
    }

    void Bear(float age, Vector2 aside = default)
    {
        if (count == all.Length) return;
        var place = Object.Box == null ? Object.World : Matrix3x2.Identity;
        float scale = new Vector2(place.M11, place.M12).Length();
        var (sin, cos) = MathF.SinCos((emitter.Angle + (chance.Next() - 0.5f) * emitter.Spread) * (MathF.PI / 180));
        var speed = Vector2.TransformNormal(new Vector2(cos, sin) * Between(emitter.Speed), place);
        var (y, x) = MathF.SinCos(chance.Next() * MathF.Tau);
        // The root spreads them evenly over the disc: half the radius holds only a quarter of the
        // area.
        var start = Vector2.Transform(new Vector2(x, y) * emitter.Around * MathF.Sqrt(chance.Next()), place);
        all[count++] = new()
        {
            Place = start + aside + speed * age, Speed = speed, Age = age, Life = MathF.Max(0.01f, Between(emitter.Life)),
            Spin = Between(emitter.Spin), Scale = scale
        };
    }

    float Between(Vector2 range) => chance.Between(range.X, range.Y);
}
