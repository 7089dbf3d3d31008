/*
 * Plays a text's rise, rest and shrinking from one clock, which SetText winds back and Frame
 * advances. Place and scale follow from that clock alone, and at its end Frame hands the object
 * back through BattleEffectManager. A pooled text therefore needs SetText each time it is shown.
 */
using Morvale.UI;

/// A text that rises, stays and shrinks.
public class TextEffect : Component
{
    public MVAtlasLabel? txtValue;

    /// For words: there are no drawn characters of every language.
    public Text? txtWord;

    public SceneObject animationObject;
    public GameEffectType effectType;

    /// Seconds.
    public float effectMoveSec = 0.2f, effectHideDelaySec = 0.2f, effectHideSec = 0.1f;

    public Vector2 moveToStart = new(0, -20), moveToEnd = new(0, 30), scaleToStart = new(0.85f), scaleToEnd = new(0.2f);

    /// Below 0 while it waits.
    float currentSec;

    public float effectDurationSec => effectMoveSec + effectHideDelaySec + effectHideSec;

    protected override void Frame()
    {
        currentSec += App.Clock.Delta;
        animationObject.Active = currentSec >= 0;
        if (currentSec < 0) return;
        // With the default times it is below 0 until 0.4 s, 0.5 at 0.45 s and 1 at 0.5 s; the
        // clamp keeps the starting scale until then.
        float shrunk = (currentSec - effectMoveSec - effectHideDelaySec) / effectHideSec;
        Move(Vector2.Lerp(moveToStart, moveToEnd, Math.Clamp(currentSec / effectMoveSec, 0, 1)));
        Resize(Vector2.Lerp(scaleToStart, scaleToEnd, Math.Clamp(shrunk, 0, 1)));
        if (shrunk < 1) return;
        IBattleUI.Instance?.Collect(effectType, animationObject.WorldPosition);
        // NONE leads to the pool of blows.
        BattleEffectManager.Instance?.HideEffect(effectType, Object);
    }

    public void SetText(string text, float delay)
    {
        txtValue?.text = text;
        txtWord?.Value = text;
        Move(moveToStart);
        Resize(scaleToStart);
        currentSec = -delay;
        Frame();
    }

    void Move(Vector2 place) => animationObject.Position = new(place, 0);

    void Resize(Vector2 scale) => animationObject.Scale = new(scale, 0);
}
