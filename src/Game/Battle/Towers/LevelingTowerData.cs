/// The looks of one level of a tower.
public sealed class LevelingTowerData : Component
{
    public TowerAnimationControl? towerAnimationControl;
    public SpriteLook? mainTowerImage, bulletImage;
}
