/// The pictures of a cut scene. Its clip turns them over, writes beneath them and chooses the music; whoever acts in one plays the
/// clip that is called like his object.
public sealed class CutSceneStage : Component
{
    public SceneObject[] shots = [];
    public TypedTextEffect caption;

    /// Counted from 1.
    public void OnShot(int number)
    {
        for (int i = 0; i < shots.Length; i++) shots[i].Active = i == number - 1;
        foreach (var actor in shots[number - 1].All<ClipPlayer>())
            if (actor.Clips.Find(actor.Object.Name) != null) actor.Play(actor.Object.Name);
    }

    /// A key of the texts. It takes back the line before.
    public void OnSay(string key) => caption.InputText(key.GetML());

    /// With the picture.
    public void OnHush()
    {
        caption.EraseText();
        caption.SkipEffect();
    }

    public void OnMusic(BGMType music) => SoundManager.Instance?.PlayBGM(music);
}
