namespace TQ.Player;

/// The lesson of the first night.
public sealed class TQPlayerTutorials : TQPlayerSystem<TQPlayerTutorial, TQPlayerTutorialEntity, int>
{
    TQPlayerTutorial? _finalTutorial;

    public TQPlayerTutorial? GetFinal() => _finalTutorial;

    public override void Set(TQPlayer owner, IEnumerable<TQPlayerTutorialEntity>? records)
    {
        base.Set(owner, records);
        if (records == null) return;
        _list.Sort();
        _finalTutorial = _list.Find(static step => step.info.isFinal) ?? _finalTutorial;
    }

    /// Looks at the battle of who plays, in every frame.
    public void Update(BattlePlayer player)
    {
        foreach (var step in _list) step.Update(player);
    }

    public void Reset()
    {
        foreach (var step in _list) step.Reset();
    }

    /// The first one that the player has not left behind, done or not.
    public TQPlayerTutorial? GetCurrent(TutorialData.Category category)
    {
        foreach (var step in _list)
            if (step.info.category == category && !step.isFinished) return step;
        return null;
    }
}
