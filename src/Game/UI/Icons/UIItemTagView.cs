/// Why a reward holds an item: a small tag on its icon.
public sealed class UIItemTagView : Component
{
    public SceneObject tagBouns, tagExtra, tagFirst, tagCard, tagEnsure, tagLogin;

    public void Draw(ItemTag itemTag)
    {
        tagBouns.Active = itemTag == ItemTag.Bonus;
        tagExtra.Active = itemTag == ItemTag.Extra;
        tagFirst.Active = itemTag == ItemTag.FirstComplete;
        tagCard.Active = itemTag == ItemTag.CardEffect;
        tagEnsure.Active = itemTag == ItemTag.Ensure;
        tagLogin.Active = itemTag == ItemTag.Login;
    }

    public void Clear() => Draw(ItemTag.None);
}
