/// The looks of a tower that changes with its level.
public sealed class LevelingTowerData : Component
{
    public TowerAnimationControl? towerAnimationControl;
    public SpriteLook? mainTowerImage, bulletImage;

    /// Drawings whose parts move: the base, and the head that turns.
    public List<Figure> figures = [];

    public void Show(Sprite sprite)
    {
        bool moves = sprite.Parts.Length > 0;
        mainTowerImage?.Sprite = moves ? null : sprite;
        foreach (var figure in figures) figure.Sprite = moves ? sprite : null;
    }
}
