/// Who plays, for whoever tells about it.
public interface IPlayerInformation : IUIPlayerOrbView
{
    int unitId { get; }
    int level { get; }

    /// -1: none.
    int playerEmblemId { get; }

    string nickname { get; }

    /// The cards that it brought along, or none.
    List<SkillCardLevelData>? GetSkillCardList();
}
