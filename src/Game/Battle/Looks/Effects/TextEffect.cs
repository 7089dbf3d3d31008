using Morvale.UI;

/// A text that rises, stays and shrinks.
public class TextEffect : Component
{
    public MVAtlasLabel? txtValue;
    public SceneObject animationObject;
    public GameEffectType effectType;

    /// Seconds.
    public float effectMoveSec = 0.2f, effectHideDelaySec = 0.2f, effectHideSec = 0.1f;

    public Vector2 moveToStart = new(0, -20), moveToEnd = new(0, 30), scaleToStart = new(0.85f), scaleToEnd = new(0.2f);

    float currentSec;

    public float effectDurationSec => effectMoveSec + effectHideDelaySec + effectHideSec;

    public void SetText(string text, float delay) => throw Todo.Battle(nameof(SetText));
}
