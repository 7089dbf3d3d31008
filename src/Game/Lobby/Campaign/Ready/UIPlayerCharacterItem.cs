/// A patient's card on the table of the ready layer.
public sealed class UIPlayerCharacterItem : Component
{
    public SceneObject shadow;
    public UICharacterThumb thumb;

    public UIPlayerCharacterData? data { get; private set; }

    /// It lies where it was dealt to.
    public bool isTweenCompleted { get; private set; }

    /// Where it lies, or is on its way to. None before it is dealt.
    public Vector2? target { get; private set; }

    /// Blank, whoever it is for.
    public void Draw(UIPlayerCharacterData data)
    {
        (this.data, isTweenCompleted) = (data, false);
        thumb.Clear(data.index);
    }

    /// Turns it up, with a flash.
    public void Spot()
    {
        if (data == null) return;
        thumb.Draw(CharacterDataManager.Instance.FindObject(data.characterId), data.index, data.level, false, null);
        thumb.Spot();
    }

    /// At once, and unseen until it is dealt.
    public void Place(float x, float y, float angle)
    {
        StopTweens();
        target = null;
        Object.Active = false;
        Object.Position = new(x, y, 0);
        shadow.Angle = thumb.Object.Angle = angle;
    }

    /// Seconds and degrees. The shadow turns ahead of the card.
    public void Tween(float x, float y, float angle, float duration, float delay, Action<UIPlayerCharacterItem>? onComplete)
    {
        StopTweens();
        (isTweenCompleted, target) = (false, new(x, y));
        Object.Active = true;
        App.Tweens.Rotate(shadow, angle, duration);
        App.Tweens.Rotate(thumb.Object, angle, duration).After(delay);
        App.Tweens.Move(Object, new(x, y, 0), duration).After(delay).Then(() =>
        {
            isTweenCompleted = true;
            onComplete?.Invoke(this);
        });
    }

    public void StopTweens()
    {
        App.Tweens.StopAll(Object);
        App.Tweens.StopAll(shadow);
        App.Tweens.StopAll(thumb.Object);
    }
}
