/*
 * Sets up the effect manager and the battle's camera once, then goes through effectKeyList round
 * after round, choosing for each type between a text effect and an ordinary one.
 */
using Morvale.TQ;

namespace Morvale.Debugging;

/// Shows every effect of battles, side by side, again and again.
public sealed class GalleryEffects : Component
{
    const int Columns = 7;

    /// Seconds from one round to the next.
    public float round = 1.5f;

    protected override void Started() => Run(Show());

    Steps Show()
    {
        var effects = BattleEffectManager.Instance!;
        effects.Initialization();
        TQCameraManager.Instance.SetMode(TQCameraManager.Mode.BATTLE);
        var camera = TQCameraManager.Instance.BattleCamera!;
        (camera.Object.WorldPosition, camera.Size) = (new(3.75f, -6.8f, 0), 8.2f);
        while (true)
        {
            for (int i = 0; i < effects.EffectDicMaxCount; i++)
            {
                // Seven to a row, 1.25 apart, and each row 1.7 below the last: number 9 is in
                // column 2 of row 1, at (2.5, -1.7).
                var (type, place) = (effects.effectKeyList[i], new Vector3(i % Columns * 1.25f, -(i / Columns) * 1.7f, 0));
                // These types need a text to show. Of the rest, an effect with a negative
                // destructTime is set up again with the length of a round as its time.
                if (type is GameEffectType.EARN_GOLD or GameEffectType.EARN_TABLET) effects.ShowTextEffect(type, place, "+25", 0);
                else if (type == GameEffectType.ATTACK_MISS) effects.ShowTextEffect(type, place, "HIT_MISSED".GetML(), 0);
                else if (effects.ShowEffect(type, place) is { destructTime: < 0 } endless) endless.Initialization(type, round);
            }
            yield return Wait.Seconds(round);
        }
    }
}
