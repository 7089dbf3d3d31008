using Morvale.SpriteRenderer;

/// A kind of monster, and how many of it come.
public sealed class PreviewFace : Component
{
    public MVSpriteAtlasImageRenderer thumb;
    public SceneObject countTag;
    public Text txtCount, txtName;

    public void Draw(CharacterData monster, int count)
    {
        thumb.SpriteName = monster.thumbName;
        txtName.Value = monster.locName.GetML();
        countTag.Active = count > 1;
        txtCount.Value = $"x{count}";
    }
}
