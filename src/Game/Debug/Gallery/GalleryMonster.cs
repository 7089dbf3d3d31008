/*
 * Runs a monster's life as one endless process. Live puts it back at its start, walks it to the
 * door, lets it strike there and plays its end. Hits come from GalleryTower through Hit, and both
 * Walk and the knocking watch IsAwake, which is how enough hits end either of them. GalleryMusic
 * reads IsAtDoor to bring in the drums.
 */
using ZP.Game.Common;

namespace Morvale.Debugging;

/// Walks to a door, knocks until it has had enough, falls asleep, and comes back.
public sealed class GalleryMonster : Component
{
    const float Speed = 1.1f;
    const int Strength = 30;

    /// Seconds between two steps that are heard.
    const float Stride = 0.52f;

    public Vector2 door;
    public Vector3 start;
    public InGameSFX footstep, attack, end;

    ClipPlayer clips = null!;
    Figure figure = null!;
    int hits;

    public bool IsAwake => hits < Strength;

    public bool IsAtDoor { get; private set; }

    protected override void Created()
    {
        (clips, figure) = (Object.Get<ClipPlayer>(), Object.Get<Figure>());
        var eyes = new SceneObject("glow", Object) { Position = new(0, 0.5f, 0) }.Add<Light>();
        (eyes.Radius, eyes.Intensity, eyes.Colour) = (1.85f, 0.45f, Colour.FromHex("FF5AB4"));
        Run(Live());
    }

    public void Hit()
    {
        // Shots may still be in the air when the last hit lands; they neither count nor flash.
        if (!IsAwake) return;
        hits++;
        figure.Flash = Colour.White.Fade(0.7f);
        App.Tweens.Value(figure, () => figure.Flash.A, alpha => figure.Flash = Colour.White.Fade(alpha), 0, 0.2f);
    }

    Steps Live()
    {
        while (true)
        {
            (hits, Object.Position, figure.Alpha) = (0, start, 1);
            // First along the corridor to the door's column, then straight to the door.
            yield return Wait.For(Walk(new(door.X, start.Y)));
            yield return Wait.For(Walk(door));
            // If it fell asleep on the way, the loop below is skipped and this is undone before
            // anybody can see it.
            IsAtDoor = true;
            for (int strikes = 0; IsAwake; strikes++)
            {
                // Heard at strikes 0, 4, 8 and so on; a strike takes 0.3 + 0.9 seconds, so about
                // every 4.8.
                if (strikes % 4 == 0) Sound(attack);
                clips.Trigger("strike");
                yield return Wait.Seconds(0.3f);
                foreach (var one in App.All<GalleryDoor>()) one.Knock(door);
                yield return Wait.Seconds(0.9f);
            }
            IsAtDoor = false;
            Sound(end);
            clips.Play("die");
            yield return Wait.Seconds(2.5f);
        }
    }

    Steps Walk(Vector2 to)
    {
        clips.Play("walk");
        float walked = 0;
        while (IsAwake)
        {
            // The count begins at 0, so the first frame is heard; once it has passed Stride it
            // falls back to 0 and the next frame is heard.
            if (walked <= 0) Sound(footstep);
            walked = walked > Stride ? 0 : walked + App.Clock.Delta;
            var way = to - new Vector2(Object.Position.X, Object.Position.Y);
            float step = Speed * App.Clock.Delta;
            if (MathF.Abs(way.X) > 0.05f) figure.Mirrored = way.X < 0;
            // Ends within one step of the goal, which also keeps Normalize from a way of length
            // zero.
            if (way.Length() <= step) break;
            Object.Position += new Vector3(Vector2.Normalize(way) * step, 0);
            yield return Wait.Frame;
        }
        clips.Play("idle");
    }

    void Sound(InGameSFX sound) => SoundManager.Instance?.PlayBattleSFX(sound, Object.Position);
}
