/*
 * Runs a tower as two kinds of process. Fire looks for a target at every Pause and starts a Shoot
 * for it without waiting, so several shots can be in the air. Shoot follows its monster and calls
 * Hit on arrival, which in the end puts it to sleep and makes Nearest pass it over.
 */
using ZP.Game.Common;

namespace Morvale.Debugging;

/// Fires at the nearest monster that is awake.
public sealed class GalleryTower : Component
{
    const float Range = 4.5f, ShotSpeed = 9, Pause = 0.8f;

    public GalleryWard ward;
    public bool glows;
    public InGameSFX fire = InGameSFX.Nail_Att, hit = InGameSFX.BULLET_STING_HIT;

    protected override void Created()
    {
        // glows has to be set by now to give a light; after this it only decides the picture of
        // the shots.
        if (glows)
        {
            var light = new SceneObject("glow", Object) { Position = new(0, 0.5f, 0) }.Add<Light>();
            (light.Radius, light.Intensity, light.Halo, light.Colour) = (1.5f, 0.45f, 0.55f, Colour.FromHex("5AB4FF"));
        }
        Run(Fire());
    }

    Steps Fire()
    {
        // Puts towers at different X out of step: X 5 waits 1.85 % 0.8 = 0.25 seconds.
        yield return Wait.Seconds(Object.Position.X * 0.37f % Pause);
        while (true)
        {
            if (Nearest() is { } target) Run(Shoot(target));
            yield return Wait.Seconds(Pause);
        }
    }

    Steps Shoot(GalleryMonster target)
    {
        App.Tweens.Punch(Object, new(0.08f, -0.1f, 0), 0.25f, 4);
        SoundManager.Instance?.PlayBattleSFX(fire, Object.Position, simultaneousCount: 2);
        var shot = new SceneObject("shot", ward.Object) { Position = Object.Position + new Vector3(0, 0.5f, 0) };
        shot.Add<SpriteLook>(look => (look.Sprite, look.Layer) = (App.Atlases.Find(glows ? "shot_spark" : "shot_dart"), Layer.Effects));
        // Aims anew each frame, as the target moves. A target that has fallen asleep is still
        // followed, and its Hit then does nothing.
        while (target.Exists)
        {
            var way = target.Object.Position + new Vector3(0, 0.55f, 0) - shot.Position;
            float step = ShotSpeed * App.Clock.Delta;
            // In degrees, less 90 because the picture points upwards when not turned: a target to
            // the right gives 0 - 90 = -90.
            shot.Angle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI) - 90;
            if (way.Length() <= step) break;
            shot.Position += Vector3.Normalize(way) * step;
            yield return Wait.Frame;
        }
        shot.Get<SpriteLook>().Sprite = App.Atlases.Find("hit");
        SoundManager.Instance?.PlayBattleSFX(hit, shot.Position, simultaneousCount: 2);
        target.Hit();
        yield return Wait.For(App.Tweens.Scale(shot, 1.4f, 0.12f));
        shot.Destroy();
    }

    GalleryMonster? Nearest()
    {
        GalleryMonster? best = null;
        float least = Range;
        foreach (var one in ward.Monsters)
        {
            float far = Vector3.Distance(one.Object.Position, Object.Position);
            // least begins at Range and shrinks with each find, so a monster at exactly 4.5 is out
            // of reach.
            if (one.IsAwake && far < least) (best, least) = (one, far);
        }
        return best;
    }
}
