/// The emblems that help a room tonight.
public sealed class BattleEmblemUI : Component
{
    /// One for each seat.
    public List<MVSpriteAtlasImageRenderer> emblemImages = [];

    public SceneObject emblemListParentObject;

    readonly List<int> emblemIds = [];

    /// Those without buffs are only worn.
    public void DrawEmblems()
    {
        emblemIds.Clear();
        foreach (var member in IBattleRoom.Instance.Members)
            if (member.EmblemId != -1 && emblemIds.Count < emblemImages.Count && EmblemDataManager.Instance.FindObject(member.EmblemId).buffIds.Count > 0)
                emblemIds.Add(member.EmblemId);
        emblemListParentObject.Active = emblemIds.Count > 0;
        for (int i = 0; i < emblemImages.Count; i++)
        {
            emblemImages[i].Object.Active = i < emblemIds.Count;
            if (i < emblemIds.Count) emblemImages[i].ShowEmblem(emblemIds[i]);
        }
    }

    public void ShowPopup() => PopupManager.Instance.OpenPopup<PopupEmblemEffectInfos>().Show(emblemIds);
}
