/// What each emblem of a room does.
public sealed class PopupEmblemEffectInfos : PopupItem
{
    public List<EmblemEffectRow> emblemElements = [];

    public void Show(IReadOnlyList<int> emblemIds)
    {
        for (int i = 0; i < emblemElements.Count; i++)
        {
            emblemElements[i].Object.Active = i < emblemIds.Count;
            if (i < emblemIds.Count) emblemElements[i].Draw(emblemIds[i]);
        }
    }
}

public sealed class EmblemEffectRow : Component
{
    public MVSpriteAtlasImageRenderer emblemImage;
    public Text embelmEffectText;

    public void Draw(int emblemId)
    {
        emblemImage.ShowEmblem(emblemId);
        embelmEffectText.Value = EmblemDataManager.Instance.FindObject(emblemId).GetBuffDescription();
    }
}
