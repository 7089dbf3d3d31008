using ZP.Game.Common;

/// Short texts that come and go by themselves, one at a time, also while the game is paused.
public sealed class ToastMessageManager : SingletonComponent<ToastMessageManager>
{
    /// Seconds of the way in and out, and of the stay for each letter.
    const float FadeTime = 0.25f, TimePerLetter = 0.05f, LeastStay = 0.2f, LongestStay = 1;

    /// Units by which it rises, in and out.
    const float In = 30, Out = 200;

    SceneObject? shown;

    public static ToastMessageManager Instansce => Instance;

    public void ToastMessage(ToastMessageType type, string text, ToastMessageItemAlign align, Vector3 anchorPosition) => ToastMessage(type, text);

    public void ToastMessage(ToastMessageType type, string text)
    {
        shown?.Destroy();
        var toast = shown = App.Prefabs.Load("Toast").Clone(Object);
        toast.Find<Text>()!.Value = text;
        var plate = toast.Find<Group>()!;
        plate.Alpha = 0;
        float stay = Math.Clamp(text.Length * TimePerLetter, LeastStay, LongestStay), leaves = FadeTime + stay;
        App.Tweens.Fade(plate, 1, FadeTime).InRealTime();
        App.Tweens.MoveY(plate.Object, In, FadeTime).InRealTime();
        App.Tweens.Fade(plate, 0, FadeTime).After(leaves).InRealTime();
        App.Tweens.MoveY(plate.Object, Out, FadeTime).After(leaves).InRealTime().Then(toast.Destroy);
    }
}
