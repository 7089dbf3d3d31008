/*
 * Gives life to two things in the ward. A GalleryDoor waits for Knock, which monsters call, while
 * a GallerySleeper runs a loop of its own from its creation on.
 */
using ZP.Game.Common;

namespace Morvale.Debugging;

/// Shakes and sounds when somebody knocks.
public sealed class GalleryDoor : Component
{
    public InGameSFX hit = InGameSFX.WOODEN_HIT;

    public void Knock(Vector2 at)
    {
        // A monster knocks on all doors with the place of its own; the distance picks out the one
        // that is meant.
        if (Vector2.Distance(at, new(Object.Position.X, Object.Position.Y)) > 1.6f) return;
        App.Tweens.Shake(Object, new(0.05f, 0.02f, 0), 0.25f);
        SoundManager.Instance?.PlayBattleSFX(hit, Object.Position);
    }
}

/// Snores, and breathes out a letter each time.
public sealed class GallerySleeper : Component
{
    protected override void Created() => Run(Snore());

    Steps Snore()
    {
        var nose = Object.Add<SoundSource>(nose => (nose.clip, nose.inWorld) = (App.Sounds.Find("SNORE"), true));
        // Beds at different X begin at different moments, so they do not snore in step: X 10 waits
        // 5.3 % 2 = 1.3 seconds.
        yield return Wait.Seconds(Object.Position.X * 0.53f % 2);
        while (true)
        {
            nose.mute = SoundManager.Instance is { MuteSFX: true };
            nose.Play();
            var letter = new SceneObject("zed", Object.Parent) { Position = Object.Position + new Vector3(0.35f, 0.45f, 0), Scale = new(0.4f, 0.4f, 1) };
            var look = letter.Add<SpriteLook>(look => (look.Sprite, look.Layer) = (App.Atlases.Find("zed"), Layer.Marks));
            App.Tweens.Move(letter, letter.Position + new Vector3(0.25f, 0.7f, 0), 1.6f);
            App.Tweens.Scale(letter, 1, 1.6f);
            // The letter goes after 1.6 seconds, before the next one comes at 2.1.
            App.Tweens.Fade(look, 0, 1.6f).Then(letter.Destroy);
            yield return Wait.Seconds(2.1f);
        }
    }
}
